import { View } from 'react-native';

import { space } from '@/base/tokens';
import { CircleTagChip } from '@/components/CircleTagChip';
import { PostItem } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';

import { Headline } from '../detail/Section';
import { useCircleLink } from '../detail/useCircleLink';

/** A post in full with the way to its group; an answer stands under its question. */
export function PostContent({ post }: { post: Post }) {
  const inPerson = useQuery<'/pages/post/index'>().inPerson === 'true';
  const circle = useCircleLink(post.topicType);
  const { question } = post;
  // An answer stands under its question's title; of all other posts only an experience has one.
  const title = question?.title ?? (post.isExperience ? post.title : '');
  const inDetails = { inDetails: true, inPerson, circleTagData: circle };
  const isOfQuestion = post.isAnswer || post.isQuestion;
  const endsInGroup =
    post.dakaInfo.dakaName !== '' && !(isOfQuestion || post.isPhotos || post.isCircleNotice);

  return (
    <>
      {title !== '' && <Headline>{title}</Headline>}
      {question && <PostItem post={question} isShowfoldBut {...inDetails} />}
      {post.isQuestion && circle && <CircleTagChip circleObj={circle} style={styles.upperChip} />}
      {isOfQuestion && (
        <View style={styles.band}>
          <Band />
        </View>
      )}
      <PostItem post={post} showDebunk {...inDetails} />
      {endsInGroup && (
        <CircleTagChip
          circleObj={circle}
          style={[styles.lowerChip, post.topicList.length === 0 && styles.close]}
        />
      )}
    </>
  );
}

const styles = createStyles({
  upperChip: { marginVertical: 10, marginHorizontal: space.gutter },
  band: { marginBottom: 6 },
  // Its room is kept from the start, so that the comments do not jump when the group arrives.
  lowerChip: { height: 26, marginBottom: 16, marginHorizontal: space.gutter },
  close: { marginTop: -2 },
});
