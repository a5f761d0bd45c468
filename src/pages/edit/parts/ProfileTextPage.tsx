import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { useCurrentUser } from '@/models/User';
import { toastSuccess } from '@/platform/dialogs';
import { back, useExitQuestion } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';
import { LONGEST_PROFILE_TEXT, saveProfile } from '@/utils/account/saveProfile';
import { useSendForm } from '@/utils/forms/useSendForm';

const STAY_MS = 2000;
const SEVERAL_LINES = { multiline: true, height: 125 };

type TextField = 'nickName' | 'intro' | 'desc';

interface ProfileTextPageProps {
  field: TextField;
  /** What the member is asked for, in the empty box and when they send a blank text. */
  prompt: string;
  multiline?: boolean;
}

export function ProfileTextPage({ field, prompt, multiline = false }: ProfileTextPageProps) {
  const saved = useCurrentUser()?.profile[field] ?? '';
  const [typed, setTyped] = useState<string>();
  const text = typed ?? saved;

  const [submit, saving, isSaved] = useSendForm({
    content: typed,
    send: () => (text.trim() ? saveProfile({ [field]: text }) : prompt),
    async leave(stay) {
      toastSuccess('设置成功');
      await stay(STAY_MS);
      back();
    },
  });
  useExitQuestion(text !== saved && !isSaved);

  return (
    <View style={styles.page}>
      <Field
        {...(multiline && SEVERAL_LINES)}
        autoFocus
        placeholder={prompt}
        maxLength={LONGEST_PROFILE_TEXT}
        value={text}
        onChangeText={setTyped}
        returnKeyType="done"
        // Makes the return key submit several lines too. A browser does not know `submitBehavior` yet.
        blurOnSubmit
        onSubmitEditing={() => submit()}
      />
      <Button title="确定" busy={saving} onPress={submit} />
    </View>
  );
}

const styles = createStyles({
  page: { gap: 24, padding: space.form },
});
