/*
 * Shows the followed members until something is typed, then the members found for that text. Both
 * lists report through the same `pick`, so a member travels the same way wherever it was found.
 * `isComment` in the query decides who is told.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { useOpenersChoices } from '@/components/Composer';
import { NavigationBar } from '@/components/NavigationBar';
import type { User } from '@/models/User';
import { AboveKeyboard } from '@/platform/keyboard';
import { useHandBack, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { SearchField } from '@/ui/SearchField';
import { commentAtUser } from '@/utils/posts/mentions';

import { FollowedMembers, FoundMembers } from './pickers/MemberLists';

/** Whom to mention: one tap hands the member to the composer or the comment input that asked. */
export default function MentionPickerPage() {
  const query = useQuery<'/pages/create/select-user'>();
  const isForComment = query.isComment === '1';
  const { memberMentioned } = useOpenersChoices();
  const handBack = useHandBack();
  const [text, setText] = useState('');

  // Chooses the channel first and then tells it, within `handBack`. A composer has its own channel
  // from the opener's choices, while comment inputs share `commentAtUser`.
  const pick = (user: User) => handBack(() => (isForComment ? commentAtUser : memberMentioned).tell(user));

  return (
    <View style={styles.page}>
      <NavigationBar title="联系人" />
      <SearchField autoFocus placeholder="请搜索你想@的人" onChangeText={setText} />
      <AboveKeyboard>
        <View style={styles.page}>
          {text === '' ? <FollowedMembers onPick={pick} /> : <FoundMembers text={text} onPick={pick} />}
        </View>
      </AboveKeyboard>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
});
