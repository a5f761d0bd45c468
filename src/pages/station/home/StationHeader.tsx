/*
 * Draws the top of the station home from the circle's config: navigation, title, member count and
 * the guide entries. The ranking is loaded here but not shown; its arrival is what lets the member
 * count appear.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { CircleNavHeader } from '../../circle/header/CircleNavHeader';
import { GuideRow } from '../../circle/header/GuideRow';
import { HeaderGround, MemberCount } from '../../circle/header/headerParts';
import { type Circle, shareStation } from '../../circle/home/useCircle';
import { useQrPoster } from '../../circle/home/useQrPoster';
import { useTopThree } from './useTopThree';

/** The station home above its tabs. Its bar scrolls away with the rest. */
export function StationHeader({ circle }: { circle: Circle }) {
  const { topicType, config, members } = circle;
  // `undefined` until the response is in. An empty ranking is still truthy, so a station without
  // leaders shows its member count too.
  const topThree = useTopThree(topicType);
  // A pair: the function starts the poster from the QR button, and the element must stay rendered
  // below for the poster to be seen.
  const [showPoster, poster] = useQrPoster(circle);

  return (
    <HeaderGround picture={config.bg.url}>
      <CircleNavHeader onQrcode={showPoster} onShare={() => shareStation(circle)} />
      <View style={styles.about}>
        <Text role="heading" variant="page" numberOfLines={2}>
          {config.title}
        </Text>
        {topThree && <MemberCount members={members} />}
      </View>
      <GuideRow entries={config.items} onPress={({ page }) => openServerPage(page)} />
      {poster}
    </HeaderGround>
  );
}

const styles = createStyles({
  about: { gap: 10, marginTop: 10, marginHorizontal: space.gutter },
});
