import { View } from 'react-native';

import { space } from '@/base/tokens';
import { BarIcon } from '@/components/NavigationBar';
import type { TestBank } from '@/models/TestBank';
import { host } from '@/platform/host';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { type BankScope, bankTitle, BankType } from '../banks/bankChoice';
import { buildShareOptions } from './bankShareOptions';

const PILLS = new Map<string, string>([
  [BankType.undergraduate, '换年级'],
  [BankType.guipei, '换科室'],
]);

interface ChangeBankHeadProps {
  bank: TestBank;
  scope: BankScope;
  onChange: () => void;
}

/** The bank's name, with the ways to another bank and the share icon. */
export function ChangeBankHead({ bank, scope, onChange }: ChangeBankHeadProps) {
  const { testType } = scope;
  const pill = PILLS.get(String(testType));
  const title = bank.id ? bankTitle(bank.name, scope) : '';

  return (
    <View style={styles.head}>
      <Tap label={`${title}，切换题库`} onPress={() => onChange()} style={styles.bank}>
        <Text variant="page" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Icon name="swap" size={18} />
      </Tap>
      {!!pill && (
        <Button
          title={pill}
          kind="quiet"
          size={26}
          onPress={() => open('/pages/test-bank/choose-test-bank', { testType, isUnitCircle: 'true' })}
        />
      )}
      <BarIcon
        label="分享"
        icon="share-fat"
        onPress={() => host.wechatShareMiniApp(buildShareOptions(bank, scope))}
      />
    </View>
  );
}

const styles = createStyles({
  head: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.gutter,
    paddingRight: 3,
  },
  bank: {
    minWidth: 44,
    height: 44,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    marginRight: 'auto',
    paddingRight: 12,
  },
  title: { flexShrink: 1 },
});
