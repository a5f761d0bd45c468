import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Field } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { AccountSetupPage } from './setup/AccountSetupPage';

export default function SetUserInfoPage() {
  return (
    <AccountSetupPage title="设置昵称" centred startsEmpty>
      {({ nameField, avatarUrl, pickAvatar }) => (
        <>
          <Field placeholder="填写您的昵称" {...nameField} />
          <Tap onPress={pickAvatar} style={styles.avatar}>
            {avatarUrl ? (
              <Picture src={avatarUrl} style={styles.square} />
            ) : (
              <View style={[styles.square, styles.empty]}>
                <Icon name="plus" size={28} color="idle" />
              </View>
            )}
            <Text variant="small" color="meta">
              上传头像
            </Text>
          </Tap>
        </>
      )}
    </AccountSetupPage>
  );
}

const styles = createStyles({
  avatar: { alignSelf: 'center', alignItems: 'center', gap: 8 },
  square: { width: 96, height: 96, borderRadius: radius.box },
  empty: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.fill },
});
