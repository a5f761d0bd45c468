import type { CheckInReward } from '@/models/CheckInReward';

import { ACCOUNT_CHANGED, defineSlice } from './slice';

/** Rewards that wait to be shown. */
interface WalletState {
  /** What the last like or post has earned; the page that shows it sets it back to 0. */
  dakaMoney: number;
  /** 1 once an acceleration card has been granted. */
  hasSpeedCard: number;
  /** By circle id. */
  dakaInfo: Readonly<Record<string, CheckInReward>>;
}

const { on, sets, resets, reducer } = defineSlice<WalletState>({
  dakaMoney: 0,
  hasSpeedCard: 0,
  dakaInfo: {},
});
resets(ACCOUNT_CHANGED);

export const walletReducer = reducer;

export const walletActions = {
  setDakaMoney: sets('WALLET_GET_DAKA_MONEY', 'dakaMoney'),
  setSpeedCard: sets('WALLET_GET_SPEED_CARD', 'hasSpeedCard'),
  setDakaInfo: on('WALLET_GET_DAKA_INFO', ({ dakaInfo }, reward: CheckInReward) => ({
    dakaInfo: { ...dakaInfo, [reward.circleId]: reward },
  })),
};
