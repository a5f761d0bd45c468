import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { useEvent } from '@/platform/events';
import { InvertedList, type InvertedListHandle } from '@/platform/InvertedList';
import { AboveKeyboard } from '@/platform/keyboard';
import { useOpen, usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';

import { ChatBar } from './chat/ChatBar';
import { ChatBubble } from './chat/ChatBubble';
import type { Bubble } from './chat/thread';
import { useChat } from './chat/useChat';
import { usePeer } from './peers';

const COVER_MS = 1000;

const keyOf = ({ message }: Bubble) => message.msgID;

/** The chat with the member whom `userId` names. */
export default function ChatPage() {
  const { userId = '', showName } = useQuery<'/pages/messages/c2c-message'>();
  // A push names the peer by the id alone.
  const peer = usePeer(userId, !showName);
  const { bubbles, newestArrived, loadOlder, send, draft, onFailed } = useChat(userId);
  const [isPanelOpen, setPanelOpen] = useState(false);

  const list = useRef<InvertedListHandle<Bubble>>(null);
  const showNewest = () => list.current?.scrollToOffset({ offset: 0, animated: false });
  useEvent(newestArrived, showNewest);

  return (
    <>
      <NavigationBar title={showName || peer?.showName} wrapStyle={styles.bar} />
      <AboveKeyboard>
        <View style={styles.messages}>
          {/* Older messages are appended out of sight, and the newest stays on the bar when the keyboard comes. */}
          <InvertedList
            ref={list}
            data={bubbles}
            renderItem={({ item }) => <ChatBubble {...item} peerFace={peer?.faceUrl} onFailed={onFailed} />}
            keyExtractor={keyOf}
            contentContainerStyle={styles.content}
            onEndReachedThreshold={0.1}
            onEndReached={loadOlder}
            onScroll={() => setPanelOpen(false)}
          />
        </View>
        <ChatBar
          draft={draft}
          isPanelOpen={isPanelOpen}
          setPanelOpen={setPanelOpen}
          onFocus={showNewest}
          send={send}
        />
        <OpeningCover />
      </AboveKeyboard>
    </>
  );
}

/** Hides the list while its first rows are measured and find their places. */
function OpeningCover() {
  const page = usePage();
  const [isCovering, setCovering] = useState(true);
  useOpen(() => page.later(COVER_MS, () => setCovering(false)));
  return isCovering && <View testID="chat-cover" style={styles.cover} />;
}

const styles = createStyles({
  bar: { borderBottomWidth: space.hair, borderBottomColor: color.barLine },
  messages: { flex: 1, backgroundColor: color.ground },
  // Upside down like the list: the padding lies under the newest message.
  content: { paddingTop: 17 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: color.white },
});
