/*
 * Plays a feed of videos one screen at a time. `useVideoFeed` supplies the clips and the current
 * position, and each settled swipe goes back to it through `restAt`, which can make it load or
 * repeat clips. The page itself remembers just whose comments are open.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { useQuery } from '@/platform/navigation';
import { PagingList } from '@/platform/PagingList';
import { createStyles } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';

import { CommentPannel } from './comments/CommentPannel';
import { useVideoFeed } from './videoFeed/useVideoFeed';
import { VideoFeedItem } from './videoFeed/VideoFeedItem';

export default function VideoFeedPage() {
  const { clips, position, restAt } = useVideoFeed(useQuery<'/pages/post/video-feed'>().postId ?? '');
  const [commentedId, setCommentedId] = useState<string>();
  // The id is kept and the post looked up on each render, so the panel gets the new copy when the
  // feed replaces a changed post. A video that comes twice has one id, and the first match will
  // do.
  const commented = clips.find(({ post }) => post.id === commentedId)?.post;
  useLightStatusBar();

  return (
    <View style={styles.page}>
      <NavigationBar barStyle="transparent" bgColor={color.black} />
      <PagingList
        data={clips}
        index={position}
        onIndexChange={restAt}
        renderRow={(clip, isCurrent) => (
          <VideoFeedItem clip={clip} hasPlayer={isCurrent} onComments={setCommentedId} />
        )}
      />
      {commented && <CommentPannel post={commented} onClosePannel={() => setCommentedId(undefined)} />}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.black },
});
