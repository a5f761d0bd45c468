/*
 * Draws one question as a card: a heading with a link, the question's title, and a foot with a
 * count and the buttons. It keeps no state, so each tap goes straight out through a callback. The
 * heading's link and the title share `moreQuestion`, while the foot's last button calls `answer`.
 * The button "忽略" goes through `passOver`, which guards against a double tap before it hands over
 * to `next`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { settings } from '@/base/settings';
import { color, radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { PlatformImage } from '@/platform/Image';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface InviteAnswerProps {
  /** The question. */
  item: Post;
  title?: string;
  /** For the link beside the heading, and for the question's title. */
  moreQuestion?: () => void;
  /** Stands in place of the link's own words. */
  moreComponent?: ReactNode;
  showMoreArrow?: boolean;
  /** Stands in place of the count of answers. */
  tipsTitle?: string;
  /** Without it there is no "忽略". */
  next?: () => void;
  /**
   * The button is drawn without it too, and then has no handler.
   */
  answer?: () => void;
  answerTitle?: string;
  /** Closes the gap to what stands above. */
  hideMargin?: boolean;
}

/** Invites the member to answer one question. */
export function InviteAnswer(props: InviteAnswerProps) {
  // These defaults replace `undefined` alone: an empty `title` stays empty.
  const { item, title = '回答问题', moreQuestion, moreComponent, showMoreArrow = false } = props;
  // `tipsTitle` has no default because an empty one also gives way to the count: with 12 answers,
  // '' shows "12回答".
  const { tipsTitle, next, answer, answerTitle = '我来答', hideMargin } = props;

  // The guard is set before `next` runs, since the callback may put another question under the
  // finger at once.
  function passOver() {
    // The next question may take over this card.
    ignoreSecondTap();
    next?.();
  }

  // The picture comes first among the card's children, so the heading, title and foot are drawn
  // over it.
  return (
    <View style={[styles.around, hideMargin && styles.raised]}>
      <View style={styles.card}>
        {settings.inviteCardPicture !== '' && (
          <PlatformImage src={settings.inviteCardPicture} fit="fill" style={StyleSheet.absoluteFill} />
        )}
        <SectionHeading small title={title} onMore={moreQuestion}>
          {moreComponent ?? <MoreLink words="更多问题" arrow={showMoreArrow} />}
        </SectionHeading>
        <Tap onPress={() => moreQuestion?.()} style={styles.question}>
          <Text numberOfLines={1}>{item.title}</Text>
        </Tap>
        <View style={styles.foot}>
          <Text variant="meta" color="meta" numberOfLines={1} style={styles.count}>
            {tipsTitle || `${item.answerCount}回答`}
          </Text>
          {next && (
            <Button
              title="忽略"
              kind="quiet"
              size={24}
              onPress={passOver}
              style={[styles.button, styles.grey]}
            />
          )}
          <Button title={answerTitle} kind="soft" size={24} onPress={answer} style={styles.button} />
        </View>
      </View>
    </View>
  );
}

/**
 * `raised` takes back exactly the 12 of padding that `around` puts on top. In the foot, `count`
 * takes the free width and may shrink to nothing, so a long text is cut and the buttons keep their
 * room.
 */
const styles = createStyles({
  around: { paddingTop: 12, paddingHorizontal: space.gutter },
  raised: { marginTop: -12 },
  card: {
    padding: 12,
    overflow: 'hidden',
    borderWidth: space.hair,
    borderColor: color.barLine,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  question: { paddingVertical: 8 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  count: { flex: 1, minWidth: 0 },
  button: { minWidth: 59 },
  grey: { borderWidth: 0, backgroundColor: color.off },
});
