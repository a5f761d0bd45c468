import { View } from 'react-native';

import { space } from '@/base/tokens';
import { LeftComponent } from '@/components/BarButtons';
import { PersonalListKind } from '@/models/PersonalListKind';
import { SearchKind } from '@/models/SearchKind';
import { open } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { SearchLink } from '@/ui/SearchPill';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const search = () => open('/pages/search/search', { type: SearchKind.questions, showHistory: 0 });
const openOwn = () => open('/pages/person/daka-list', { enterType: PersonalListKind.questions });

/** The page opens above the tabs and hides their bar, so this row holds its back arrow. */
export function SearchRow() {
  const marginTop = useSafeArea().top;
  return (
    <View style={[styles.row, { marginTop }]}>
      <LeftComponent />
      <SearchLink filled words="搜个答案" onPress={search} />
      <Tap onPress={openOwn} style={styles.link}>
        <Text variant="name" weight="600">
          我的问答
        </Text>
      </Tap>
    </View>
  );
}

const styles = createStyles({
  row: { height: 48, flexDirection: 'row', alignItems: 'center' },
  link: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: space.gutter },
});
