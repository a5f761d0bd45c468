/*
 * Draws one found question from top to bottom: text, options, answer, analyses. It holds no state,
 * so choosing another match only passes in another question.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { TestItem } from '@/models/TestItem';
import { WrittenAnalysis } from '@/pages/test-bank/analysis/AnalyzeView';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

/** A question that was found, with its answer and its written analyses. */
export function Match({ question: { content, options, correctAnswers, analyze } }: { question: TestItem }) {
  // `!!` matters because React Native accepts no bare string outside a `Text`, not even an empty
  // one. Options are keyed by name, so names must differ within a question. Answers A and C read
  // "【答案】A,C".
  return (
    <View style={styles.match}>
      <SectionHeading title="题目" />
      {!!content && <Text variant="question">{content}</Text>}
      <View style={styles.options}>
        {options.map(({ name, value }) => (
          <Text key={name} variant="reading">{`${name}.${value}`}</Text>
        ))}
      </View>
      <Hairline />
      <Text weight="600">{`【答案】${correctAnswers.join(',')}`}</Text>
      <WrittenAnalysis
        bookResult={analyze.bookResult}
        paragraphs={analyze.chapterResult.map((entry) => entry.content)}
      />
    </View>
  );
}

const styles = createStyles({
  match: { gap: 12, paddingVertical: 16, paddingHorizontal: space.gutter },
  options: { gap: 4 },
});
