/*
 * Draws one circle as a row of logo, name, optional second line and button. The row itself has no
 * press handler: it is the button that hands the circle to `onChoose`.
 */
import { View } from 'react-native';

import { squareAddress } from '@/base/imageAddress';
import { radius, space } from '@/base/tokens';
import type { CircleStation } from '@/models/CircleStation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

/**
 * Sets the logo's size, the size asked of `squareAddress` (3 × 44 = 132) and, with `GAP`, the
 * inset that starts the hairline under the words.
 */
const LOGO = 44;
const GAP = 12;

/** The row's second line. */
export interface CircleNotes {
  /** What the member has to do with the circle. */
  relation?: string;
  showsMembers?: boolean;
}

export interface CircleButton {
  title: string;
  kind: 'soft' | 'outline';
}

interface CircleRowProps extends CircleNotes {
  circle: CircleStation;
  button?: CircleButton;
  onChoose: (circle: CircleStation) => unknown;
}

const CHOOSE: CircleButton = { title: '选择', kind: 'soft' };

/**
 * The dot appears when both notes do: the relation 我创建的 and 12 members give 我创建的 · 12人加入. An empty
 * relation leaves the count alone, and with neither note the second line is dropped, so the name
 * is centred by itself.
 */
export function CircleRow({ circle, relation, showsMembers, button = CHOOSE, onChoose }: CircleRowProps) {
  const { url } = circle.logo;
  return (
    <View role="listitem" aria-label={circle.name}>
      <View style={styles.row}>
        <Picture src={squareAddress(url, 3 * LOGO)} fallback={url} style={styles.logo} />
        <View style={styles.words}>
          <Text weight="500" numberOfLines={1}>
            {circle.name}
          </Text>
          {(!!relation || showsMembers) && (
            <Text variant="meta" color="meta" numberOfLines={1}>
              {!!relation && <Text color="tealText">{relation}</Text>}
              {!!relation && showsMembers && ' · '}
              {showsMembers && `${circle.userCount}人加入`}
            </Text>
          )}
        </View>
        <Button title={button.title} kind={button.kind} size={28} onPress={() => onChoose(circle)} />
      </View>
      <Hairline inset={space.gutter + LOGO + GAP} />
    </View>
  );
}

/**
 * The words take the width that logo and button leave, so a long name is cut to one line and
 * doesn't push the button out.
 */
const styles = createStyles({
  row: { height: 68, flexDirection: 'row', alignItems: 'center', gap: GAP, paddingHorizontal: space.gutter },
  logo: { width: LOGO, height: LOGO, borderRadius: radius.box },
  words: { flex: 1, minWidth: 0 },
});
