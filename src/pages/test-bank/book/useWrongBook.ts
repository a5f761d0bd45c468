import { useEffect, useEffectEvent, useState } from 'react';

import { fields } from '@/base/fields';
import { isFetching, usePagedListLoader } from '@/components/PagedList';
import { TestItem } from '@/models/TestItem';
import { actionSheet, withLoading } from '@/platform/dialogs';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { attempt, rowsAs, succeeded } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

/** The `gameType` in the query of the quiz's book; a bank's has none. */
export const QUIZ_BOOK = '2';

export const BY_SOURCE = 1;
export const BY_COUNT = 2;

/** One line of a drop-down: a source of questions, or how often they were missed. */
export interface Filter {
  kind: typeof BY_SOURCE | typeof BY_COUNT;
  id: string;
  title: string;
  count: number;
}

const readFilter = (kind: Filter['kind']) => (json: unknown) => {
  const from = fields(json);
  const title = kind === BY_SOURCE ? from.text('tag_name') || '未知' : from.text('wrong_message');
  return { kind, id: from.text('id'), title, count: from.count('count') };
};

const paramsOf = (filter: Filter | undefined) => ({ type: filter?.kind, id: filter?.id });

const operationsOf = (isGame: boolean) =>
  isGame
    ? {
        sources: Api.faultSourceGame,
        counts: Api.faultNumGame,
        list: Api.faultListGame,
        drop: Api.faultDeleteGame,
      }
    : { sources: Api.faultSource, counts: Api.faultNum, list: Api.faultList, drop: Api.faultDelete };

/** The wrong questions of a bank or of the quiz, by one filter at a time. It begins with the first source. */
export function useWrongBook(topicType: string, isGame: boolean) {
  const operations = operationsOf(isGame);
  const sources = useLoaded(() => operations.sources({ topicType }), rowsAs(readFilter(BY_SOURCE)));
  const countClasses = useLoaded(() => operations.counts({ topicType }), rowsAs(readFilter(BY_COUNT)));
  // New counts make no new choice, which would load the rows from the first page.
  const [chosen, setChosen] = useState<Filter>();
  if (!chosen && sources.value?.[0]) setChosen(sources.value[0]);

  const loader = usePagedListLoader({
    requestMethod: operations.list,
    requestData: { ...paramsOf(chosen), topicType },
    handleData: rowsAs(TestItem.parseJson),
    isHandleRefresh: false,
  });
  const loadChosen = useEffectEvent(() => loader.getData('refresh'));
  useEffect(() => {
    if (chosen) loadChosen();
  }, [chosen]);
  useLoadingOverlay(sources.isLoading || isFetching(loader), '加载中...');

  // The rows stay those of the former filter until the chosen one's have come.
  const [shown, setShown] = useState({ choice: loader.choice, filter: chosen });
  if (shown.choice !== loader.choice) setShown({ choice: loader.choice, filter: chosen });

  function loadMore() {
    // After another filter has failed to load, the loader would start that filter again instead of appending.
    loader.setPage(loader.page);
    loader.getData('more', paramsOf(shown.filter));
  }

  async function offerDeletion({ id }: TestItem) {
    if (!(await actionSheet([{ label: '删除', destructive: true }]))) return;
    const response = await withLoading(attempt(operations.drop({ id })));
    if (!succeeded(response)) return;
    loader.setData((rows) => rows.filter((row) => row.id !== id));
    void sources.reload();
    void countClasses.reload();
  }

  return {
    sources: sources.value ?? [],
    countClasses: countClasses.value ?? [],
    chosen,
    /** A copy, so that the same line loads again. */
    choose: (filter: Filter) => setChosen({ ...filter }),
    shownFilter: shown.filter,
    loader,
    loadMore,
    offerDeletion,
  };
}
