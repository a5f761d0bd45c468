/*
 * Draws an exam question in a grey box: the tagged title, the options and the right answers. In a
 * list the options stand side by side, cut to one line. On the post's own page they stand one
 * below the other at full length, with a link to the analysis of the question.
 */
import { View } from 'react-native';

import { font } from '@/base/tokens';
import type { Quiz } from '@/models/Quiz';
import { open } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { createStyles, px } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { greyBox } from './greyBox';
import { TaggedText } from './TaggedText';

interface TestQuestionBoxProps {
  quiz: Quiz;
  inDetails?: boolean;
}

/**
 * Four full-width characters at 12.25 keep about 49 free. Changing the tag's words means measuring
 * this again.
 */
const SPACER = { text: '原题目原', size: 12.25 };

/** The exam question that a post is about, with its options and its answer. */
export function TestQuestionBox({ quiz, inDetails }: TestQuestionBoxProps) {
  // Replaces the box's top margin of 10 on the post's own page. It grows with the line height of
  // the text above, and is 9 larger on iOS.
  const underWholeText = { marginTop: px(font.reading.lineHeight - (phone.isIos ? 13 : 22)) };
  return (
    <View style={[styles.box, inDetails && underWholeText]}>
      <TaggedText tag="原题目" spacer={SPACER}>
        {quiz.title}
      </TaggedText>
      <View style={!inDetails && styles.sideBySide}>
        {quiz.options.map(({ name, value }, index) => (
          <Text
            key={index}
            variant="small"
            color="ink2"
            numberOfLines={inDetails ? 0 : 1}
            style={[styles.option, !inDetails && styles.narrow]}
          >
            {`${name}. ${value}`}
          </Text>
        ))}
      </View>
      <View style={styles.answer}>
        <Text variant="small" weight="500">{`【答案】${quiz.correctAnswers.join(',')}`}</Text>
        {inDetails && (
          <Tap
            hitSlop={12}
            onPress={() => open('/pages/test-bank/single-analyze', { testId: quiz.id, isShowNext: 0 })}
          >
            <Text variant="small" color="actText">
              查看原题解析
            </Text>
          </Tap>
        )}
      </View>
    </View>
  );
}

/**
 * `narrow` and `sideBySide` work as a pair: a fixed width of 100 lets the row wrap after as many
 * options as fit.
 */
const styles = createStyles({
  box: { ...greyBox, gap: 4 },
  sideBySide: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  option: { marginVertical: 2 },
  narrow: { width: 100 },
  answer: { flexDirection: 'row', justifyContent: 'space-between' },
});
