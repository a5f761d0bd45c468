import { View } from 'react-native';

import { USING_GATE } from '@/components/CardGuide/gates';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { SwiperImage } from '@/components/SwiperImage';
import type { GridEntry } from '@/models/GridEntry';
import { asAddress, open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { homeCreateFinished } from '@/utils/posts/published';

import { HomeTab } from '../homeFeeds/homeTabs';
import { CircleList } from './CircleList';
import { InviteAnswersList } from './InviteAnswersList';
import { Room } from './Room';
import { type HomeSections, useSection } from './useHomeSections';

const NEEDS_CERTIFICATION = '拍照搜题';

interface RenderHomeItemsProps {
  sections: HomeSections;
  /** There are posts below. */
  hasPosts: boolean;
}

/** What stands above the recommended posts. */
export function RenderHomeItems({ sections, hasPosts }: RenderHomeItemsProps) {
  const banners = useSection(sections.banners);
  const grid = useSection(sections.grid);
  const invitations = useSection(sections.invitations);
  const groups = useSection(sections.groups);
  const topics = useSection(sections.topics);
  const circles = groups && topics;
  const [checkCertified, cardGuide] = useCardGuide(USING_GATE);

  function enter(entry: GridEntry) {
    if (entry.title !== NEEDS_CERTIFICATION || checkCertified()) open(asAddress(entry.page));
  }

  return (
    <>
      <Room height={77} isMissing={!banners} below={[grid, invitations, circles, hasPosts]}>
        {!!banners?.length && <SwiperImage items={banners} />}
      </Room>
      <Room height={161} isMissing={!grid} below={[invitations, circles, hasPosts]}>
        {!!grid?.length && (
          <View style={styles.grid}>
            {grid.map((entry, index) => (
              <GridCell key={index} entry={entry} onPress={() => enter(entry)} />
            ))}
          </View>
        )}
      </Room>
      <Room height={165} isMissing={!invitations} below={[circles, hasPosts]}>
        <InviteAnswersList
          inviteAnswerList={invitations}
          moreFun={() => homeCreateFinished.tell(HomeTab.questions)}
        />
      </Room>
      <Room height={230} isMissing={!circles} below={[hasPosts]}>
        {circles && <CircleList groups={groups} topics={topics} />}
      </Room>
      <Hairline />
      {cardGuide}
    </>
  );
}

function GridCell({ entry, onPress }: { entry: GridEntry; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.cell}>
      <Picture src={entry.icon} fit="contain" style={styles.icon} />
      <Text variant="micro" numberOfLines={1}>
        {entry.title}
      </Text>
      {entry.miniIcon !== '' && (
        <Picture src={entry.miniIcon} fit="contain" missing={false} style={styles.badge} />
      )}
    </Tap>
  );
}

const styles = createStyles({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 15 },
  cell: { width: '20%', alignItems: 'center', gap: 10, marginBottom: 12 },
  icon: { width: 35, height: 36 },
  badge: { position: 'absolute', top: -3, right: 10, width: 24, height: 10 },
});
