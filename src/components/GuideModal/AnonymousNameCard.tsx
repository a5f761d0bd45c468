/*
 * Asks for an anonymous name, sends it, and on success closes the card and may lead on to writing
 * an anonymous post. The typed name is local state; the sending, the busy state and the messages
 * go through `useSendForm`.
 */
import { useState } from 'react';

import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';
import { Text } from '@/ui/Text';
import { orWords, useSendForm } from '@/utils/forms/useSendForm';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { GuideCard, guideStyles } from './GuideCard';

interface AnonymousNameCardProps {
  leadsToWriting: boolean;
  onClose: () => void;
}

export function AnonymousNameCard({ leadsToWriting, onClose }: AnonymousNameCardProps) {
  const [name, setName] = useState('');

  const [save, saving] = useSendForm({
    content: name,
    send() {
      // A name of spaces becomes empty here and is answered with a message in place of a request.
      const anon_name = name.trim();
      return anon_name ? orWords(Api.addDebunkName({ anon_name }), '保存匿名失败~') : '名字不能为空~';
    },
    leave() {
      // The card closes in either case; what follows depends on `leadsToWriting`.
      onClose();
      if (!leadsToWriting) return undefined;
      // The amount is set to 0 before the choice of medium starts, so nothing left from an earlier
      // post goes along.
      store.dispatch(walletActions.setDakaMoney(0));
      return chooseMediumAndCompose({ isDebunkType: 1 });
    },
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
