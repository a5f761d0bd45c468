import { View } from 'react-native';

import { WholeText } from '@/components/PostItem/WholeText';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';

import { Headline } from '../detail/Section';

/** The words with which a post's page begins, each where it will stay: to be read while the rest is drawn. */
export function FirstWords({ post }: { post: Post }) {
  // A question's text stands under its group's chip, of which it is not yet known whether it comes.
  if (post.isQuestion) return null;
  const { question } = post;
  return (
    <View>
      <PostTitle post={post} />
      <View style={styles.authorRow} />
      <WholeText post={question ?? post} folds={question !== undefined} />
    </View>
  );
}

/** An answer stands under its question's title; of all other posts only an experience has one. */
export function PostTitle({ post }: { post: Post }) {
  const title = post.question?.title ?? (post.isExperience ? post.title : '');
  return title !== '' && <Headline>{title}</Headline>;
}

const styles = createStyles({
  authorRow: { height: 42 },
});
