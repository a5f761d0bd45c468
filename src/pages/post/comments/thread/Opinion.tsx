/*
 * Draws the grey box of a treatment opinion: its labelled lines, then a foot with the time and a
 * button that answers the comment. The presence of `extend` decides whether a comment is an
 * opinion, so the wrappers can place this in every row without asking.
 */
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { boxStyles } from './boxStyles';
import type { CellProps } from './CommentRow';

/** The diagnosis and treatment of a treatment opinion; nothing for any other comment. */
export function Opinion({ comment, actions }: CellProps) {
  const { extend, illnessCaseTagList } = comment;
  if (!extend) return null;
  // A line without text goes together with its label. Tags named 肺隔离症 and 支气管扩张 give
  // "诊断：肺隔离症、支气管扩张"; no tags join to an empty string, which the filter drops.
  const lines = [
    { label: '诊断：', text: illnessCaseTagList.map(({ chinaName }) => chinaName).join('、') },
    { label: '治疗方法：', text: extend.treatment },
    { label: '补充说明：', text: extend.supplemental },
  ].filter(({ text }) => text);

  // The button matters for an opinion without words of its own, where `CommentText` renders
  // nothing that could be tapped.
  return (
    <View style={[boxStyles.box, styles.box]}>
      {lines.map(({ label, text }) => (
        <Text key={label} style={styles.line}>
          <Text color="meta">{label}</Text>
          {text}
        </Text>
      ))}
      <View style={styles.foot}>
        <Text variant="meta" color="meta">
          {comment.createTimeFormatted}
        </Text>
        <Button
          title="评论"
          icon="chat-circle"
          kind="soft"
          size={24}
          onPress={() => actions.reply(comment, comment)}
        />
      </View>
    </View>
  );
}

/**
 * Laid over `boxStyles.box`, whose vertical padding of 6 becomes 9.
 */
const styles = createStyles({
  box: { paddingVertical: 9 },
  line: { fontSize: 14, lineHeight: 22 },
  foot: { marginTop: 4, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
