/*
 * Lays out a white card from its caller's three values: a title cut after two lines, a QR code
 * picture and a single line of tips, with two ornaments from the settings in opposite corners. It
 * keeps no state.
 */
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { PlatformImage } from '@/platform/Image';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

import { qrcodePosterStyles as styles } from './qrcodePosterStyles';

export interface QrCard {
  title: string;
  /** Of the QR code's picture. */
  url: string;
  tips: string;
}

/**
 * The ornaments come first in the tree, so the words and the code are painted over them.
 */
export function QrPoster({ title, url, tips }: QrCard) {
  return (
    <View style={styles.card}>
      <View style={styles.block}>
        <PlatformImage src={settings.posterOrnaments.upper} style={styles.upperOrnament} />
        <PlatformImage src={settings.posterOrnaments.lower} style={styles.lowerOrnament} />
        <View style={styles.column}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <Picture src={url} fit="contain" label="二维码" style={styles.code} />
          <Text numberOfLines={1} style={styles.tips}>
            {tips}
          </Text>
        </View>
      </View>
    </View>
  );
}
