/*
 * Shows the special points, the summary and the general data at once, and holds the rest of the
 * body back until the reader asks for it. The texts are read from `post` on each render, directly
 * or through caseFacts, so a new copy redraws them. The unfolding and the label are local state
 * and outlive such a copy.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { picturesOf } from '@/models/Media';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Band } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

import { UnfoldRow } from '../detail/UnfoldRow';
import { departmentsOf, editDateOf, findingsOf, labelOf } from './caseFacts';
import { CaseText, Passage } from './Passage';
import { Chips, PatientLine, Summary } from './Summary';

/** A structured case in reading order: what is special, the summary, the body, and what it relates to. */
export function StructuredText({ post }: { post: Post }) {
  // Goes one way: nothing sets it back to false, so a case once unfolded stays open when a new
  // copy of the post arrives.
  const [isUnfolded, setUnfolded] = useState(false);
  return (
    <>
      <Band />
      <Specificity post={post} />
      <Summary post={post} />
      <SectionHeading title="正文" style={styles.heading} />
      <Passage heading="一般资料" text={post.general_introduction}>
        <PatientLine post={post} />
      </Passage>
      {isUnfolded ? (
        <RestOfBody post={post} />
      ) : (
        <View style={styles.unfold}>
          <UnfoldRow title="查看全文" onPress={() => setUnfolded(true)} />
        </View>
      )}
      <Band />
      <View style={styles.related}>
        <Passage heading="相关疾病">
          <Chips titles={post.illnessCaseTagList.map(({ chinaName }) => chinaName)} />
        </Passage>
        <Passage heading="相关科室">
          <Chips titles={departmentsOf(post)} />
        </Passage>
      </View>
    </>
  );
}

function Specificity({ post }: { post: Post }) {
  // A later copy whose introduction has no label leaves the former one standing.
  const [former, setFormer] = useState('');
  // This must be `??`, not `||`: labelOf gives undefined without a semicolon, but '' when the text
  // begins with one. So "；乙" clears a former label, while "没有分号" keeps it.
  const label = labelOf(post) ?? former;
  // Setting state during rendering makes React render this component again at once. The condition
  // ends that: with "罕见病；病程长" the first pass stores "罕见病", and the second finds both equal.
  if (label !== former) setFormer(label);

  return (
    <View style={styles.specificity}>
      <View style={styles.labelled}>
        <Text role="heading" variant="title">
          病例特殊性
        </Text>
        {label !== '' && <Chip chosen title={label} style={styles.label} />}
      </View>
      <CaseText>{post.specificity_introduction}</CaseText>
    </View>
  );
}

/**
 * The pictures stand in three groups, each under the text to which it belongs. Without keywords
 * the last line shrinks to its label "关键字:", because the label is simply the first item of the
 * joined list.
 */
function RestOfBody({ post }: { post: Post }) {
  return (
    <>
      <Passage heading="检查" text={findingsOf(post).examination} pictures={picturesOf(post.medias)} />
      <Passage heading="诊断" text={post.differential_diagnosis} />
      <Passage heading="治疗" text={post.treatment} pictures={post.treatment_attachments} />
      <Passage heading="治疗结果、随访及转归" text={post.treatment_outcome} />
      <Passage heading="讨论与启示" text={post.discussion_inspiration} pictures={post.more_attachments} />
      <View style={styles.notes}>
        <Text variant="meta" color="meta">{`编辑时间：${editDateOf(post)}`}</Text>
        <Text variant="meta" color="meta">
          {['关键字:', ...post.case_keywords].join('  ')}
        </Text>
      </View>
    </>
  );
}

const styles = createStyles({
  specificity: { gap: 4, marginVertical: 13, marginHorizontal: space.gutter },
  labelled: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { height: 20, maxWidth: 106, paddingHorizontal: 8 },
  heading: { marginTop: 14, marginBottom: 10, marginHorizontal: space.gutter },
  unfold: { marginTop: -12 },
  notes: { gap: 4, marginBottom: 16, marginHorizontal: space.gutter },
  related: { marginTop: 16 },
});
