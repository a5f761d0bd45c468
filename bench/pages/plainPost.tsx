/*
 * Fetches the post that the address names by `postId` and draws two of its fields in a scroll
 * view, both empty until the answer is there.
 */
import { useState } from 'react';
import { ScrollView, Text } from 'react-native';

import { type PageAddress, useOpen, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { fieldsOf } from '@/services/response';

/** A post's title and text, and nothing else. */
export default function PlainPostPage() {
  const { postId } = useQuery<PageAddress>();
  const [post, setPost] = useState<{ title: string; content: string }>();
  useOpen(async () => {
    const from = fieldsOf(await Api.postDetails({ postId }));
    // The title lies one level deeper than the content, under `extend`.
    setPost({ title: from.at('extend').text('title'), content: from.text('content') });
  });
  return (
    <ScrollView>
      <Text style={{ fontSize: 20, fontWeight: '600' }}>{post?.title}</Text>
      <Text style={{ fontSize: 16, lineHeight: 28 }}>{post?.content}</Text>
    </ScrollView>
  );
}
