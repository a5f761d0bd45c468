import { View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { AuthorRow } from '@/components/AuthorRow';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { CardFrame } from '@/components/PostItem/CardFrame';
import { greyBox } from '@/components/PostItem/greyBox';
import { ActionBar } from '@/components/PostItem/PostFooter';
import { Comment, commentDeleted } from '@/models/Comment';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { useEvent } from '@/platform/events';
import { host } from '@/platform/host';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { rowsAs } from '@/services/response';
import { Chip } from '@/ui/Chip';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';
import { casePageOf } from '@/utils/posts/openPost';
import { postShareOptions } from '@/utils/posts/postShareOptions';

import { bareList, NothingYet } from './PersonalPosts';
import { writtenAs } from './sources';

/** What a member said about a case. `post` is the case, unless it is gone. */
interface Discussion {
  id: string;
  opinion: Comment;
  post: Post | undefined;
}

const { requestMethod } = writtenAs('discussions');

function readDiscussion(json: unknown): Discussion {
  const opinion = Comment.parseJson(json);
  return { id: opinion.id, opinion, post: fields(json).maybe('post', Post.parseJson) };
}

function shareWithoutPicture(post: Post) {
  const { title, path } = postShareOptions(post);
  host.wechatShareMiniApp({ title, path });
}

/** The cases in whose discussion a member has taken part. */
export function Discussions({ userId }: { userId: string }) {
  const discussions = usePagedListLoader({
    requestMethod,
    requestData: { userId },
    handleData: rowsAs(readDiscussion),
    endless: true,
  });
  usePostEvents(Post, {
    changed: (post) =>
      discussions.setData((all) => all.map((one) => (one.post?.id === post.id ? { ...one, post } : one))),
    deleted: ({ id }) => discussions.setData((all) => all.filter(({ post }) => post?.id !== id)),
  });
  useEvent(commentDeleted, ({ comment }) =>
    discussions.setData((all) => all.filter(({ id }) => id !== comment.id)),
  );

  return (
    <PagedList
      {...bareList}
      loader={discussions}
      renderItem={(discussion) => <DiscussionCard {...discussion} />}
      empty={<NothingYet />}
    />
  );
}

function DiscussionCard({ opinion: { user, illnessCaseTagList, extend }, post }: Discussion) {
  function openCase() {
    if (post?.id) open(casePageOf(post), { id: post.id });
  }

  const contribution = {
    '诊断：': illnessCaseTagList.map(({ chinaName }) => chinaName).join('、'),
    '治疗方法：': extend?.treatment,
    '补充说明：': extend?.supplemental,
  };

  return (
    <CardFrame onPress={openCase} hairline padded={!post}>
      <AuthorRow author={user} caption="参与了讨论" onOpenAuthor={() => openMember(user.id)} />
      <View style={styles.contribution}>
        {Object.entries(contribution).map(([label, words]) => (
          <Text key={label}>
            <Text color="meta">{label}</Text>
            {words}
          </Text>
        ))}
      </View>
      {post && (
        <>
          <View style={styles.case}>
            <View style={styles.picture}>
              <Icon name="clipboard-text-duotone" size={26} />
            </View>
            <View style={styles.words}>
              <Text variant="name" weight="600" numberOfLines={1}>
                {post.title}
              </Text>
              <Text variant="meta" color="meta" numberOfLines={1}>
                {post.contentShort}
              </Text>
            </View>
            <Chip chosen title="去讨论" />
          </View>
          <ActionBar post={post} onComment={openCase} onShare={shareWithoutPicture} />
        </>
      )}
    </CardFrame>
  );
}

const styles = createStyles({
  contribution: { marginTop: 9, marginHorizontal: space.gutter },
  case: { ...greyBox, flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
    backgroundColor: color.white,
  },
  words: { flex: 1, minWidth: 0, gap: 3 },
});
