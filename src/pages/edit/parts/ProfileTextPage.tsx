import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { User } from '@/models/User';
import { toast, toastSuccess } from '@/platform/dialogs';
import { usePage, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';
import { saveProfile } from '@/utils/account/saveProfile';

import { leaveAfterSave } from './leaveAfterSave';

const LONGEST_TEXT = 140;
const SEVERAL_LINES = { multiline: true, height: 125 };

type TextField = 'nickName' | 'intro' | 'desc';

interface ProfileTextPageProps {
  field: TextField;
  /** What the member is asked for, in the empty box and when they send a blank text. */
  prompt: string;
  multiline?: boolean;
}

const savedText = (field: TextField) => User.currentUser?.profile[field] ?? '';

export function ProfileTextPage({ field, prompt, multiline = false }: ProfileTextPageProps) {
  const page = usePage();
  const [text, setText] = useState(() => savedText(field));
  useShow(() => User.ready.then(() => setText(savedText(field))));

  const [submit, saving] = useSubmitOnce(async () => {
    if (!text.trim()) return toast(prompt);
    if (!(await saveProfile({ [field]: text }))) return;
    toastSuccess('设置成功');
    leaveAfterSave(page);
  });

  return (
    <View style={styles.page}>
      <Field
        {...(multiline && SEVERAL_LINES)}
        autoFocus
        placeholder={prompt}
        maxLength={LONGEST_TEXT}
        value={text}
        onChangeText={setText}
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
