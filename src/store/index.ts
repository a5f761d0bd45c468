/*
 * Joins the slice reducers into one Redux store and ties it to two outside sources: the
 * departments read from storage when a store is created, and the announcement that the account has
 * changed. Components read the state through `useAppSelector`, and other code dispatches to
 * `store`.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';

import { clearUnreadCounts } from '@/models/unreadCounts';
import { accountChanged } from '@/models/User';

import { answerListReducer } from './answerList';
import { cardReducer } from './card';
import { issuedReducer, restoreTabbarDesks } from './issued';
import { medicalReducer } from './medical';
import { messageReducer, showBadges } from './message';
import { professionReducer } from './profession';
import { skillReducer } from './skill';
import { ACCOUNT_CHANGED } from './slice';
import { testBankReducer } from './testBank';
import { videoListReducer } from './videoList';
import { walletReducer } from './wallet';

/**
 * These keys are the paths that selectors use, and `showBadges` reads `message` by name.
 */
export const appReducer = combineReducers({
  profession: professionReducer,
  videoList: videoListReducer,
  answerList: answerListReducer,
  wallet: walletReducer,
  testBank: testBankReducer,
  issued: issuedReducer,
  card: cardReducer,
  skill: skillReducer,
  message: messageReducer,
  medical: medicalReducer,
});

export function createAppStore() {
  const created = configureStore({
    reducer: appReducer,
    // The state holds records, which are class instances, and whole lists of them.
    middleware: (usual) => usual({ serializableCheck: false, immutableCheck: false }).concat(showBadges),
    devTools: false,
  });
  // Not awaited: the store is usable at once, with no departments until the read has finished.
  void restoreTabbarDesks(created.dispatch);
  return created;
}

/** Dispatch to it directly: `store.dispatch(testBankActions.clearAnswer())`. */
export const store = createAppStore();

// One action reaches all slices; those that declared no effect for it return their state
// unchanged.
accountChanged.hear(() => {
  store.dispatch({ type: ACCOUNT_CHANGED });
  clearUnreadCounts();
});

export type AppState = ReturnType<typeof store.getState>;

export const useAppSelector = useSelector.withTypes<AppState>();
