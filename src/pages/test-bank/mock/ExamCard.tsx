/*
 * Turns one list entry into a `ProgressCard` and decides where its button leads. The opening time,
 * compared with the clock, gives a state; that state, or progress or payment already on the entry,
 * lets the member in. The clock is read at each show for the look of the card and once more at the
 * tap for the decision.
 */
import { useState } from 'react';

import { readTime } from '@/base/time';
import type { MockTestEntry } from '@/models/MockTestUnit';
import { toast } from '@/platform/dialogs';
import { open, useShow } from '@/platform/navigation';

import { ProgressCard } from './ProgressCard';

/** "unknown" for an open time that is no date: such an exam never opens by the clock. */
function stateAt(now: number, { open_time }: MockTestEntry) {
  if (!open_time) return 'open';
  const opensAt = readTime(open_time);
  if (!opensAt) return 'unknown';
  return now >= opensAt.getTime() ? 'open' : 'upcoming';
}

/**
 * Answers or a payment let the member in before the opening time, and also when that time cannot
 * be read.
 */
const canEnter = (now: number, exam: MockTestEntry) =>
  stateAt(now, exam) === 'open' || exam.isAnswered || exam.answerCount > 0 || exam.isPay;

const readClock = () => Date.now();

export function ExamCard({ exam, isPostgraduate }: { exam: MockTestEntry; isPostgraduate: boolean }) {
  const { id, name, open_time, testCount, answerCount, unitCount, user_rank, total_rank, isAnswered } = exam;
  const [now, setNow] = useState(readClock);
  useShow(() => setNow(readClock()));
  const mayEnter = canEnter(now, exam);

  function enter() {
    // `now` may be stale if the page has stayed in front, so a card that still says 即将开始 can open.
    // Units come before the answered check: a finished exam of three units leads to its units, not
    // to the result, unless it is postgraduate.
    if (!canEnter(readClock(), exam)) toast('考试未开始');
    else if (!isPostgraduate && unitCount > 1) open('/pages/test-bank/mock-test-unit', { testId: id });
    else if (isAnswered) open('/pages/test-bank/mock-test-result', { testId: id });
    else open('/pages/test-bank/test-page', { isMockTest: true, chapterId: id });
  }

  // The notice keeps month and day: "2022-08-01 09:00" becomes "08-01 开放".
  return (
    <ProgressCard
      title={name}
      status={answerCount > 0 ? `已答${answerCount}题` : undefined}
      notice={
        stateAt(now, exam) === 'upcoming' ? `${open_time.replace(/^\d{4}-|[ T].*/g, '')} 开放` : undefined
      }
      counts={[
        `共${testCount}题`,
        isPostgraduate ? `排名: ${user_rank}/${total_rank}` : `${unitCount}个单元`,
      ]}
      button={isAnswered ? '查看答题卡' : mayEnter ? '进入模考' : '即将开始'}
      kind={isAnswered ? 'quiet' : mayEnter ? 'soft' : 'off'}
      onPress={enter}
    />
  );
}
