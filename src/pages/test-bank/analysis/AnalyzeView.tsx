import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { TestAnalyze } from '@/models/TestAnalyze';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Text } from '@/ui/Text';

import { ExplanationVideo } from './ExplanationVideo';

interface AnalyzeViewProps {
  analyzeObj: TestAnalyze;
  /** "analyze" begins with the title "解析". */
  mode: 'normal' | 'analyze';
  /** With it, "下一题" stands beside the answer. */
  nextQuestion?: () => void;
}

/** The answer to a question, and whichever explanations it has. */
export function AnalyzeView({ analyzeObj, mode, nextQuestion }: AnalyzeViewProps) {
  const { result, bookResult } = analyzeObj;
  const written = analyzeObj.chapterResult[0]?.content;
  const video = analyzeObj.videoResult[0]?.medias[0];

  return (
    <View style={styles.analysis}>
      {mode === 'analyze' && (
        <Text role="heading" variant="title" style={styles.title}>
          解析
        </Text>
      )}
      {!!result && (
        <View style={styles.answer}>
          <Text weight="600" numberOfLines={1} style={styles.result}>{`【答案】${result}`}</Text>
          {nextQuestion && <Chip chosen title="下一题" end="arrow" onPress={nextQuestion} />}
        </View>
      )}
      <WrittenAnalysis bookResult={bookResult} paragraphs={written ? [written] : []} />
      {!!video?.thumbUrl && (
        <Block label="【视频讲解】">
          <ExplanationVideo video={video} />
        </Block>
      )}
    </View>
  );
}

/** What the textbook says and the written explanation, each only if there is one. */
export function WrittenAnalysis({ bookResult, paragraphs }: { bookResult: string; paragraphs: string[] }) {
  return (
    <>
      {!!bookResult && (
        <Block label="【教材还原9版答案】">
          <Text color="ink2" style={styles.text}>
            {bookResult}
          </Text>
        </Block>
      )}
      {paragraphs.length > 0 && (
        <Block label="【答案解析】">
          {paragraphs.map((paragraph, position) => (
            <Text key={position} color="ink2" style={styles.text}>
              {paragraph}
            </Text>
          ))}
        </Block>
      )}
    </>
  );
}

function Block({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.block}>
      <Text weight="600">{label}</Text>
      {children}
    </View>
  );
}

const styles = createStyles({
  analysis: { gap: 14, paddingTop: 13, paddingBottom: 18, paddingHorizontal: space.gutter },
  title: { textAlign: 'center' },
  answer: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  result: { flex: 1, minWidth: 0 },
  block: { gap: 4 },
  text: { lineHeight: 26 },
});
