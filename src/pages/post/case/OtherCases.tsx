/*
 * Draws the cases handed in as a row of cards, or a line of text when there are none. Each card
 * opens the page that casePageOf picks for its post, so flat and structured cases can share the
 * row. The list is drawn as it comes; useCaseAuthor has already left out the case on show.
 */
import { ScrollView, View } from 'react-native';

import { jpegAddress } from '@/base/imageAddress';
import { color, radius, space } from '@/base/tokens';
import { picturesOf } from '@/models/Media';
import type { Post } from '@/models/Post';
import { withoutLineBreaks } from '@/models/summary';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { casePageOf } from '@/utils/posts/openPost';

import { Section } from '../detail/Section';
import { findingsOf } from './caseFacts';

/** What else the author has published, in a row that scrolls sideways. */
export function OtherCases({ cases }: { cases: readonly Post[] }) {
  return (
    <Section heading="作者发布的">
      {cases.length === 0 ? (
        <Text variant="small" color="meta" style={styles.none}>
          该作者暂无其他病例～
        </Text>
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
          {cases.map((post) => (
            <CaseCard key={post.id} post={post} />
          ))}
        </ScrollView>
      )}
    </Section>
  );
}

/**
 * The second line prefers the introduction and falls back to the chief complaint when that is
 * empty. A post without case data still passes, since findingsOf gives it an empty case to read
 * from.
 */
function CaseCard({ post }: { post: Post }) {
  // Taking the first of an empty list gives undefined, and the card then consists of words only.
  const [picture] = picturesOf(post.medias);
  return (
    <Tap role="link" onPress={() => open(casePageOf(post), { id: post.id })} style={styles.card}>
      {picture && <Picture src={jpegAddress(picture.url)} fallback={picture.url} style={styles.picture} />}
      <View style={styles.words}>
        <Text variant="small" weight="500" numberOfLines={2}>
          {withoutLineBreaks(post.title)}
        </Text>
        <Text variant="micro" color="meta" numberOfLines={2}>
          {post.specificity_introduction || findingsOf(post).chief_complaint}
        </Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  none: { marginTop: 10, marginBottom: 16, marginHorizontal: space.gutter },
  cards: { gap: 10, paddingTop: 10, paddingBottom: 16, paddingHorizontal: space.gutter },
  card: {
    width: 236,
    minHeight: 76,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 8,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  picture: { width: 60, height: 60, borderRadius: radius.image },
  words: { flex: 1, minWidth: 0, gap: 3 },
});
