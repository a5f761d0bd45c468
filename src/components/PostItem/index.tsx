import { View } from 'react-native';

import type { Post } from '@/models/Post';

import { onClickPost } from './actions';
import { PostAudio } from './audio/PostAudio';
import { CardFrame } from './CardFrame';
import { PostHeader } from './header/PostHeader';
import type { CardOptions } from './options';
import { PostBody } from './PostBody';
import { PostChips } from './PostChips';
import { ActionBar, QuestionCounts } from './PostFooter';
import { PostMedia } from './PostMedia';
import { SourcePostCard } from './SourcePostCard';
import { TestQuestionBox } from './TestQuestionBox';
import { WholeText } from './WholeText';

export { postItemType } from './postItemType';

const HEADER_GAP = { height: 15 };

/**
 * A post of any kind, in a list or at the head of its page. It draws what it is given and announces what the
 * member changes: whoever holds the post hears that with `usePostEvents`.
 */
export function PostItem(props: CardOptions & { post: Post }) {
  const { post, inDetails = false, inQuestion, inUserQuestion, borderTop = true } = props;
  const openPage = () => onClickPost(post, props);
  if (post.isSource && !inDetails) return <SourcePostCard {...props} onClickPost={openPage} />;

  const hasCounts = post.isQuestion && !inDetails;
  const hasBar = inUserQuestion || !(inDetails || inQuestion || post.isQuestion);
  return (
    <CardFrame
      onPress={inDetails ? undefined : openPage}
      hairline={borderTop && !inDetails}
      padded={!hasCounts && !hasBar}
    >
      {props.hideUserHeader ? <View style={HEADER_GAP} /> : <PostHeader {...props} />}
      {inDetails ? (
        <WholeText post={post} folds={props.isShowfoldBut} />
      ) : (
        <PostBody post={post} inUserQuestion={inUserQuestion} />
      )}
      {post.testItem && <TestQuestionBox quiz={post.testItem} inDetails={inDetails} />}
      {post.medias.length > 0 && (
        <PostMedia post={post} inDetails={inDetails} showsVideo={inDetails || !!inUserQuestion} />
      )}
      {!inDetails && post.testItem2 && <TestQuestionBox quiz={post.testItem2} />}
      <PostChips post={post} options={props} />
      {hasCounts && <QuestionCounts question={post} />}
      {hasBar && <ActionBar post={post} onComment={openPage} />}
      {post.audio.id !== '' && <PostAudio key={post.audio.url} address={post.audio.url} />}
    </CardFrame>
  );
}
