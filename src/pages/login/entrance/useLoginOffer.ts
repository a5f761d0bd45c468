import { useState } from 'react';

import { host, type PermanentRecord } from '@/platform/host';
import { useOpen } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useWhen } from '@/platform/useWhen';
import { useUnderReview } from '@/utils/storeVersion';

/** The account that last logged in on this device. */
export type QuickLoginAccount = PermanentRecord;

async function readQuickAccount(): Promise<QuickLoginAccount | undefined> {
  const token = await host.getPermanentStoreForKey('token');
  const avatar = await host.getPermanentStoreForKey('avatar');
  const nickName = await host.getPermanentStoreForKey('nickName');
  return token && avatar && nickName ? { token, avatar, nickName } : undefined;
}

const unchanged = () => {};

/** Finds out which ways in this device offers. What cannot be found out is not offered. */
export function useLoginOffer({ onVersionCheck }: { onVersionCheck: () => void }) {
  const [hasWechat, setHasWechat] = useState(phone.isIos ? undefined : true);
  const [quickAccount, setQuickAccount] = useState<QuickLoginAccount>();
  // The reviewers of an app market have no WeChat.
  const versionCheckMode = useUnderReview() ?? false;
  useWhen(versionCheckMode, onVersionCheck);

  useOpen(() => {
    if (phone.isIos) host.isWechatInstalled().then(setHasWechat, () => setHasWechat(false));
    readQuickAccount().then(setQuickAccount, unchanged);
  });

  return {
    quickAccount,
    versionCheckMode,
    showWechat: hasWechat === true,
    showPhone: hasWechat === false || versionCheckMode,
  };
}
