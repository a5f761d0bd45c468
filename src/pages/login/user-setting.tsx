import { createStyles } from '@/platform/size';
import { Field } from '@/ui/Field';
import { Text } from '@/ui/Text';

import { AccountSetupPage } from './setup/AccountSetupPage';
import { RoundAvatar } from './setup/RoundAvatar';

export default function UserSettingPage() {
  return (
    <AccountSetupPage title="个人设置">
      {({ nameField, avatarUrl, pickAvatar }) => (
        <>
          <RoundAvatar src={avatarUrl} badge="camera" onPress={pickAvatar} />
          <Field
            placeholder="设置您的用户名"
            {...nameField}
            left={
              <Text color="ink2" style={styles.label}>
                用户名
              </Text>
            }
          />
        </>
      )}
    </AccountSetupPage>
  );
}

const styles = createStyles({
  label: { marginRight: 8, fontSize: 16 },
});
