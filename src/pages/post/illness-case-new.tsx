import { createStyles } from '@/platform/size';
import { togglePostCollect, togglePostLike } from '@/utils/posts/postActions';

import { CaseAuthor } from './case/CaseAuthor';
import { CaseFrame, type ShownCase } from './case/CaseFrame';
import { DiscussionHeader } from './case/DiscussionHeader';
import { OtherCases } from './case/OtherCases';
import { StructuredText } from './case/StructuredText';
import { useCaseAuthor } from './case/useCaseAuthor';
import { IllnessCaseComment } from './comments/IllnessCaseComment';
import { Admirers } from './detail/Admirers';
import { CollectTool, DetailBar, LikeTool, Tool } from './detail/DetailBar';
import { Headline } from './detail/Section';

/** A case written with the structured form. */
export default function IllnessCaseNewPage() {
  return <CaseFrame Form={StructuredCase} />;
}

function StructuredCase(shown: ShownCase) {
  const { post, profile, admirers, sort, bus, joinDiscussion, reward } = shown;
  const { profession, otherCases } = useCaseAuthor(post);
  const professionLine = profile?.hasProfession ? profession?.professionLine.join('·') : undefined;

  return (
    <>
      <IllnessCaseComment
        pid={post.id}
        sort={sort}
        eventCenter={bus}
        userId={post.userId}
        profession={profession}
        header={
          <>
            <Headline style={styles.title}>{post.title}</Headline>
            <CaseAuthor shown={shown} caption={professionLine} adminSheet="newCase" />
            <StructuredText post={post} />
            <OtherCases cases={otherCases} />
            <Admirers admirers={admirers} />
            <DiscussionHeader shown={shown} />
          </>
        }
      />
      <DetailBar prompt="参与讨论" pencil onWrite={joinDiscussion} onReward={reward}>
        <Tool icon="chat-circle" label="讨论" onPress={joinDiscussion} />
        <CollectTool
          isOn={post.isCollect}
          count={post.collectCount}
          onPress={() => togglePostCollect(post)}
        />
        <LikeTool isOn={post.isLike} count={post.likeCount} onPress={() => togglePostLike(post)} />
      </DetailBar>
    </>
  );
}

const styles = createStyles({
  title: { fontSize: 17, lineHeight: 25 },
});
