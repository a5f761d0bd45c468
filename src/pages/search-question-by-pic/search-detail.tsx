/*
 * Shows a cropped picture, the matches found for it and the ways on from there. `usePhotoSearch`
 * turns the query into the picture and the matches; `selected` picks one of these, and the
 * question, its banks and what is shared all follow from it. The sheets share one state, so at
 * most one is open. The back button skips the camera, while the offers to photograph again step
 * back a single page.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import { NavigationBar } from '@/components/NavigationBar';
import { questionShareOptions } from '@/pages/test-bank/questions/questionShareOptions';
import { back, pathBelow, switchTab, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Button } from '@/ui/Button';
import { Chip } from '@/ui/Chip';
import { Band } from '@/ui/Divider';
import { LabelledButton } from '@/ui/FloatingButton';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { Match } from './results/Match';
import { OptionSheet } from './results/OptionSheet';
import { RelatedBanks } from './results/RelatedBanks';
import { usePhotoSearch } from './results/usePhotoSearch';

/**
 * Wrapped, so that nothing a button passes on a press can reach `back` as its number of pages.
 */
const backToCamera = () => back();
/** Opened by a link, this page has no camera under it but whatever the member was doing. */
const backPastCamera = () => back(pathBelow() === '/pages/search-question-by-pic/index' ? 2 : 1);

const WAYS_ON = [
  { title: '到社区提问', showLine: true, onPress: () => switchTab('/pages/tabbar/question-answer') },
  { title: '重新拍照搜题', showLine: false, onPress: backToCamera },
];

/** The questions that match a cropped photo. */
export default function PhotoSearchResultsPage() {
  const { uri = '', isAlbum = '0' } = useQuery<'/pages/search-question-by-pic/search-detail'>();
  const { bottom } = useSafeArea();
  // Query values are text, and the text '0' is truthy, hence the `Number`. Without `isAlbum` the
  // picture counts as a shot and is turned.
  const { picture, matches, needMatches, isSearching } = usePhotoSearch(uri, Number(isAlbum) !== 0);
  const [selected, setSelected] = useState(0);
  const [sheet, setSheet] = useState<'options' | 'share'>();
  // Undefined while the search runs and when nothing was found. Chips, question and share sheet
  // are then left out, and the banks get an empty list.
  const match = matches[selected];
  const closeSheet = () => setSheet(undefined);

  // A file that could not be read does not count as searching, so no overlay stays up for it.
  useLoadingOverlay(isSearching, '加载中...');

  // Sharing first awaits `needMatches`, which may repeat a search that got no response. The sheet
  // also needs a match, so an empty result opens nothing.
  return (
    <>
      <NavigationBar
        title="详情"
        handleBack={backPastCamera}
        showShare
        customHandleShare={async () => (await needMatches()) && setSheet('share')}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Tap
          label="查看图片"
          feedback="none"
          disabled={!picture}
          onPress={() => ImagePreview.show({ images: [picture], index: 0 })}
        >
          <Picture src={picture} fit="contain" style={styles.picture} />
        </Tap>
        <View style={styles.choice}>
          <View style={styles.summary}>
            <Text color="ink2">为您选出3个相似题目</Text>
            <Button title="不是我的题目" kind="quiet" size={28} onPress={() => setSheet('options')} />
          </View>
          {match && (
            <View style={styles.chips}>
              {matches.map((_, position) => (
                <Chip
                  key={position}
                  title={`题目${position + 1}`}
                  chosen={position === selected}
                  onPress={() => setSelected(position)}
                />
              ))}
            </View>
          )}
        </View>
        <Band />
        {match && (
          <>
            <Match question={match} />
            <Band />
          </>
        )}
        <RelatedBanks banks={match?.test_bank_info ?? []} />
      </ScrollView>
      <LabelledButton title="再拍一题" icon="camera" place={{ bottom: 20 + bottom }} onPress={backToCamera} />
      {sheet === 'options' && <OptionSheet options={WAYS_ON} onClose={closeSheet} />}
      {sheet === 'share' && match && (
        <MoreShareButsModel options={questionShareOptions(match)} showTimeline="1" onClose={closeSheet} />
      )}
    </>
  );
}

/**
 * The bottom padding lets the last row scroll clear of the floating button.
 */
const styles = createStyles({
  content: { paddingBottom: 110 },
  picture: { height: 92, backgroundColor: color.ground },
  choice: { gap: 12, padding: space.gutter },
  summary: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
