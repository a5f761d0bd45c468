import type { TestCell } from '@/models/TestCell';

import { ACCOUNT_CHANGED, defineSlice } from './slice';

const CARD_LIST = 'card_list';

/** The questions of the answer card that was built last. */
const { sets, resets, reducer } = defineSlice<{ cardList: readonly TestCell[] }>({ cardList: [] });

resets(ACCOUNT_CHANGED);

export const cardReducer = reducer;

export const cardActions = { setCardList: sets(CARD_LIST, 'cardList') };
