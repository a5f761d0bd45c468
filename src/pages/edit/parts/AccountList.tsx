import { type ReactNode, useState } from 'react';

import type { User } from '@/models/User';
import { PageScroll } from '@/platform/navigation';
import { Row } from '@/ui/Row';
import { SearchField } from '@/ui/SearchField';

import { GroupHeader } from './GroupHeader';

interface AccountListProps {
  title: string;
  users: readonly User[];
  onChoose: (user: User) => void;
  onSearch?: (keyword: string) => void;
  /** Rows above the list, which the keyword never hides. */
  children?: ReactNode;
}

/** Accounts under a search field, whose return key narrows them to the nicknames that hold its text. */
export function AccountList({ title, users, onChoose, onSearch, children }: AccountListProps) {
  const [keyword, setKeyword] = useState('');

  function search(text: string) {
    setKeyword(text);
    onSearch?.(text);
  }

  return (
    <>
      <SearchField
        placeholder="搜索"
        maxLength={140}
        onSubmitEditing={({ nativeEvent }) => search(nativeEvent.text)}
      />
      <PageScroll>
        {children}
        <GroupHeader title={title} />
        {users
          .filter(({ nickName }) => nickName.includes(keyword))
          .map((user) => (
            <Row key={user.id} label={user.nickName} onPress={() => onChoose(user)} />
          ))}
      </PageScroll>
    </>
  );
}
