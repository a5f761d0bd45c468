import { fields } from '@/base/fields';
import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { confirm, toast } from '@/platform/dialogs';
import { open, usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { Button } from '@/ui/Button';
import { MoreLink } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { askToVerify } from './payout/askToVerify';
import { Caption } from './payout/Caption';

const notBound = { isBound: false, name: '' };

function readAccount(data: unknown) {
  const from = fields(data);
  if (from.isMissing) return undefined;
  return from.flag('bind') ? { isBound: true, name: from.at('profile').text('nickName') } : notBound;
}

async function offerVerification() {
  if (await askToVerify()) open('/pages/wallet/certification');
}

/** The Alipay account to which money is paid out. */
export default function PayoutAccountPage() {
  const page = usePage();
  const { value: account = notBound, update } = useLoaded(Api.bindStatus, readAccount, { everyShow: true });

  const [unbind] = useSubmitOnce(async () => {
    const agrees = await confirm({
      content: '确定解绑支付宝账号？解绑后无法\n使用该账号提',
      confirmText: '解绑',
      cancelText: '再想想',
      destructive: true,
    });
    if (!agrees) return;
    if (succeeded(await Api.unbindAliPay())) update(() => notBound);
    else if (page.isOnTop()) toast('解绑失败,请稍后重试');
  });

  return (
    <>
      <NavigationBar title="设置收款账户" />
      <Caption>支付宝账号设置</Caption>
      <Tap role="link" accessible={false} feedback="ground" onPress={offerVerification} style={styles.row}>
        <Text numberOfLines={1} style={styles.name}>
          {account.name || '设置支付宝提现账号'}
        </Text>
        {account.isBound ? (
          <Button kind="quiet" size={28} title="解绑" onPress={unbind} />
        ) : (
          <MoreLink words="去绑定" />
        )}
      </Tap>
    </>
  );
}

const styles = createStyles({
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: space.form,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  name: { flex: 1, minWidth: 0, fontSize: 16 },
});
