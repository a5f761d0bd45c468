import { useState } from 'react';
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { color, radius, space } from '@/base/tokens';
import { NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { RedPacketModal } from '@/components/RedPacketModal';
import { toast, withLoading } from '@/platform/dialogs';
import { PageScroll } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, fieldsOf, succeeded } from '@/services/response';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { Button } from '@/ui/Button';
import { ColouredTop } from '@/ui/ColouredTop';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { DaySlots } from './slots/DaySlots';

function readSignIn(data: unknown) {
  const from = fields(data);
  return {
    days: from.count('sign_in_days'),
    isOpen: from.flag('is_unlock'),
    hasSignedToday: from.flag('today_sign_in'),
    message: from.text('sign_in_message'),
  };
}

const notYetKnown = readSignIn(undefined);

/** The daily sign-in, which earns a red packet. */
export default function SignInPage() {
  const loaded = useLoaded(Api.signInAndRedPacket, readSignIn, { everyShow: true });
  const state = loaded.value ?? notYetKnown;
  const [reward, setReward] = useState<string>();
  const barHeight = useBarHeight();

  const [signIn] = useSubmitOnce(async () => {
    const known = await loaded.need();
    if (!known) return;
    if (!known.isOpen) return toast('请6点之后再来进行今天的打卡哦~');
    if (known.hasSignedToday) return;
    const response = await withLoading(attempt(Api.toDaySignIn()));
    // A lost response may have been that of a success.
    if (!succeeded(response)) return loaded.reload();
    const signed = fieldsOf(response);
    loaded.update((former) => ({ ...former, hasSignedToday: true, days: signed.count('days') }));
    setReward(signed.at('extra_data').text('amount') || '0');
  });

  function closePacket() {
    store.dispatch(walletActions.setDakaMoney(0));
    setReward(undefined);
  }

  return (
    <>
      <PageScroll>
        <ColouredTop style={[styles.top, { paddingTop: barHeight }]}>
          <View style={styles.card}>
            <Text variant="title" style={styles.centred}>
              已连续签到<Text color="redText" style={styles.days}>{` ${state.days} `}</Text>天
            </Text>
            <DaySlots signedDays={state.days} />
          </View>
          <Button
            kind={state.hasSignedToday ? 'off' : 'main'}
            title={state.hasSignedToday ? '明天再来' : '点击签到'}
            onPress={signIn}
          />
          <Text variant="small" color="white" style={styles.centred}>
            {state.message}
          </Text>
        </ColouredTop>
      </PageScroll>
      <NavigationBar barStyle="transparent" />
      {reward !== undefined && (
        <RedPacketModal hideTips money={reward} redPacketCover={settings.signInCover} onClose={closePacket} />
      )}
    </>
  );
}

const styles = createStyles({
  top: { flexGrow: 1, gap: 16, paddingHorizontal: space.form },
  card: {
    gap: 20,
    marginTop: 24,
    marginBottom: 12,
    paddingVertical: 28,
    paddingHorizontal: 14,
    borderRadius: radius.sheet,
    backgroundColor: color.white,
  },
  centred: { textAlign: 'center' },
  days: { fontSize: 44, lineHeight: 52 },
});
