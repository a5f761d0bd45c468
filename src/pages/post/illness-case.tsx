import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { CircleTagChip } from '@/components/CircleTagChip';
import { picturesOf } from '@/models/Media';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Text } from '@/ui/Text';
import { togglePostCollect, togglePostLike } from '@/utils/posts/postActions';

import { CaseAuthor } from './case/CaseAuthor';
import { departmentsOf, findingsOf } from './case/caseFacts';
import { CaseFrame, type ShownCase } from './case/CaseFrame';
import { DiscussionHeader } from './case/DiscussionHeader';
import { Passage } from './case/Passage';
import { DiscussWrapper } from './comments/DiscussWrapper';
import { Admirers } from './detail/Admirers';
import { CollectTool, DetailBar, LikeTool } from './detail/DetailBar';
import { Headline } from './detail/Section';
import { useCircleLink } from './detail/useCircleLink';

/** A case written with the first, flat form. */
export default function IllnessCasePage() {
  return <CaseFrame Form={FlatCase} />;
}

function FlatCase(shown: ShownCase) {
  const { post, admirers, sort, bus, joinDiscussion, reward } = shown;
  return (
    <>
      <DiscussWrapper
        pid={post.id}
        sort={sort}
        eventCenter={bus}
        header={
          <>
            <Headline>{post.title}</Headline>
            <CaseAuthor shown={shown} caption={`${post.createTimeFormatted} 发布了病例`} adminSheet="case" />
            <Patient post={post} />
            <Findings post={post} />
            <Links post={post} />
            <Admirers admirers={admirers} />
            <DiscussionHeader shown={shown} />
          </>
        }
      />
      <DetailBar prompt="参与评论" pencil onWrite={joinDiscussion} onReward={reward}>
        <LikeTool isOn={post.isLike} count={post.likeCount} onPress={() => togglePostLike(post)} />
        <CollectTool
          isOn={post.isCollect}
          count={post.collectCount}
          onPress={() => togglePostCollect(post)}
        />
      </DetailBar>
    </>
  );
}

function Patient({ post }: { post: Post }) {
  const { genderText, sickAge, see_doctor_time } = findingsOf(post);
  return (
    <View style={styles.patient}>
      <Fact label="科室：" value={departmentsOf(post)[0]} />
      <Fact label="就诊时间：" value={see_doctor_time} />
      <Fact label="患者性别：" value={genderText} />
      <Fact label="患者年龄：" value={sickAge} />
    </View>
  );
}

function Fact({ label, value }: { label: string; value: string | undefined }) {
  return (
    <Text variant="small" weight="500" style={styles.fact}>
      <Text color="meta" weight="400">
        {label}
      </Text>
      {value}
    </Text>
  );
}

function Findings({ post }: { post: Post }) {
  const findings = findingsOf(post);
  return (
    <>
      <Passage heading="主诉：" text={findings.chief_complaint} />
      <Passage heading="现病史：" text={findings.history_present_illness} />
      <Passage heading="既往病史：" text={findings.past_medical_history} />
      <Passage heading="检查：" text={findings.examination} />
      <Passage heading="初步诊断：" text={findings.diagnosis} />
      <Passage heading="治疗方法/用药：" text={findings.treatment_and_medication} />
      {post.medias.length > 0 && <Passage heading="附件：" pictures={picturesOf(post.medias)} />}
    </>
  );
}

/** The ways on to the case's topic and its group. */
function Links({ post }: { post: Post }) {
  const circle = useCircleLink(post);
  const [topic] = post.topicList;
  if (!topic && !circle?.title) return null;
  return (
    <View style={styles.links}>
      {topic && (
        <Chip
          title={`#${topic.title}`}
          icon="clipboard-text"
          end="arrow"
          onPress={() => open('/pages/topic/case-index', { id: topic.id })}
        />
      )}
      {!!circle?.title && <CircleTagChip circleObj={circle} style={styles.group} />}
    </View>
  );
}

const styles = createStyles({
  patient: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 6,
    marginBottom: 16,
    marginHorizontal: space.gutter,
    paddingVertical: 12,
    paddingLeft: 14,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  fact: { width: '50%', paddingRight: 8 },
  links: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 16, marginHorizontal: space.gutter },
  group: { maxWidth: '100%' },
});
