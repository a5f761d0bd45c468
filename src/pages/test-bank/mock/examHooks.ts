import { useState } from 'react';

import { fields, type Id } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList';
import { useCurrentUser } from '@/models/User';
import { withLoading } from '@/platform/dialogs';
import { useShow } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, rowsAs, succeeded } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { type RankingRow, readRankingRow } from '../records/ranking';
import { readScore, type Score } from '../reports/score';

// What the pages of one mock exam have in common.

function readListing(json: unknown) {
  const from = fields(json);
  return {
    examId: from.text('chapter_id'),
    shareText: from.text('share_text'),
    shareImage: from.text('share_image'),
    creator: from.text('creator'),
    time: from.text('time'),
  };
}

/** What the bank's list says of the exam; `undefined` until it has come, and for an exam of another bank. */
export function useListing(examId: string, bankId: Id | undefined) {
  const { value: listings, isLoading } = useLoaded(
    () => (bankId === undefined ? undefined : Api.mockTestList({ testbank_id: String(bankId) })),
    rowsAs(readListing),
    { key: bankId },
  );
  return { listing: listings?.find((one) => one.examId === examId), isLoading };
}

/** The member's figures over the whole exam, loaded at every show. */
export function useExamScore(examId: string) {
  const {
    value: score,
    reload,
    need: needScore,
  } = useLoaded(() => Api.getTestResult({ chapter_id: Number.parseInt(examId, 10) }), readScore, {
    everyShow: true,
  });
  // The purchase state is asked for with the score, though no page shows it.
  const askPayStatus = () => attempt(Api.mockTestPayStatus({ chapter_id: examId }));
  useShow(askPayStatus);
  return { score, needScore, reloadScore: () => Promise.all([reload(), askPayStatus()]) };
}

/** The exam's ranking, with the member's own row once it and the score are known. */
export function useExamRanking(
  examId: string,
  { score, loadsAtOpening }: { score?: Score | undefined; loadsAtOpening: boolean },
) {
  const me = useCurrentUser();
  const [own, setOwn] = useState<{ sort: number; score: number }>();
  const ranking = usePagedListLoader({
    requestMethod: Api.mockTestRank,
    requestData: { chapter_id: examId },
    handleData(data) {
      const from = fields(data);
      setOwn((former) => ({
        sort: from.count('user_rank', former?.sort),
        score: from.number('score', former?.score),
      }));
      return rowsAs(readRankingRow)(from.raw('list'));
    },
    isHandleRefresh: loadsAtOpening,
  });

  const ownRow: RankingRow | undefined = own &&
    score && {
      ...own,
      nickName: me?.nickName ?? '',
      avatarUrl: me?.avatarUrl ?? '',
      correct_count: Number(score.correctCount),
    };
  return { ranking, ownRow };
}

/** "再刷一次": clears the member's answers, unasked. */
export function useRedo(examId: string, onCleared: () => unknown) {
  const [redo] = useSubmitOnce(async () => {
    const cleared = attempt(Api.clearWrong({ chapterId: examId, mode: undefined }));
    if (succeeded(await withLoading(cleared, { text: '清空答题状态中', mask: true }))) onCleared();
  });
  return redo;
}
