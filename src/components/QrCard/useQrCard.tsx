import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle as Disc, Rect } from 'react-native-svg';

import { color, radius } from '@/base/tokens';
import { SharePoster } from '@/components/SharePoster';
import { withLoading } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { accepted, type ApiResponse, fieldsOf } from '@/services/response';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

interface QrCardProps {
  name: string;
  iconUrl: string;
  /** What a screen reader calls the code. */
  label: string;
  /** The line under the code. */
  hint: string;
}

/** `showPoster` asks `request` for the `url` of a QR code, and the page renders `poster` anywhere. */
export function useQrCard(request: () => Promise<ApiResponse>, card: QrCardProps) {
  const page = usePage();
  const [qrUrl, setQrUrl] = useState<string>();
  const close = () => setQrUrl(undefined);

  const [showPoster] = useSubmitOnce(async () => {
    const response = await withLoading(request());
    if (page.isOnTop() && accepted(response)) setQrUrl(fieldsOf(response).text('url'));
  });

  const poster = qrUrl !== undefined && (
    <SharePoster onPosterSuccess={close} onPosterFail={close}>
      <QrCard {...card} qrUrl={qrUrl} />
    </SharePoster>
  );
  return [showPoster, poster] as const;
}

function QrCard({ name, iconUrl, label, hint, qrUrl }: QrCardProps & { qrUrl: string }) {
  return (
    <View style={styles.card}>
      <Svg style={StyleSheet.absoluteFill} width="100%" height="100%" viewBox="0 0 292 389.5">
        <Disc cx={330} cy={250} r={230} fill={color.tealPale} />
        <Rect x={30} y={68} width={232} height={256} rx={12} fill={color.white} />
      </Svg>
      <Picture src={qrUrl} label={label} style={styles.code} />
      {!!iconUrl && <Picture src={iconUrl} missing={false} style={styles.logo} />}
      <Text weight="700" numberOfLines={1} style={[styles.line, styles.name]}>
        {name}
      </Text>
      <Text variant="meta" color="meta" style={[styles.line, styles.hint]}>
        {hint}
      </Text>
      <Text variant="title" color="tealText" style={[styles.line, styles.product]}>
        Vesko
      </Text>
    </View>
  );
}

const styles = createStyles({
  card: {
    width: 292,
    height: 389.5,
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: color.tealTint,
  },
  code: { position: 'absolute', top: 150, left: 84.5, width: 123, height: 123 },
  logo: { position: 'absolute', top: 48, left: 126, width: 40, height: 40, borderRadius: 20 },
  line: { position: 'absolute', left: 0, right: 0, textAlign: 'center' },
  // Inside the white box.
  name: { top: 100, left: 42, right: 42, fontSize: 18, lineHeight: 26 },
  hint: { top: 286 },
  product: { top: 344 },
});
