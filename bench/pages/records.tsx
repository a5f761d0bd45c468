import { View } from 'react-native';

import { asList } from '@/base/fields';
import { Post } from '@/models/Post';
import { store, useAppSelector, type AppState } from '@/store';
import { createActions } from '@/store/create';
import { Text } from '@/ui/Text';

declare global {
  var records: { readPosts: (json: unknown) => Post[]; type: (text: string) => void };
}

globalThis.records = {
  readPosts: (json) => asList(json, Post.parseJson),
  type: (text) => store.dispatch(createActions.updateContent(text)),
};

function Content() {
  return <Text>{useAppSelector((state) => state.create.content) || '草稿'}</Text>;
}

function Bystander({ select }: { select: (state: AppState) => unknown }) {
  return <Text>{typeof useAppSelector(select)}</Text>;
}

/** One component that selects the draft's text, among others that select something else. */
export default function RecordsPage() {
  return (
    <>
      <Content />
      <View testID="bystanders">
        <Bystander select={(state) => state.create.selectedTopics} />
        <Bystander select={(state) => state.wallet} />
        <Bystander select={(state) => state.message} />
      </View>
    </>
  );
}
