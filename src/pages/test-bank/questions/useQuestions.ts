import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { Fields } from '@/base/fields';
import { usePostEvents } from '@/models/postEvents';
import { TestItem } from '@/models/TestItem';
import { withLoading } from '@/platform/dialogs';
import { useAskAgain, useIsShown } from '@/platform/navigation';
import { Api } from '@/services/api';
import { accepted, attempt, fieldsOf } from '@/services/response';

interface Asking {
  chapterId: string;
  /** The practice mode whose answer the question is to carry. */
  mode?: string;
  /** Asks for the question without the member's answer. */
  hide?: boolean;
}

/**
 * Loads the question `currentId` once, when it comes into view; after a failure also by `useAskAgain`.
 * `questions` is in the order of arrival. It belongs to the page, since a record holds the answer of one chapter and mode.
 */
export function useQuestions(currentId: string | undefined, asking: Asking, loadingText = '加载中...') {
  const [questions, setQuestions] = useState<ReadonlyMap<string, TestItem>>(new Map());
  const asked = useRef(new Set<string>());

  async function load(postId: string, isTold = false) {
    if (asked.current.has(postId)) return;
    asked.current.add(postId);
    const request = attempt(Api.postDetails({ postId, ...asking }));
    const response = await withLoading(request, { text: loadingText });
    take(postId, fieldsOf(response));
    if (isTold) accepted(response);
  }

  function take(postId: string, found: Fields) {
    if (found.isMissing) asked.current.delete(postId);
    else setQuestions((former) => new Map(former).set(postId, TestItem.parseJson(found.json)));
  }

  const isShown = useIsShown();
  const loadNewest = useEffectEvent(load);
  useEffect(() => {
    if (currentId && isShown) void loadNewest(currentId);
  }, [currentId, isShown]);
  useAskAgain(() => currentId && load(currentId));

  function update(id: string, change: (question: TestItem) => TestItem) {
    setQuestions((former) => {
      const question = former.get(id);
      return question ? new Map(former).set(id, change(question)) : former;
    });
  }
  useCollectChanges(update);

  return {
    questions,
    current: questions.get(currentId ?? ''),
    update,
    /** For a tap that needs `current` while it is missing: asks for it again, and says why it does not come. */
    askForCurrent: () => currentId && load(currentId, true),
  };
}

/** Takes only `isCollect` from an announced question: its number and its answer may be those of another test. */
export function useCollectChanges(update: (id: string, change: (question: TestItem) => TestItem) => void) {
  usePostEvents(TestItem, {
    changed: ({ id, isCollect }) => update(id, (question) => question.with({ isCollect })),
  });
}
