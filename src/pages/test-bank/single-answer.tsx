/*
 * Runs through the questions of a card one at a time. cardList fixes their order and number,
 * useTurner holds the position in it, and useQuestions supplies the questions by id. A submitted
 * answer goes to judge, which sends it to the server and writes the verdict back into the
 * question; that change makes renderSlide draw the solution in the same slide.
 */
import { useRef, useState } from 'react';

import { BarPill, NavigationBar } from '@/components/NavigationBar';
import type { TestItem } from '@/models/TestItem';
import { confirm, toast, withLoading } from '@/platform/dialogs';
import { back, usePage, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, fieldsOf, succeeded } from '@/services/response';
import { store } from '@/store';

import { SolvedQuestion } from './analysis/SolvedQuestion';
import { UnjudgedQuestion } from './answering/UnjudgedQuestion';
import { QuestionPager } from './questions/QuestionPager';
import { SolvedBar } from './questions/tools';
import { useQuestions } from './questions/useQuestions';
import { useTurner } from './questions/useTurner';
import { lettersAt } from './TestView';

/**
 * Serves the back action of the navigation bar alone; the 结束答题 button beside it leaves at once
 * without asking.
 */
async function askToEnd() {
  if (await confirm({ title: '提示', content: '错题将被记录 结束本次刷题?', confirmText: '结束' })) back();
}

/** The single-question mode: each answer is judged at once, and its slide turns into the analysis. */
export default function SingleAnswerPage() {
  const page = usePage();
  const { chapterId = '', testId } = useQuery<'/pages/test-bank/single-answer'>();
  // Read once: an answer card that opens above this page stores the questions of another chapter.
  const [cardList] = useState(() => store.getState().card.cardList);
  const [position, turner] = useTurner(cardList.findIndex(({ id }) => id === testId));
  const { questions, current, update } = useQuestions(cardList[position]?.id, { chapterId });

  // By question id: the next one can be answered while the server still judges the one before.
  const [submitted, setSubmitted] = useState<Readonly<Record<string, readonly number[]>>>({});
  // This is a ref because a second tap can come before the next render, when state set by the
  // first tap would not be visible yet. An id stays here after a verdict and is removed after a
  // failure.
  const judged = useRef(new Set<string>());

  async function judge(question: TestItem, chosen: readonly number[]) {
    const letters = lettersAt(question, chosen);
    // An empty choice is turned away before the question is marked, so it can still be submitted
    // afterwards.
    if (letters.length === 0) return toast('请选择答案');
    if (judged.current.has(question.id)) return;

    judged.current.add(question.id);
    setSubmitted((former) => ({ ...former, [question.id]: chosen }));
    const request = Api.handSimpleMode({
      chapter_id: chapterId,
      test_id: question.id,
      user_options: letters,
    });
    const response = await withLoading(attempt(request), { text: '提交中...' });
    // Taking the mark back lets the same question be sent again. The message is held back while
    // another page is on top, since it would appear there without any context.
    if (!succeeded(response)) {
      judged.current.delete(question.id);
      if (page.isOnTop()) toast('提交失败,请稍后重试');
      return;
    }

    const isRight = fieldsOf(response).flag('correct');
    // A right answer leaves the selection fields as they are. For a wrong one with chosen [1, 3],
    // the letters of both are recorded and selectedOptionIndex becomes 1, the first of them.
    const mistake = isRight ? {} : { userSelections: letters, selectedOptionIndex: chosen[0] };
    // The change builds on the question that update passes in, not on the one captured before the
    // request. isAnswer is the flag that switches the slide to the solution, for right and wrong
    // answers alike.
    update(question.id, (newest) => newest.with({ ...mistake, isRight, isAnswer: true }));
  }

  function renderSlide(at: number) {
    const question = questions.get(cardList[at]?.id ?? '');
    if (!question) return null;
    if (question.isAnswer) {
      // The last slide gets no next action: with five questions, the slide at 3 still has one and
      // the slide at 4 has none.
      const nextQuestion = at < cardList.length - 1 ? turner.next : undefined;
      return (
        <>
          <SolvedQuestion testId={question.id} question={question} nextQuestion={nextQuestion} />
          <SolvedBar testId={question.id} question={question} chapterId={chapterId} />
        </>
      );
    }

    // takesTaps is a function, so the turner is asked at the moment of the tap and not at the last
    // render. A tap on a slide that is still moving can thus be told from one at rest.
    return (
      <UnjudgedQuestion
        question={question}
        isInView={at === position}
        submitted={submitted[question.id]}
        takesTaps={() => turner.restsOn(at)}
        onSubmit={(chosen) => judge(question, chosen)}
      />
    );
  }

  return (
    <>
      <NavigationBar
        title={`${current?.index ?? 0}/${cardList.length}`}
        handleBack={askToEnd}
        customRightComponent={<BarPill title="结束答题" icon="sign-out" onPress={back} />}
      />
      <QuestionPager turner={turner} count={cardList.length} renderSlide={renderSlide} />
    </>
  );
}
