import { View } from 'react-native';

import type { Disease } from '@/models/Disease';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** The names and classes of an entry. Its own page, `inFull`, says more of a medicine than a cell does. */
export function EntryFacts({ entry, inFull = false }: { entry: Disease; inFull?: boolean }) {
  const department = entry.cate_info.name || (inFull ? '暂无' : '');
  return (
    <View style={styles.facts}>
      <Fact words={`英文名称：${entry.englishName}`} />
      {entry.isMedicine ? (
        <>
          <Fact words={`别名：${entry.alias}`} />
          {inFull && <Fact words={`剂型：${entry.reagent_type}`} />}
          {inFull && !!entry.cate_list_string && <Fact words={`分类：${entry.cate_list_string}`} />}
        </>
      ) : (
        <>
          <View style={styles.pair}>
            <Fact words={`所属科室：${department}`} />
            <Fact words={`类别：${entry.category.name}`} />
          </View>
          <Fact words={`ICD号：${entry.icd}`} />
        </>
      )}
    </View>
  );
}

function Fact({ words }: { words: string }) {
  return (
    <Text variant="small" color="meta" style={styles.fact}>
      {words}
    </Text>
  );
}

const styles = createStyles({
  facts: { gap: 3 },
  pair: { flexDirection: 'row', gap: 20 },
  fact: { flexShrink: 1 },
});
