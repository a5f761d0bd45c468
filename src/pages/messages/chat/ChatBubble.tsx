import { StyleSheet, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import { User } from '@/models/User';
import { confirm } from '@/platform/dialogs';
import { createStyles, px } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { elemType, type ImMessage, sendStatus } from '@/utils/IMService/ImMessage';
import { openMember } from '@/utils/links/openMember';

import type { Bubble } from './thread';

const FACE = 40;
const TIP = 8;

interface ChatBubbleProps extends Bubble {
  /** Where the chat service has no face of the peer. */
  peerFace: string | undefined;
  /** What the member can do about a message that has failed. */
  onFailed: Record<'takeBack' | 'resendPicture' | 'remove', (message: ImMessage) => void>;
}

const unsentWords: Record<number, string> = {
  [sendStatus.sending]: '发送中',
  [sendStatus.failed]: '发送失败',
};

export function ChatBubble({ message, showsTime, peerFace, onFailed }: ChatBubbleProps) {
  const { isSelf, faceURL, status } = message;
  const isText = message.elemType === elemType.text;
  const isPicture = message.elemType === elemType.image;
  const hasFailed = status === sendStatus.failed;
  const ground = isSelf ? styles.own : styles.peers;
  const openWriter = () => openMember(isSelf ? (User.currentUser?.id ?? '') : message.userID);

  async function removePicture() {
    const agrees = await confirm({ title: '提示', content: '确定要删除该图片吗？', destructive: true });
    if (agrees) onFailed.remove(message);
  }

  return (
    <View testID="bubble" style={styles.bubble}>
      {showsTime && (
        <Text variant="micro" color="meta" style={styles.time}>
          {message.renderTime(true)}
        </Text>
      )}
      <View style={[styles.row, isSelf && styles.fromRight]}>
        <Tap label={isSelf ? '我的主页' : '对方的主页'} onPress={openWriter}>
          <Avatar src={faceURL || (isSelf ? undefined : peerFace)} size={FACE} />
        </Tap>
        {isPicture ? (
          <ChatPicture message={message} />
        ) : (
          <View>
            <View style={[styles.tip, ground, isSelf ? styles.tipRight : styles.tipLeft]} />
            {isText && (
              <View style={[styles.words, ground]}>
                <Text style={styles.text}>{message.textElem.text}</Text>
              </View>
            )}
          </View>
        )}
        {isText && status === sendStatus.sending && (
          <Text variant="micro" color="meta" style={styles.sending}>
            {unsentWords[status]}
          </Text>
        )}
      </View>
      {hasFailed && isText && (
        <View style={styles.failed}>
          <Text variant="meta" color="redText">
            {unsentWords[status]}
          </Text>
          <TextButton title="重新编辑" onPress={() => onFailed.takeBack(message)} />
        </View>
      )}
      {hasFailed && isPicture && (
        <View style={[styles.failed, styles.apart]}>
          <TextButton title="重新发送" onPress={() => onFailed.resendPicture(message)} />
          <TextButton title="删除" onPress={removePicture} />
        </View>
      )}
    </View>
  );
}

function TextButton({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Tap hitSlop={px(13)} onPress={onPress}>
      <Text variant="meta" color="actText">
        {title}
      </Text>
    </Tap>
  );
}

function ChatPicture({ message: { status, imageElem } }: { message: ImMessage }) {
  const words = unsentWords[status];
  if (!words && status !== sendStatus.sent) return null;
  const [small, large] = words
    ? [imageElem.path, imageElem.path]
    : [imageElem.thumbImage?.url, imageElem.largeImage?.url];

  return (
    <Tap label="图片" onPress={() => large && ImagePreview.show({ images: [large], index: 0 })}>
      <Picture src={small} style={styles.picture} />
      {!!words && (
        <View style={styles.cover}>
          <Text variant="small" color="white">
            {words}
          </Text>
        </View>
      )}
    </Tap>
  );
}

const styles = createStyles({
  bubble: { paddingTop: 14, paddingHorizontal: space.gutter },
  time: { marginBottom: 13, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  fromRight: { flexDirection: 'row-reverse' },
  own: { backgroundColor: color.ownBubble },
  peers: { backgroundColor: color.white },
  tip: {
    position: 'absolute',
    top: (FACE - TIP) / 2,
    width: TIP,
    height: TIP,
    transform: [{ rotate: '45deg' }],
  },
  tipLeft: { left: -TIP / 2 + 0.5 },
  tipRight: { right: -TIP / 2 + 0.5 },
  words: { maxWidth: 240, paddingVertical: 8, paddingHorizontal: 12, borderRadius: radius.box },
  text: { fontSize: 16 },
  // Beside the bubble, so that nothing moves once the message has been sent.
  sending: { alignSelf: 'flex-end', marginBottom: 2, marginRight: -6 },
  failed: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10, marginTop: 6, marginRight: FACE + 12 },
  apart: { gap: 26 },
  picture: { width: 100, height: 100, borderRadius: radius.image },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
    backgroundColor: color.shade,
  },
});
