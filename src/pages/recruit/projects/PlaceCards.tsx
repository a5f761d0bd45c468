/*
 * Renders trial places as a column of bordered cards with an optional logo, the name, and a line
 * with province and city. It loads nothing itself, and an empty array leaves an empty container.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { TrialPlace } from '@/models/RecruitProject';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

export function PlaceCards({ places }: { places: readonly TrialPlace[] }) {
  // The `!!` turns an empty `logoUrl` into `false`, because React Native does not take a bare
  // string inside a `View`. The index serves as key, as the cards hold no state that could end up
  // with another place.
  return (
    <View style={styles.cards}>
      {places.map(({ name, province, city, logoUrl }, index) => (
        <View key={index} testID="trial-place" style={styles.card}>
          {!!logoUrl && <Picture src={logoUrl} style={styles.logo} />}
          <View style={styles.words}>
            <Text variant="bar" numberOfLines={1}>
              {name}
            </Text>
            <Text variant="small" color="meta" numberOfLines={1}>{`${province}  ${city}`}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Without a logo the words take the whole width; a longer name is cut after one line.
 */
const styles = createStyles({
  cards: { gap: 10 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.box,
  },
  logo: { width: 53, height: 53, borderRadius: radius.image },
  words: { flex: 1, minWidth: 0, gap: 5 },
});
