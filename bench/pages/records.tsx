/*
 * Hangs two functions on `globalThis` for scripts outside React: one parses JSON into posts, the
 * other changes the circle's title in the store, which the page's components read through
 * selectors.
 */
import { View } from 'react-native';

import { asList } from '@/base/fields';
import { Post } from '@/models/Post';
import { store, useAppSelector, type AppState } from '@/store';
import { issuedActions } from '@/store/issued';
import { Text } from '@/ui/Text';

declare global {
  var records: { readPosts: (json: unknown) => Post[]; type: (text: string) => void };
}

globalThis.records = {
  readPosts: (json) => asList(json, Post.parseJson),
  // The id stays '1', so successive calls differ in the title alone.
  type: (text) => store.dispatch(issuedActions.selectCircle({ id: '1', title: text })),
};

function CircleName() {
  return <Text>{useAppSelector((state) => state.issued.currentCircleItem?.title) ?? '草稿'}</Text>;
}

function Bystander({ select }: { select: (state: AppState) => unknown }) {
  // Only the type's name is drawn, such as 'object', so a new value of the same type leaves the
  // text as it was.
  return <Text>{typeof useAppSelector(select)}</Text>;
}

/** One component that selects the circle's name, among others that select something else. */
export default function RecordsPage() {
  return (
    <>
      <CircleName />
      <View testID="bystanders">
        <Bystander select={(state) => state.issued.selectedDeskListOfTabbar} />
        <Bystander select={(state) => state.wallet} />
        <Bystander select={(state) => state.message} />
      </View>
    </>
  );
}
