import { View } from 'react-native';

import { StepPage } from '@/components/StepPage';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';
import { enterOrAskForNumber } from '@/utils/account/enterApp';
import { NumberStep } from '@/utils/account/NumberStep';
import { useHostLogin } from '@/utils/account/useHostLogin';

export default function InvitedLoginPage() {
  const { nickname, avatar, code } = useQuery<'/pages/invite-code/wechat-login'>();
  const logIn = useHostLogin('wechat', {
    inviteCode: code,
    pauseMs: 500,
    onLoggedIn: () => enterOrAskForNumber(NumberStep.wechat, 1000),
  });

  return (
    <StepPage title="感谢您加入Vesko，您的邀请人是" centred>
      <View style={styles.inviter}>
        <Avatar src={avatar} size={84} />
        <Text variant="title" numberOfLines={1}>
          {nickname}
        </Text>
      </View>
      <Button title="微信登录" icon="wechat-logo-fill" size={48} onPress={logIn} />
    </StepPage>
  );
}

const styles = createStyles({
  inviter: { alignItems: 'center', gap: 12, marginVertical: 16 },
});
