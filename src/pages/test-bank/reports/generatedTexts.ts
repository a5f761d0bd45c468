/*
 * Turns the figures of a generated test into finished texts: the head shown on report and poster,
 * and the list of what the test was composed of. Both functions are pure and branch on the same
 * two questions, whether the bank is a grade bank and whether it is a team test.
 */
import type { TestBank } from '@/models/TestBank';
import type { TestChapter } from '@/models/TestChapter';

import { isGradeBank } from '../records/bankKinds';
import type { Head } from './ReportHead';
import type { GeneratedReport } from './useGeneratedReport';

interface Setting {
  bank: TestBank;
  test: TestChapter;
  isTeam: boolean;
}

/**
 * A team test in a non-grade bank is titled with the bank's wrongBookName plus 组队练习 and has no
 * subtitle; taken alone, it ends in 每日练习 and shows the check-in line.
 */
export function headOf(report: GeneratedReport, { bank, test, isTeam }: Setting): Head {
  const isGrade = isGradeBank(bank);
  const aloneKind = isGrade ? '练习' : '每日练习';
  return {
    result: `正确率 ${report.rate}%`,
    rate: report.rate,
    title: (isGrade ? test.systemText : bank.wrongBookName) + (isTeam ? '组队练习' : aloneKind),
    subtitle: isTeam || isGrade ? undefined : report.checkIn,
    counts: [['共回答', `${report.testCount}题`], ['正确', `${report.correctCount}题`], report.timeLine],
  };
}

/** What the test was drawn from stays blank while `isLate`, until the server has said it. */
export function compositionOf(
  report: GeneratedReport,
  { bank, test, isTeam, isLate }: Setting & { isLate: boolean },
) {
  // Lines that do not apply come out as false and keep their place in the array, so whoever
  // renders it has to skip them.
  const isGrade = isGradeBank(bank);
  const anything = isLate ? '' : '全部随机';
  return [
    !isGrade && `类型: ${bank.wrongBookName}`,
    `${isGrade ? '学科' : '系统'}: ${test.systemText || anything}`,
    `章节: ${test.chapterText || anything}`,
    !test.yearText.includes('全部') && `真题年份: ${test.yearText || (isLate ? '' : '历年真题')}`,
    `题目数量: ${report.testCount}`,
    isTeam && `出题人：${test.creatorName}`,
    isTeam && `出题时间：${test.time}`,
  ];
}
