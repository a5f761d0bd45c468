import type { ReactElement } from 'react';

import { PagedList, type PagedListProps, SafeAreaFooter } from '@/components/PagedList';

interface MemberListProps<Item> {
  loader: PagedListProps<Item>['loader'];
  renderItem: (item: Item) => ReactElement;
}

/** A page that is one list of `MemberRow`s, with neither words at its end nor an empty view. */
export function MemberList<Item>(props: MemberListProps<Item>) {
  return <PagedList {...props} footer={<SafeAreaFooter />} empty={null} />;
}
