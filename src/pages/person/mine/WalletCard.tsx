import { useBalance } from '@/pages/wallet/balance/useBalance';
import { open } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { Card } from '@/ui/Card';
import { Counts } from '@/ui/Counts';
import { useUnderReview } from '@/utils/storeVersion';

/** On iOS it shows only once the server has said that the App Store is not reviewing this version. */
export function WalletCard() {
  const wallet = useBalance();
  const isUnderReview = useUnderReview({ isWanted: phone.isIos });
  const isAllowed = !phone.isIos || isUnderReview === false;

  if (!isAllowed || !wallet) return null;
  return (
    <Card title="钱包" onPress={() => open('/pages/wallet/index')}>
      <Counts
        counts={[
          { label: '余额', value: `¥${wallet.amount}` },
          { label: '即将到账', value: `¥${wallet.delayAmount}` },
          { label: '累计现金', value: `¥${wallet.total}` },
        ]}
      />
    </Card>
  );
}
