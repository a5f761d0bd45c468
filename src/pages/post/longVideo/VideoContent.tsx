import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { AuthorRow } from '@/components/AuthorRow';
import { CircleCard } from '@/components/CircleCard';
import { BAR_HEIGHT } from '@/components/NavigationBar';
import { FollowButton } from '@/components/PostItem/header/FollowButton';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { VideoPlayer } from '@/platform/video';
import { Chip } from '@/ui/Chip';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';
import { toggleAuthorFollow } from '@/utils/posts/postActions';

import { Admirers } from '../detail/Admirers';
import { Headline } from '../detail/Section';
import { useAdmirers } from '../detail/useAdmirers';
import { useCircleLink } from '../detail/useCircleLink';
import { MoreVideos } from './MoreVideos';

/** All that stands above the comments. */
export function VideoContent({ post, tools }: { post: Post; tools: ReactNode }) {
  const circle = useCircleLink(post.topicType, 'members');
  const admirers = useAdmirers(post);

  return (
    <>
      <Player post={post} />
      <Headline>{post.title || post.content}</Headline>
      <View style={styles.plays}>
        <Icon name="play-fill" size={11} color="meta" />
        <Text variant="meta" color="meta">{`${post.viewCount}次播放`}</Text>
      </View>
      {post.topicList.length > 0 && (
        <View style={styles.chips}>
          {post.topicList.map(({ id, title }) => (
            <Chip
              key={id}
              title={title}
              icon="hash"
              onPress={() => open('/pages/topic/detail', { topicId: id })}
            />
          ))}
        </View>
      )}
      {post.tags.length > 0 && (
        <View style={styles.chips}>
          {post.tags.map(({ name }, place) => (
            <Chip key={place} title={name} />
          ))}
        </View>
      )}
      {tools}
      {!post.isAudio && (
        <View style={styles.author}>
          <AuthorRow author={post.user}>
            <FollowButton isFollow={post.user.isFollow} onPress={() => toggleAuthorFollow(post)} />
          </AuthorRow>
        </View>
      )}
      {post.dakaInfo.dakaName !== '' && <CircleCard circleObj={circle} showsFewFaces style={styles.circle} />}
      <MoreVideos post={post} />
      <Admirers admirers={admirers} heading="赞赏" folds={false} />
    </>
  );
}

/** Without a video, the room that keeps the title clear of the floating bar. */
function Player({ post: { isAudio, medias } }: { post: Post }) {
  const [video] = medias;
  if (isAudio || !video) return <View style={styles.underBar} />;
  const aspectRatio = video.width > 0 && video.height > 0 ? video.width / video.height : 16 / 9;
  return <VideoPlayer uri={video.url} poster={video.thumbUrl} controls style={{ aspectRatio }} />;
}

const styles = createStyles({
  underBar: { height: BAR_HEIGHT, backgroundColor: color.black },
  plays: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 4, marginHorizontal: space.gutter },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10, marginHorizontal: space.gutter },
  author: { paddingBottom: 14, borderTopWidth: space.hair, borderTopColor: color.line },
  circle: { marginBottom: 16, marginHorizontal: space.gutter },
});
