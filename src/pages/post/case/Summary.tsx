/*
 * Draws the boxed summary from two sources, the post's own fields and its findings. The patient
 * line and the row of chips are exported too, because StructuredText repeats them in the body.
 * Nothing here holds state.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

import { findingsOf } from './caseFacts';

/** The whole course of a structured case in one box. */
export function Summary({ post }: { post: Post }) {
  const findings = findingsOf(post);
  // The keys double as the labels on screen, and Object.entries keeps the order in which they are
  // written, so moving a line here moves the row. A row without text still shows its label.
  const items = {
    症状特征: post.symptom_char,
    诊断方法: findings.diagnosis,
    治疗方法: findings.treatment_and_medication,
    治疗周期: post.treatment_cycles,
    临床转归: post.patient_outcome,
  };
  return (
    <View style={styles.box}>
      <SectionHeading title="病史摘要" style={styles.heading} />
      <PatientLine post={post} />
      <Text color="ink2" numberOfLines={1} style={styles.text}>
        {post.general_introduction}
      </Text>
      {Object.entries(items).map(([label, text]) => (
        <View key={label} style={styles.item}>
          <Text role="heading" variant="small" weight="600">
            {label}
          </Text>
          <Text color="ink2" selectable style={styles.text}>
            {text}
          </Text>
        </View>
      ))}
      <Chips titles={post.patient_outcome_status} chosen />
    </View>
  );
}

/**
 * A template string would print a missing value as "undefined", so the empty case behind
 * findingsOf has to supply printable defaults.
 */
export function PatientLine({ post }: { post: Post }) {
  const { genderText, sickAge, see_doctor_time } = findingsOf(post);
  return (
    <Text variant="meta" color="meta">
      {`患者：${genderText} ${sickAge}  入院时间：${see_doctor_time}`}
    </Text>
  );
}

/**
 * An empty list draws nothing, not even the top margin. The place serves as the key because two
 * equal titles would clash.
 */
export function Chips({ titles, chosen }: { titles: readonly string[]; chosen?: boolean }) {
  if (titles.length === 0) return null;
  return (
    <View style={styles.chips}>
      {titles.map((title, place) => (
        <Chip key={place} title={title} chosen={chosen} />
      ))}
    </View>
  );
}

const styles = createStyles({
  box: {
    marginHorizontal: space.gutter,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.box,
  },
  heading: { marginBottom: 6 },
  item: { marginTop: 8 },
  text: { marginTop: 1, fontSize: 14, lineHeight: 21 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 },
});
