import { useState } from 'react';

import { toast } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';
import { Text } from '@/ui/Text';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { GuideCard, guideStyles } from './GuideCard';

interface AnonymousNameCardProps {
  leadsToWriting: boolean;
  onClose: () => void;
}

export function AnonymousNameCard({ leadsToWriting, onClose }: AnonymousNameCardProps) {
  const page = usePage();
  const [name, setName] = useState('');

  const [save, saving] = useSubmitOnce(async () => {
    if (!name.trim()) return toast('名字不能为空~');
    const response = await attempt(Api.addDebunkName({ anon_name: name.trim() }));
    if (!succeeded(response)) return toast('保存匿名失败~');
    if (leadsToWriting) store.dispatch(walletActions.setDakaMoney(0));
    onClose();
    if (leadsToWriting && page.isOnTop()) await chooseMediumAndCompose({ isDebunkType: 1 });
  });

  return (
    <GuideCard icon="mask-happy-duotone" onClose={onClose}>
      <Text role="heading" style={guideStyles.line}>
        取个匿名世界的名字吧
      </Text>
      <Field
        placeholder="花名最多五个字"
        maxLength={5}
        value={name}
        onChangeText={setName}
        style={styles.field}
      />
      <Button title="取好了" size={28} busy={saving} onPress={save} style={guideStyles.button} />
    </GuideCard>
  );
}

const styles = createStyles({
  field: { width: 177, marginTop: 6 },
});
