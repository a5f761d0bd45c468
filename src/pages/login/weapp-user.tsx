import { View } from 'react-native';

import { createStyles, px } from '@/platform/size';
import { Field } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { AccountSetupPage } from './setup/AccountSetupPage';
import { RoundAvatar } from './setup/RoundAvatar';

export default function WeappUserPage() {
  return (
    <AccountSetupPage title="让大家更好认识你" casual>
      {({ nameField, avatarUrl, pickAvatar }) => (
        <>
          <RoundAvatar src={avatarUrl} badge="plus-bold" onPress={pickAvatar} />
          <View style={styles.nickname}>
            <Field
              placeholder="填写您的昵称"
              {...nameField}
              right={
                <Tap label="清空" hitSlop={px(13)} onPress={() => nameField.onChangeText?.('')}>
                  <Icon name="x-circle" size={18} color="idle" />
                </Tap>
              }
            />
            <Text variant="meta" color="meta">
              2至24个字
            </Text>
          </View>
        </>
      )}
    </AccountSetupPage>
  );
}

const styles = createStyles({
  nickname: { gap: 8 },
});
