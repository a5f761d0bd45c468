import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { radius } from '@/base/tokens';
import type { Banner } from '@/models/Banner';
import { openServerPage } from '@/platform/navigation';
import { Pager } from '@/platform/Pager';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';

interface SwiperImageProps {
  items: readonly Banner[];
  turnsEveryMs?: number;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ViewStyle>;
}

/** Banners that turn by themselves. */
export function SwiperImage({ items, turnsEveryMs = 3000, style, imageStyle }: SwiperImageProps) {
  const [index, setIndex] = useState(0);

  function renderBanner(position: number) {
    const banner = items[position];
    return (
      banner && (
        <Tap
          label="推荐活动"
          feedback="none"
          onPress={() => openServerPage(banner.page)}
          style={styles.slide}
        >
          <Picture src={banner.url} style={[styles.picture, imageStyle]} />
        </Tap>
      )
    );
  }

  return (
    <Pager
      loop
      keep="near"
      count={items.length}
      index={index}
      onIndexChange={setIndex}
      autoplayMs={turnsEveryMs}
      renderPage={renderBanner}
      style={[styles.carousel, style]}
    />
  );
}

const styles = createStyles({
  carousel: { height: 64, marginTop: 10, marginBottom: 3 },
  slide: { alignSelf: 'center' },
  picture: { width: 350, height: 64, borderRadius: radius.image },
});
