/*
 * Keeps the text, the topics and the target question of one draft in a slice. Each creator below
 * yields an action, and the reducer merges the keys that its effect returns over the current
 * state, so the other fields keep their values; `clear` restores them all.
 */
import type { Topic } from '@/models/Topic';

import { defineSlice } from './slice';

/** The draft of the composer that is open. */
interface CreateState {
  isShowPlaceholder: boolean;
  title: string;
  content: string;
  topicId: string;
  /** The question that the draft answers. */
  questionId: string;
  selectedTopics: readonly Topic[];
}

const { on, sets, resets, reducer } = defineSlice<CreateState>({
  isShowPlaceholder: true,
  title: '',
  content: '',
  topicId: '',
  questionId: '',
  selectedTopics: [],
});

export const createReducer = reducer;

/**
 * `addContent` appends, so "ab" followed by "c" gives "abc", while `setTopics` replaces the whole
 * list despite the ADD in its type.
 */
export const createActions = {
  showPlaceholder: on('CREATE_SHOW_PLACEHOLDER', () => ({ isShowPlaceholder: true })),
  hidePlaceholder: on('CREATE_HIDE_PLACEHOLDER', () => ({ isShowPlaceholder: false })),
  updateTitle: sets('CREATE_UPDATE_TITLE', 'title'),
  updateContent: sets('CREATE_UPDATE_CONTENT', 'content'),
  addContent: on('CREATE_ADD_CONTENT', ({ content }, more: string) => ({ content: content + more })),
  selectTopic: sets('CREATE_SELECT_TOPIC', 'topicId'),
  inputQuestion: sets('CREATE_INPUT_QUESTION', 'questionId'),
  setTopics: sets('CREATE_ADD_TOPIC', 'selectedTopics'),
  clear: resets('CREATE_CLEAR'),
};
