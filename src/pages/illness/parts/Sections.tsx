import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { radius, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import { TabStrip } from '@/components/TabStrip';
import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { useRestartedTimer } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** The box is blank for a moment between two sections, so that the change is seen. */
const BLANK_MS = 100;

interface Section {
  title: string;
  text: string;
  images: string[];
}

/** An entry's sections, one at a time. */
export function Sections({ sections }: { sections: readonly Section[] }) {
  const [selected, setSelected] = useState(0);
  const [keptInView, setKeptInView] = useState(0);
  const [isBlank, setBlank] = useState(false);
  const later = useRestartedTimer();

  const section = sections[selected];
  if (!section) return <SectionBox text="" images={[]} />;

  function select(index: number) {
    setSelected(index);
    setBlank(true);
    later(BLANK_MS, () => setBlank(false));
  }

  const next = (selected + 1) % sections.length;
  function selectNext() {
    ignoreSecondTap();
    setKeptInView(selected);
    select(next);
  }

  return (
    <View>
      <TabStrip
        scroll
        titles={sections.map(({ title }) => title)}
        current={selected}
        scrollToIndex={keptInView}
        onChange={select}
      />
      <View style={styles.box}>{!isBlank && <SectionBox text={section.text} images={section.images} />}</View>
      <Button
        kind="soft"
        title={`继续查看：${sections[next]?.title}  >`}
        onPress={selectNext}
        style={styles.next}
      />
    </View>
  );
}

function SectionBox({ text, images }: Omit<Section, 'title'>) {
  return (
    <ScrollView nestedScrollEnabled contentContainerStyle={styles.section}>
      <Text variant="reading" color={text ? 'ink' : 'meta'}>
        {text || '无相关资料'}
      </Text>
      <View style={styles.images}>
        {images.map((image, index) => (
          <Tap
            key={index}
            label={`第${index + 1}张图片`}
            onPress={() => ImagePreview.show({ images, index })}
          >
            <Picture src={image} style={styles.image} />
          </Tap>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = createStyles({
  box: { height: 304 },
  section: { gap: 10, padding: space.gutter },
  // Without a right margin, three fit a row also once their sizes are rounded.
  images: { flexDirection: 'row', flexWrap: 'wrap', gap: 2, marginRight: -space.gutter },
  image: { width: 114, height: 114, borderRadius: radius.image },
  next: { margin: space.gutter },
});
