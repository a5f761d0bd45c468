/*
 * Draws a full-screen multiple choice of circles as coloured tiles and hands the chosen ones over
 * through the frame made from the props. The state is just a list of ids. Each render derives the
 * chosen circles from it and from the list on offer, and the tile marks and the button follow from
 * that. A tap on a tile toggles its id, and the button submits copies of the chosen circles.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { toggled } from '@/base/toggled';
import { color, radius } from '@/base/tokens';
import { givenList, type GivenListProps, screenFrame } from '@/components/HostedScreen';
import { AbovePage } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { SelectionMark } from '@/ui/SelectionMark';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export interface OfferedCircle {
  id: string | number;
  title: string;
  /**
   * Missing or empty, it gives way to teal, because the tile tests it with `||`.
   */
  select_color?: string;
}

/**
 * Generic over the circle, so that the opener gets back whatever further fields its own circles
 * have, with `isSelected` added to a copy.
 */
interface RecommendCircleProps<Circle> extends GivenListProps<Circle> {
  /** Given inside a page. Without it the chooser is a hosted screen. */
  onSubmit?: (chosen: (Circle & { isSelected: true })[]) => void;
}

/** Department circles to join, several at a time. It never closes itself: its opener does, once they are joined. */
export default function RecommendCircleModel<Circle extends OfferedCircle>(
  props: RecommendCircleProps<Circle>,
) {
  const frame = screenFrame('RecommendCircleModel', props);
  // The screen fills its parent absolutely, so the inset has to be added as padding to keep the
  // heading clear of the status bar.
  const { top } = useSafeArea();
  const [ids, setIds] = useState<readonly Circle['id'][]>([]);
  const circles = givenList(props);
  // Filtering the offered list gives its order, not that of the taps: with 1, 2 and 3 on offer,
  // tapping 3 and then 1 submits 1, 3. Ids are compared strictly, so 1 and '1' are different.
  const chosen = circles.filter(({ id }) => ids.includes(id));
  // Counts circles still on offer rather than `ids`, so an id that has left the list cannot enable
  // the button.
  const hasChoice = chosen.length > 0;

  const flip = (id: Circle['id']) => setIds(toggled(ids, id));

  return (
    <AbovePage>
      <View style={[styles.screen, { paddingTop: top }]}>
        <ScrollView contentContainerStyle={styles.content}>
          <Text role="heading" variant="page" style={styles.title}>
            选择科室圈并加入
          </Text>
          <View style={styles.tiles}>
            {circles.map((circle, at) => (
              <Tile
                key={at}
                circle={circle}
                isSelected={ids.includes(circle.id)}
                onPress={() => flip(circle.id)}
              />
            ))}
          </View>
        </ScrollView>
        <BottomBar style={styles.bar}>
          <Button
            title={hasChoice ? '确定' : '至少选择1个科室'}
            disabled={!hasChoice}
            onPress={() => frame.submit(chosen.map((circle) => ({ ...circle, isSelected: true })))}
            style={[styles.button, hasChoice && styles.active]}
          />
        </BottomBar>
      </View>
    </AbovePage>
  );
}

interface TileProps {
  circle: OfferedCircle;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * The darkening layer stands before the title and the mark, which therefore stay bright on a
 * selected tile.
 */
function Tile({ circle, isSelected, onPress }: TileProps) {
  return (
    <Tap role="checkbox" aria-checked={isSelected} label={circle.title} onPress={onPress} style={styles.tile}>
      <View style={[styles.face, { backgroundColor: circle.select_color || color.teal }]}>
        {isSelected && <View style={styles.darkened} />}
        <Text variant="title" color="white" numberOfLines={2} style={styles.centred}>
          {circle.title}
        </Text>
        <SelectionMark onPicture isSelected={isSelected} style={styles.mark} />
      </View>
      <Text variant="name" weight="600" numberOfLines={1} style={styles.centred}>
        {circle.title}
      </Text>
    </Tap>
  );
}

/**
 * Three tiles take 3 × 93.5 + 2 × 18.25 = 317, or 346 with the left padding; a fourth in the row
 * would need 457.75.
 */
const styles = createStyles({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: color.white },
  content: { paddingLeft: 29, paddingBottom: 16 },
  title: { marginTop: 44, marginBottom: 24, fontSize: 21 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 18.25, rowGap: 14 },
  tile: { width: 93.5, gap: 6 },
  face: { height: 94, justifyContent: 'center', padding: 6, borderRadius: radius.box, overflow: 'hidden' },
  darkened: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  centred: { textAlign: 'center' },
  mark: { position: 'absolute', top: 6, right: 6 },
  bar: { height: 59, justifyContent: 'center' },
  button: { width: 328.5, height: 40 },
  active: { backgroundColor: color.actLight },
});
