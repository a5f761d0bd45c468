/*
 * Draws the sections of the composer that depend on what the post refers to: its topic, its
 * question and its circle. Each block works from the `mode` that the opener asked for, the
 * `subject` loaded so far, or both, and shows nothing or a given fallback where it does not apply.
 * No state is kept here: a tapped topic goes out through `onChooseTopic`, and its chip shows as
 * chosen once `subject.topic` has that id.
 */
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';

import { asNumber } from '@/base/fields';
import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Icon, type IconName } from '@/ui/Icon';
import { Row } from '@/ui/Row';
import { Text } from '@/ui/Text';

import { ChipLine } from '../ChipLine';
import { ChipRow } from '../ChipRow';
import { ComposerSection, DividedSection } from '../ComposerFrame';
import { circleOf, filesByTopic, type Mode, type Subject } from './mode';

interface BlockProps {
  mode: Mode;
  subject: Subject;
}

/**
 * Answers and questions get no topics, and a check-in gets them only with a circle. After that a
 * loaded topic is enough; a mere list counts only in a circle that files by topic. With two topics
 * and none loaded, circle "3" gives true and circle "4" gives false.
 */
function offersTopics({ mode, subject }: BlockProps) {
  if (mode.questionId || mode.isQuestion || (mode.isCheckIn && !mode.circleId)) return false;
  return !!subject.topic?.id || (subject.topics.length > 0 && filesByTopic(mode.circleId));
}

interface TopicBlockProps extends BlockProps {
  onChooseTopic: (topicId: string) => void;
}

export function TopicBlock({ mode, subject, onChooseTopic }: TopicBlockProps) {
  // `alwaysOffersTopics` overrules the test, so the heading then shows even while `topics` is
  // empty.
  if (!mode.alwaysOffersTopics && !offersTopics({ mode, subject })) return null;

  const { topic, topics } = subject;
  // A named disease takes the place of the topic chips, unless the opener always offers topics.
  const namesDisease = !mode.alwaysOffersTopics && mode.diseaseId !== '';
  return (
    <DividedSection>
      {(mode.alwaysOffersTopics || !mode.isMedicine) && (
        <Heading icon="hash-bold" title={topic?.title || (namesDisease ? '临床经验' : '添加话题')}>
          {!mode.topicId && !mode.circleId && <Icon name="caret-right" size={15} color="idle" />}
        </Heading>
      )}
      {!namesDisease && topics.length > 0 && (
        <ChipRow
          wraps
          items={topics}
          titleOf={({ title }) => title}
          isChosen={({ id }) => id === topic?.id}
          onPress={({ id }) => onChooseTopic(id)}
        />
      )}
      {namesDisease && (
        <ChipLine label={mode.isMedicine ? '相关药物' : '相关疾病'} title={mode.diseaseName} />
      )}
      {namesDisease && asNumber(mode.circleId) !== 0 && (
        <ChipLine label="同步到小组" icon="users-fill" title={`${mode.circleName}圈`} />
      )}
    </DividedSection>
  );
}

export function QuestionBlocks({ mode, subject: { question } }: BlockProps) {
  return (
    <>
      {question && !mode.hidesQuestion && (
        <DividedSection title="问题">
          <Text color="ink2">{question.title}</Text>
        </DividedSection>
      )}
      {mode.isQuestion && (
        <DividedSection>
          <Heading icon="lightbulb" title="友情提示" />
          <Text variant="small" color="meta">
            提问内容如果涉嫌广告，与社区主题不符，违反法规 将被删除。
          </Text>
        </DividedSection>
      )}
    </>
  );
}

/** The topic's circle, or else the member's choice. Neither shows before it is known which. */
export function CircleBlock({
  subject: { topicId, topic },
  choice,
}: Pick<BlockProps, 'subject'> & { choice: ReactNode }) {
  // Offering `choice` now would let the member pick a circle that the topic's details may then
  // overrule.
  if (topicId && !topic) return null;
  // `circleOf` gives an empty string for a topic whose `topicType` is zero, so such a topic leaves
  // the choice to the member.
  if (!circleOf(topic)) return choice;
  return (
    <ComposerSection>
      <ChipLine label="同步到小组" icon="users-fill" title={topic?.check_info?.title ?? ''} />
    </ComposerSection>
  );
}

/** A row under a line, moved out to the composer's narrower margins. */
export function ChoiceRow(props: ComponentProps<typeof Row>) {
  // `last` stands after the spread, so it holds whatever the caller passes.
  return (
    <View style={styles.choice}>
      <Hairline />
      <View style={styles.widened}>
        <Row {...props} last />
      </View>
    </View>
  );
}

/**
 * The title takes the free width and may shrink below its content, so a long one is cut to one
 * line and does not push `children` out of the row.
 */
function Heading({ icon, title, children }: { icon: IconName; title: string; children?: ReactNode }) {
  return (
    <View style={styles.heading}>
      <Icon name={icon} size={17} color="teal" />
      <Text role="heading" variant="title" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = createStyles({
  choice: { marginTop: 17, overflow: 'hidden' },
  widened: { marginHorizontal: space.card - space.form },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, minWidth: 0 },
});
