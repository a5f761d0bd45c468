import { useId } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

import { color } from '@/base/tokens';
import { isWebAddress } from '@/base/webAddress';
import type { Datum } from '@/models/Datum';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { DocumentView } from '@/ui/DocumentView';
import { Icon } from '@/ui/Icon';
import { WidePicture } from '@/ui/Picture/proportioned';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import type { LocalCopy } from '@/utils/documents/downloadLists';

const PRICE_NOTICE =
  '注意！该文档由用户上传并设置了价格，全部收益归属上传者\n\n平台仅对无关医学内容以及标题分类进行审核';
const A4 = 210 / 297;

interface DocumentPreviewProps {
  datum: Datum;
  copy: LocalCopy | undefined;
  hasAddress: boolean;
  onOpen: () => void;
  /** Only on Android. */
  onPageFailed: () => void;
}

/** The first pages of a document; on an iPhone, once it is downloaded, the whole of it. */
export function DocumentPreview({ datum, copy, hasAddress, onOpen, onPageFailed }: DocumentPreviewProps) {
  const serversCopy = isWebAddress(datum.downloadUrl) ? datum.downloadUrl : '';
  const whole = phone.isIos && copy && (copy.tempFilePath || serversCopy);
  if (whole) return <DocumentView address={whole} />;

  const isPriced = datum.price > 0 && !hasAddress;
  return (
    <View style={styles.preview}>
      <ScrollView contentContainerStyle={styles.pages}>
        {datum.previewImages.map((page, index) => (
          <WidePicture
            key={index}
            src={page.url}
            size={page}
            usualRatio={A4}
            label="预览页"
            onError={phone.isAndroid ? onPageFailed : undefined}
          />
        ))}
      </ScrollView>
      <View style={styles.foot}>
        <Fade />
        {phone.isAndroid && copy ? (
          <Tap hitSlop={12} onPress={() => onOpen()} style={styles.link}>
            <Text variant="name" color="actText">
              查看完整文档
            </Text>
            <Icon name="caret-right-bold" size={12} color="actText" />
          </Tap>
        ) : (
          <Text variant={isPriced ? 'small' : 'name'} weight="400" color="ink2" style={styles.sentence}>
            {isPriced ? PRICE_NOTICE : '请先下载文档'}
          </Text>
        )}
      </View>
    </View>
  );
}

function Fade() {
  const id = useId();
  return (
    <View style={styles.fade}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
            <Stop offset={0} stopColor={color.white} stopOpacity={0} />
            <Stop offset={0.45} stopColor={color.white} stopOpacity={1} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

const styles = createStyles({
  preview: { flex: 1, overflow: 'hidden', backgroundColor: color.ground },
  pages: { gap: 8 },
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: 120,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingTop: 64,
    paddingBottom: 20,
    pointerEvents: 'box-none',
  },
  // A little too long, or rounding leaves a line of the page uncovered.
  fade: { ...StyleSheet.absoluteFill, bottom: -1, pointerEvents: 'none' },
  link: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  sentence: { paddingHorizontal: 8, textAlign: 'center' },
});
