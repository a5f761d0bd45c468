import { useState } from 'react';

import { RedPacketModal } from '@/components/RedPacketModal';
import { CheckInReward } from '@/models/CheckInReward';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { useShowOrReturn } from '@/platform/foreground';
import { usePage } from '@/platform/navigation';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';

/** The circle's entry in the wallet. Its `amount` is 0 once it has been shown. */
function rewardOf(topicType: string) {
  const reward = store.getState().wallet.dakaInfo[topicType];
  // A link can name any `topicType`, also "constructor", which every object has.
  return reward instanceof CheckInReward ? reward : undefined;
}

interface Packet {
  money: number | string;
  tips?: string;
  /** Dispatched at closing, so that the packet is shown once. */
  taken: Parameters<typeof store.dispatch>[0];
}

/** Each `show…` returns whether it had something to show. The page renders `redPacket` anywhere. */
export function useRedPacket(topicType: string) {
  const [packet, setPacket] = useState<Packet>();

  /** What a check-in in this circle has earned. */
  function showReward() {
    const reward = rewardOf(topicType);
    if (!reward || reward.amount <= 0) return false;
    const taken = walletActions.setDakaInfo(reward.with({ amount: 0, circleId: topicType }));
    setPacket({ money: reward.amountText, tips: reward.red_pocket_text, taken });
    return true;
  }

  /** What a like or a notice has earned, anywhere in the app. */
  function showDakaMoney() {
    const money = store.getState().wallet.dakaMoney;
    if (money > 0) setPacket({ money, taken: walletActions.setDakaMoney(0) });
    return money > 0;
  }

  const redPacket = packet && (
    <RedPacketModal
      money={packet.money}
      tips={packet.tips}
      onClose={() => {
        store.dispatch(packet.taken);
        setPacket(undefined);
      }}
    />
  );
  return { showReward, showDakaMoney, redPacket };
}

/** The red packet of a circle's home that shows what check-ins there have earned. */
export function useCheckInReward(topicType: string) {
  const page = usePage();
  const { showReward, redPacket } = useRedPacket(topicType);
  useShowOrReturn(showReward);
  // A covered home waits for its show: another home of this circle may take the reward first.
  usePostEvents(Post, { created: () => page.isOnTop() && showReward() });
  return redPacket;
}
