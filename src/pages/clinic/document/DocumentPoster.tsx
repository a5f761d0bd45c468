import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { SharePoster } from '@/components/SharePoster';
import { FileIcon, type FileKind } from '@/images/FileIcon';
import type { Datum } from '@/models/Datum';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

const UNITS = ['B', 'KB', 'MB', 'GB', 'TB'];

function sizeText(size: number, unit = 0): string {
  return size > 1024 && unit < UNITS.length - 1
    ? sizeText(size / 1024, unit + 1)
    : size.toFixed(2) + UNITS[unit];
}

/** Unlike `fileKindIcon`, it does not take "doc" for Word: the type names of all Office files hold "officedocument". */
function kindOf(ext: string): FileKind {
  if (ext.includes('word')) return 'word';
  if (/powerpoint|ppt/.test(ext)) return 'slides';
  return /excel|xls|csv|sheet/.test(ext) ? 'sheet' : 'pdf';
}

interface DocumentPosterProps {
  datum: Datum;
  /** The picture of the QR code. */
  codeUrl: string | undefined;
  onClose: () => void;
}

export function DocumentPoster({ datum, codeUrl, onClose }: DocumentPosterProps) {
  return (
    <SharePoster onPosterSuccess={onClose} onPosterFail={onClose}>
      <View style={styles.card}>
        <View style={styles.document}>
          <FileIcon kind={kindOf(datum.ext)} width={56} />
          <Text variant="title" numberOfLines={3} style={styles.title}>
            {datum.title}
          </Text>
          <View style={styles.facts}>
            <Text variant="small" color="ink2">{`文件${datum.totalPage}页`}</Text>
            <Text variant="small" color="ink2">
              {sizeText(datum.size)}
            </Text>
          </View>
        </View>
        <View style={styles.foot}>
          <View style={styles.invitation}>
            <Text variant="title">下载Vesko</Text>
            <Text variant="small" color="meta">
              扫码下载资料
            </Text>
          </View>
          <Picture src={codeUrl} fit="contain" label="资料二维码" style={styles.code} />
        </View>
      </View>
    </SharePoster>
  );
}

const styles = createStyles({
  card: { width: 292, overflow: 'hidden', borderRadius: radius.card, backgroundColor: color.white },
  document: {
    alignItems: 'center',
    paddingHorizontal: 24,
    paddingVertical: 40,
    backgroundColor: color.tealPale,
  },
  title: { marginTop: 20, marginBottom: 8, textAlign: 'center' },
  facts: { flexDirection: 'row', gap: 12 },
  foot: { flexDirection: 'row', alignItems: 'center', padding: 12, paddingLeft: 24 },
  invitation: { flex: 1, gap: 2 },
  code: { width: 112, height: 112 },
});
