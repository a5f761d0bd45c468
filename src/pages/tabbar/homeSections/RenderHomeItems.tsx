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
import { type HomeSections, useSectionRows } from './useHomeSections';

const NEEDS_CERTIFICATION = '拍照搜题';

/** What stands above the recommended posts. */
export function RenderHomeItems({ sections }: { sections: HomeSections }) {
  const banners = useSectionRows(sections.banners);
  const grid = useSectionRows(sections.grid);
  const invitations = useSectionRows(sections.invitations);
  const groups = useSectionRows(sections.groups);
  const topics = useSectionRows(sections.topics);
  const [checkCertified, cardGuide] = useCardGuide(USING_GATE);

  function enter(entry: GridEntry) {
    if (entry.title !== NEEDS_CERTIFICATION || checkCertified()) open(asAddress(entry.page));
  }

  return (
    <>
      {banners.length > 0 && <SwiperImage items={banners} />}
      {grid.length > 0 && (
        <View style={styles.grid}>
          {grid.map((entry, index) => (
            <GridCell key={index} entry={entry} onPress={() => enter(entry)} />
          ))}
        </View>
      )}
      <InviteAnswersList
        inviteAnswerList={invitations.slice(0, 4)}
        moreFun={() => homeCreateFinished.tell(HomeTab.questions)}
      />
      <CircleList groups={groups} topics={topics} />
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
