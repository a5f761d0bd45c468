import type { TestItem } from '@/models/TestItem';

import { defineSlice } from './slice';

const CARD_LIST = 'card_list';

/** The questions of the answer card that was built last. */
const { sets, reducer } = defineSlice<{ cardList: readonly TestItem[] }>({ cardList: [] });

export const cardReducer = reducer;

export const cardActions = { setCardList: sets(CARD_LIST, 'cardList') };
