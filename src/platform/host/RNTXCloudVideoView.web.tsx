import { View } from 'react-native';

import type { LiveViewProps } from './types';

const fill = { width: '100%', height: '100%' };

/** In the preview a stream is a video in a loop, without sound so that a browser lets it start by itself. */
export function RNTXCloudVideoView({ url, style }: LiveViewProps) {
  return (
    <View style={style}>{!!url && <video src={url} autoPlay loop muted playsInline style={fill} />}</View>
  );
}
