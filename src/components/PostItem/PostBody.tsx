import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { IllnessCase } from '@/models/IllnessCase';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { type Spacer, TaggedText } from './TaggedText';

// Chinese characters, since the width of a blank differs from font to font.
const spacers = {
  answer: { text: '问题问 ', size: 12 },
  question: { text: '问题问', size: 13 },
} satisfies Record<string, Spacer>;

/** From this length on, a case's introduction leaves no room for the patient's row. */
const LONG_INTRODUCTION = 80;

/** The words of a card in a list, by the post's kind. */
export function PostBody({ post, inUserQuestion }: { post: Post; inUserQuestion?: boolean }) {
  const { title, contentShort, illnessCaseExtend: extend } = post;
  if (post.isAnswer && !inUserQuestion) return <AnswerBody answer={post} />;
  if (post.isIllnessCase && extend) return <CaseBody post={post} patient={extend} />;
  if (post.isQuestion || post.isExperience) {
    return (
      <View style={styles.body}>
        {post.isQuestion && extend ? <QuestionTitle title={title} /> : <Title>{title}</Title>}
        <Excerpt>{contentShort}</Excerpt>
      </View>
    );
  }
  if (!contentShort || (extend && !post.isAnswer)) return null;
  return (
    <Text numberOfLines={3} style={styles.body}>
      {contentShort}
    </Text>
  );
}

function AnswerBody({ answer: { question, contentNoWhiteSpace } }: { answer: Post }) {
  return (
    <View style={styles.body}>
      {question && <QuestionTitle title={question.title} />}
      {!!contentNoWhiteSpace && (
        <TaggedText tag="回答" tone="teal" spacer={spacers.answer} color="ink2" numberOfLines={3}>
          {contentNoWhiteSpace}
        </TaggedText>
      )}
    </View>
  );
}

function CaseBody({ post, patient }: { post: Post; patient: IllnessCase }) {
  const isNewForm = post.symptom_char !== '';
  const introduction = post.specificity_introduction;
  return (
    <View style={styles.body}>
      <Title lines={0}>{post.title.replaceAll('\n', '')}</Title>
      {(!isNewForm || introduction.length < LONG_INTRODUCTION) && (
        <View style={styles.patient}>
          <Excerpt>{`患者性别：${patient.genderText}`}</Excerpt>
          <Excerpt>{`年龄：${patient.sickAge}`}</Excerpt>
        </View>
      )}
      {isNewForm ? (
        <Excerpt lines={5}>{introduction}</Excerpt>
      ) : (
        <>
          <Excerpt>{`主诉：${patient.chief_complaint}`}</Excerpt>
          <Excerpt>{`现病史：${patient.history_present_illness}`}</Excerpt>
        </>
      )}
    </View>
  );
}

function QuestionTitle({ title }: { title: string }) {
  return (
    <TaggedText tag="问题" spacer={spacers.question} variant="title" numberOfLines={2}>
      {title}
    </TaggedText>
  );
}

interface LinesProps {
  children: string;
  /** 0 for no limit. */
  lines?: number;
}

function Title({ children, lines = 2 }: LinesProps) {
  if (!children) return null;
  return (
    <Text variant="title" numberOfLines={lines}>
      {children}
    </Text>
  );
}

function Excerpt({ children, lines = 3 }: LinesProps) {
  if (!children) return null;
  return (
    <Text color="ink2" numberOfLines={lines}>
      {children}
    </Text>
  );
}

const styles = createStyles({
  body: { gap: 4, marginTop: 9, marginHorizontal: space.gutter },
  patient: { flexDirection: 'row', gap: 20 },
});
