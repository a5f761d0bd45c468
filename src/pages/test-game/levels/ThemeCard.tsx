/*
 * Shows one quiz theme as a picture that leads to its levels, with an extra in the lower left
 * corner: an activity's picture or the theme's top scorer. readTheme turns the server's record
 * into the theme the card takes, and settles there whether a top scorer exists. The card then has
 * only to test for the values.
 */
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { User } from '@/models/User';
import { PlatformImage } from '@/platform/Image';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * Derived from the reader, so a field added there reaches the card's props without a second
 * declaration.
 */
export type Theme = ReturnType<typeof readTheme>;

export function readTheme(json: unknown) {
  const from = fields(json);
  // A user counts as top scorer only if a profile is present; otherwise the value is undefined,
  // and the card shows no empty face or name. The activity's picture comes from the key "url", the
  // theme's own from "image".
  return {
    type: from.text('type'),
    topicType: from.text('topicType'),
    image: from.text('image'),
    activityImage: from.text('url'),
    topScorer: from.at('user').at('profile').isMissing ? undefined : User.parseJson(from.raw('user')),
    topScore: from.text('integral'),
  };
}

/**
 * The position counts from zero and serves the label alone: the first card is called "主题1".
 */
export function ThemeCard({ theme, position }: { theme: Theme; position: number }) {
  const { type: themeType, topicType, image, activityImage, topScorer, topScore } = theme;
  // The corner has room for one thing, and an activity goes before the top scorer. With neither,
  // the picture stands alone.
  return (
    <Tap
      label={`主题${position + 1}`}
      onPress={() => open('/pages/test-game/index', { themeType, topicType })}
    >
      <Picture src={image} fit="contain" style={styles.card} />
      {activityImage ? (
        <View style={styles.corner}>
          <PlatformImage src={activityImage} fit="contain" style={styles.activity} />
          <Tag title="活动" tone="red" style={styles.badge} />
        </View>
      ) : (
        topScorer && (
          <View style={[styles.corner, styles.chip]}>
            <Avatar src={topScorer.avatarUrl} size={22} />
            <Text variant="meta" numberOfLines={1} style={styles.name}>
              {topScorer.nickName}
            </Text>
            <View style={styles.divider} />
            <Icon name="lightning-fill" size={12} color="star" />
            <Text variant="meta" weight="600" color="goldText">
              {topScore}
            </Text>
          </View>
        )
      )}
    </Tap>
  );
}

/**
 * The chip is at most 200 wide and only the name may shrink, so a long nickname is cut while the
 * score stays whole. The badge's negative offsets let it hang over the activity picture's corner.
 */
const styles = createStyles({
  card: { width: 346, height: 138, borderRadius: radius.card },
  corner: { position: 'absolute', left: 20, bottom: 18 },
  chip: {
    maxWidth: 200,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    padding: 4,
    paddingRight: 12,
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
  name: { flexShrink: 1 },
  divider: { width: space.hair, height: 12, backgroundColor: color.border },
  activity: { width: 180, height: 36 },
  badge: { position: 'absolute', left: -4, bottom: -6 },
});
