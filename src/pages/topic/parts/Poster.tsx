import { useWindowDimensions } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { BackArrow } from '@/images/BackArrow';
import { UnfoldingPicture } from '@/ui/Picture/proportioned';

/** A picture as wide as the window. It has no height until its size is known, and none if that never comes. */
export function Poster({ url }: { url: string }) {
  const { width, height } = useWindowDimensions();
  if (!url) return null;
  return <UnfoldingPicture src={url} width={width} loadingHeight={height} label="活动海报" missing={false} />;
}

/** Floats over the poster, with a dark arrow. */
export function PosterBar() {
  return <NavigationBar barStyle="transparent" backIcon={<BackArrow />} />;
}
