/*
 * Plays one level of the quiz, a question at a time. The query brings the level's id and a JSON
 * record of the started play; usePlay takes both and gives back the current question, the chosen
 * letter and the function that answers. A tap on an option and a countdown that runs out both end
 * in that same function. Leaving by the close button or the back key first opens a dialog.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { fields, fromJsonText } from '@/base/fields';
import { color, space } from '@/base/tokens';
import { PageScroll, useBackKey, useExitQuestion, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { ColouredTop } from '@/ui/ColouredTop';
import { Text } from '@/ui/Text';

import { QuizBar, TitlePill } from './frame/QuizBar';
import { Countdown, ElapsedClock, InfoLine } from './play/clocks';
import { LOST_BY_QUITTING, QuitDialog } from './play/QuitDialog';
import { QuizOptions } from './play/QuizOptions';
import { NO_LETTER, usePlay } from './play/usePlay';

const DEFAULT_LEVEL = '935';
/** A question of more characters is set in small type. */
const LONG_QUESTION = 115;

export default function QuizAnswerPage() {
  const { id, nowItem = '' } = useQuery<'/pages/test-game/answer'>();
  // The levels page writes this text when a start is accepted; its game_info holds the level's
  // title and its question count.
  const start = fields(fromJsonText(nowItem));
  const info = start.at('game_info');
  // An id that is missing or empty falls back to the default level.
  const { count, index, question, letter, answer, isOver, hasWork } = usePlay(id || DEFAULT_LEVEL, start);
  const [isQuitting, setIsQuitting] = useState(false);
  const { bottom } = useSafeArea();
  // This only opens the dialog; the page itself stays until the member decides there.
  const askToQuit = () => setIsQuitting(true);
  useBackKey(askToQuit);
  // The dialog is for the member's own ways out; this one is asked before a link from outside closes the play.
  useExitQuestion(hasWork, { content: LOST_BY_QUITTING });
  const content = question?.content ?? '';

  // The key on the index remounts the countdown and the scroll area for each question, so the time
  // starts afresh and the options begin at the top. The countdown runs only while a question is
  // there and no letter is chosen. The count's text carries its own unit: index 0 without a
  // test_count reads "第1题/共10题". A question of 115 characters keeps the normal type, one of 116
  // gets the small.
  return (
    <View style={styles.page}>
      <ColouredTop>
        <QuizBar onClose={askToQuit}>
          <TitlePill title={info.text('game_index') || '第一关'} />
        </QuizBar>
        <View style={styles.info}>
          <View style={styles.side}>
            <InfoLine>{`第${index + 1}题/共${info.text('test_count') || '10题'}`}</InfoLine>
          </View>
          <Countdown
            key={index}
            runs={!!question && letter === undefined}
            onTimeOut={() => answer(NO_LETTER)}
          />
          <View style={[styles.side, styles.rightSide]}>
            <ElapsedClock runs={!isOver} questionCount={count} />
          </View>
        </View>
        <View testID="quiz-question" style={styles.panel}>
          <Text color="white" style={content.length > LONG_QUESTION ? styles.longQuestion : styles.question}>
            {content}
          </Text>
        </View>
      </ColouredTop>
      <PageScroll key={index} contentContainerStyle={{ paddingBottom: bottom }}>
        {question && <QuizOptions question={question} chosen={letter} onChoose={answer} />}
      </PageScroll>
      {isQuitting && <QuitDialog onStay={() => setIsQuitting(false)} />}
    </View>
  );
}

/**
 * Both sides take equal shares of the row, which keeps the countdown in the middle however long
 * their texts are.
 */
const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  info: { flexDirection: 'row', alignItems: 'center', marginTop: 10, paddingHorizontal: space.gutter },
  side: { flex: 1 },
  rightSide: { alignItems: 'flex-end' },
  panel: { minHeight: 200, padding: 24 },
  question: { lineHeight: 26 },
  longQuestion: { fontSize: 10, lineHeight: 22.5 },
});
