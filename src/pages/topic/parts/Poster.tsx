import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { BackArrow } from '@/images/BackArrow';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';

/** A picture as wide as the window. It has no height until its size is known, and none if that never comes. */
export function Poster({ url }: { url: string }) {
  const { width, height: windowHeight } = useWindowDimensions();
  const [tallness, setTallness] = useState(0);
  if (!url) return null;

  return (
    <View style={[styles.frame, { height: width * tallness }]}>
      <Picture
        src={url}
        fit="contain"
        label="活动海报"
        missing={false}
        onLoad={(size) => setTallness(size.width > 0 ? size.height / size.width : 0)}
        // A phone loads no picture into a view without a size, so until then it has one, unseen in its frame.
        style={{ width, height: width * tallness || windowHeight }}
      />
    </View>
  );
}

/** Floats over the poster, with a dark arrow. */
export function PosterBar() {
  return <NavigationBar barStyle="transparent" backIcon={<BackArrow />} />;
}

const styles = createStyles({
  frame: { overflow: 'hidden' },
});
