import { useState } from 'react';
import { View } from 'react-native';

import { msgCountUpdated, type NoticeKind, type NoticeSummary } from '@/models/unreadCounts';
import { appObject } from '@/platform/appObject';
import { useEvent } from '@/platform/events';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Badge } from '@/ui/Badge';
import { Band } from '@/ui/Divider';
import type { IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { type InteractionNoticeKind, SYSTEM_NOTICE_KINDS, type SystemNoticeKind } from '../notices/kinds';
import { IconFace, InboxRow } from './InboxRow';

function readCounts() {
  const { likeAndCollectMsgCount = 0, followMsgCount = 0, commentMsgCount = 0, noticeKinds = {} } = appObject;
  return { likes: likeAndCollectMsgCount, follows: followMsgCount, comments: commentMsgCount, noticeKinds };
}

/** The three counters of interactions, and a row for each kind of system notice that has one. */
export function Notices() {
  const [{ likes, follows, comments, noticeKinds }, setCounts] = useState(readCounts);
  useEvent(msgCountUpdated, () => setCounts(readCounts()));

  function openKind(kind: NoticeKind, type: string, summary: NoticeSummary) {
    const read = { ...noticeKinds, [kind]: { ...summary, count: 0 } };
    setCounts((counts) => ({ ...counts, noticeKinds: read }));
    open('/pages/messages/system/list', { type });
  }

  return (
    <>
      <View style={styles.counters}>
        <Counter label="赞和收藏" icon="hand-heart-duotone" type="likeAndCollect" count={likes} />
        <Counter label="新增关注" icon="user-plus-duotone" type="follow" count={follows} />
        <Counter label="评论和@" icon="chat-text-duotone" type="comment" count={comments} />
      </View>
      <Band />
      {SYSTEM_NOTICE_KINDS.map((kind) => {
        const summary = noticeKinds[kind.key];
        if (!summary?.subject) return null;
        return (
          <NoticeKindRow
            key={kind.key}
            kind={kind}
            msg={summary}
            onPress={() => openKind(kind.key, kind.type, summary)}
          />
        );
      })}
    </>
  );
}

interface NoticeKindRowProps {
  kind: SystemNoticeKind;
  msg: NoticeSummary;
  onPress: () => void;
}

function NoticeKindRow({ kind, msg, onPress }: NoticeKindRowProps) {
  return (
    <InboxRow
      face={<IconFace icon={kind.icon} />}
      title={kind.title}
      preview={msg.subject}
      time={msg.time}
      unread={msg.count}
      onPress={onPress}
    />
  );
}

interface CounterProps {
  label: string;
  icon: IconName;
  type: InteractionNoticeKind;
  count: number;
}

function Counter({ label, icon, type, count }: CounterProps) {
  return (
    <Tap onPress={() => open('/pages/messages/index', { type })} style={styles.counter}>
      <IconFace icon={icon} />
      <Text variant="small">{label}</Text>
      <Badge value={Math.max(0, count)} style={styles.bubble} />
    </Tap>
  );
}

const styles = createStyles({
  counters: { flexDirection: 'row' },
  counter: { flex: 1, alignItems: 'center', gap: 7, paddingTop: 16, paddingBottom: 14 },
  bubble: { position: 'absolute', top: 13, left: '50%', marginLeft: 9 },
});
