/*
 * Shows a question's options and, once it is answered, marks the right one and puts a tip beside
 * the chosen one. It keeps no state: the look follows from `chosen`, which is `undefined` before
 * an answer, a letter after a tap and `NO_LETTER` after a time-out. A tap only reports its letter,
 * and the caller decides whether it counts.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { NO_LETTER } from './usePlay';

/** The quiz letters its options by position, whatever they are called in the bank. */
const letterAt = (position: number) => String.fromCharCode('A'.charCodeAt(0) + position);

interface QuizOptionsProps {
  question: TestItem;
  /** `undefined` until the question has been answered. */
  chosen: string | undefined;
  /**
   * Called for taps after the answer too, since the options are never disabled. `usePlay` relies
   * on this: a tap after the last question repeats a failed hand-in.
   */
  onChoose: (letter: string) => void;
}

export function QuizOptions({ question, chosen, onChoose }: QuizOptionsProps) {
  // Compares with `undefined` because a time-out's letter is an empty string, which a plain truth
  // test would take for unanswered.
  const isAnswered = chosen !== undefined;
  const isTimeOut = chosen === NO_LETTER;
  // A time-out has no chosen row, so its tip stands beside the first option, A.
  const tipBeside = isTimeOut ? letterAt(0) : chosen;

  return (
    <View testID="quiz-question" style={styles.options}>
      {question.options.map(({ value }, position) => {
        const letter = letterAt(position);
        // With C right and A chosen, row A turns wrong and has a cross beside it, while row C
        // turns right and has a tick inside. If C itself is chosen, both styles apply and the
        // right one wins, as it comes later in the style list.
        const isRight = isAnswered && letter === question.test_correct;
        return (
          <View key={letter} style={styles.row}>
            <Tap
              aria-selected={letter === chosen}
              onPress={() => onChoose(letter)}
              style={[styles.option, letter === chosen && styles.wrong, isRight && styles.right]}
            >
              <Text style={styles.words}>{value}</Text>
              {isRight && <Icon name="check-bold" size={18} color="rightMark" style={styles.tick} />}
            </Tap>
            {letter === tipBeside && <Tip isRight={isRight && !isTimeOut} isTimeOut={isTimeOut} />}
          </View>
        );
      })}
    </View>
  );
}

/** A time-out shows a clock: a cross would call the option beside it wrong, which may be the right one. */
function Tip({ isRight, isTimeOut }: { isRight: boolean; isTimeOut: boolean }) {
  // The clock replaces only the icon: the tip keeps the wrong colour and label, because the caller
  // passes `isRight` as false on a time-out.
  const wrongIcon = isTimeOut ? 'clock' : 'x-bold';
  return (
    <View
      accessible
      role="img"
      aria-label={isRight ? '回答正确' : '回答错误'}
      style={[styles.tip, { backgroundColor: isRight ? color.right : color.wrong }]}
    >
      <Icon name={isRight ? 'check-bold' : wrongIcon} size={18} color={isRight ? 'rightMark' : 'wrongMark'} />
    </View>
  );
}

const styles = createStyles({
  options: { gap: 16, paddingVertical: 26 },
  row: { alignItems: 'center', justifyContent: 'center' },
  option: {
    width: 274,
    minHeight: 50,
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 38,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: 25,
  },
  right: { borderColor: color.right, backgroundColor: color.rightTint },
  wrong: { borderColor: color.wrong, backgroundColor: color.wrongTint },
  words: { textAlign: 'center', lineHeight: 21 },
  tick: { position: 'absolute', right: 16 },
  tip: {
    position: 'absolute',
    right: 7,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
});
