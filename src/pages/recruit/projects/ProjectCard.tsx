/*
 * Shows a project as a card that opens its detail page: a title with the disease as a tag,
 * labelled facts, and a foot with the state and perhaps a date. The title and the foot are
 * exported as well, so they can be used without the card. The card keeps no state; its caller
 * decides how long the tag may be, which date is shown and what the detail page is told.
 */
import { View } from 'react-native';

import { shortened } from '@/base/shortened';
import { color, font } from '@/base/tokens';
import { TaggedText } from '@/components/PostItem/TaggedText';
import type { RecruitProject } from '@/models/RecruitProject';
import { open, type QueryValues } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { DashedLine } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { cardStyles } from './cardStyles';
import { StateBadge } from './StateBadge';

/** As wide as the tag's padding and the gap after it. */
const BLANKS_AFTER_TAG = ' '.repeat(6);

const recruitingLook = { words: color.tealText, ground: color.tealTint };
const endedLook = { words: color.meta, ground: color.fill };

export interface ProjectCardProps {
  project: RecruitProject;
  /** A longer disease name is cut. */
  tagLength: number;
  /**
   * When left out, the default in `ProjectState` applies.
   */
  dateField?: 'deadline' | 'endDate';
  /** What the detail page gets beside the project's id. */
  detailQuery: QueryValues<'/pages/recruit/detail'>;
}

/**
 * `detailQuery` is spread after the id, so an `id` inside it would replace the project's own. The
 * names of all places are joined into one value, for example 'A, B', and cut after two lines.
 */
export function ProjectCard({ project, tagLength, dateField, detailQuery }: ProjectCardProps) {
  return (
    <Tap
      testID="project"
      role="link"
      feedback="none"
      onPress={() => open('/pages/recruit/detail', { id: project.id, ...detailQuery })}
      style={cardStyles.card}
    >
      <View style={styles.facts}>
        <ProjectTitle project={project} tagLength={tagLength} variant="title" />
        <Fact label="适应症：" value={project.indication} lines={2} />
        <Fact label="项目用药：" value={project.medicine} lines={3} />
        <Fact label="实施负责：" value={project.places.map(({ name }) => name).join(', ')} lines={2} />
      </View>
      <DashedLine />
      <ProjectState project={project} dateField={dateField} />
    </Tap>
  );
}

/**
 * The label stays when the value is empty, so a project without places still shows the line for
 * them.
 */
function Fact({ label, value, lines }: { label: string; value: string; lines: number }) {
  return (
    <View style={styles.fact}>
      <Text color="meta" style={[cardStyles.words, styles.label]}>
        {label}
      </Text>
      <Text numberOfLines={lines} style={[cardStyles.words, styles.value]}>
        {value}
      </Text>
    </View>
  );
}

type TitleProps = Pick<ProjectCardProps, 'project' | 'tagLength'> & { variant: 'title' | 'headline' };

export function ProjectTitle({ project, tagLength, variant }: TitleProps) {
  // With a `tagLength` of 5 the name '2型糖尿病' just fits and stays whole, while a longer one ends in
  // dots, as in '非小细胞肺...'.
  const tag = shortened(project.diseaseName, tagLength);
  // Without a disease name the title is plain text, as a tag would leave an empty mark and a gap
  // before the name.
  if (!tag) {
    return (
      <Text variant={variant} numberOfLines={2}>
        {project.name}
      </Text>
    );
  }
  // The spacer is built from the shortened tag, so it grows with it: for '2型糖尿病' it has 5 + 6 = 11
  // characters. For the variant 'title' `tagStyle` is `false`, which React Native ignores as a
  // style.
  return (
    <TaggedText
      tag={tag}
      tone="gold"
      spacer={{ text: tag + BLANKS_AFTER_TAG, size: font.micro.fontSize }}
      variant={variant}
      numberOfLines={2}
      tagStyle={variant === 'headline' && styles.tagOfHeadline}
    >
      {project.name}
    </TaggedText>
  );
}

/** Whichever date it shows, a project without a `deadline` has none. */
export function ProjectState({
  project,
  dateField = 'endDate',
}: Pick<ProjectCardProps, 'project' | 'dateField'>) {
  // The badge's words and colours depend on `isRecruiting` alone; the deadline only decides
  // whether a date is drawn beside it.
  const { isRecruiting, deadline } = project;
  return (
    <View style={cardStyles.foot}>
      <StateBadge
        title={isRecruiting ? '招募中' : '已结束'}
        look={isRecruiting ? recruitingLook : endedLook}
      />
      {!!deadline && <Text variant="meta" color="meta">{`截止时间：${project[dateField]}`}</Text>}
    </View>
  );
}

const styles = createStyles({
  facts: { gap: 6, marginBottom: 2 },
  fact: { flexDirection: 'row' },
  // Grows for a larger font, so that a label never breaks.
  label: { minWidth: '22%' },
  value: { flex: 1, minWidth: 0 },
  tagOfHeadline: { top: 7 },
});
