/*
 * Runs the saving of a report as a poster. A press on save fetches the QR code's address, and that
 * address, kept as state, decides whether the poster exists: setting it mounts the share
 * component, and clearing it on success or failure takes the poster away so that the next press
 * starts anew. The page receives the save function and the poster element as a pair.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { SharePoster } from '@/components/SharePoster';
import { AppMark } from '@/images/AppMark';
import { toast, withLoading } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { useWhen } from '@/platform/useWhen';
import { accepted, type ApiResponse, fieldsOf } from '@/services/response';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';

import { type Head, ReportHead } from './ReportHead';

/** Of a test's share pictures, the fifth is its QR code. */
export const codeAmongPictures = (response: ApiResponse) =>
  accepted(response) ? fieldsOf(response).each('images', (image) => image.text('url'))[4] : undefined;

/**
 * "保存报告": fetches the address of a QR code and then shows the poster, which the page renders anywhere.
 * There is none without the figures of `head`.
 */
export function useReportPoster(head: Head | undefined, fetchCode: () => Promise<string | undefined>) {
  const page = usePage();
  const [code, setCode] = useState<string>();
  const close = () => setCode(undefined);
  // An address without a head would leave the press without any visible effect, so the address is
  // dropped and a message shown instead.
  useWhen(!!code && !head, () => {
    close();
    toast('网络异常，请稍后重试');
  });

  // If another page is on top by the time the address arrives, it is discarded; an undefined one
  // leaves the poster closed.
  const [save] = useSubmitOnce(async () => {
    const address = await withLoading(fetchCode(), { mask: true });
    if (page.isOnTop()) setCode(address);
  });

  const poster = head && !!code && (
    <SharePoster onPosterSuccess={close} onPosterFail={close}>
      <View style={styles.card}>
        <View style={styles.band}>
          <AppMark size={22} />
          <Text variant="bar" color="white">
            Vesko
          </Text>
        </View>
        <View style={styles.head}>
          <ReportHead {...head} isPoster />
        </View>
        <Picture src={code} fit="contain" label="二维码" style={styles.code} />
        <Text variant="micro" color="black" style={styles.invitation}>
          扫码跟我一起答题
        </Text>
      </View>
    </SharePoster>
  );

  return [save, poster] as const;
}

/**
 * The parts are placed by fixed offsets within 302 by 410. The code is centred, as 104 + 94 + 104
 * = 302, and ends at 356.5, above the invitation at 365, so a larger code needs new offsets.
 */
const styles = createStyles({
  card: {
    width: 302,
    height: 410,
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  band: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 21,
    backgroundColor: color.tealDeep,
  },
  head: { position: 'absolute', top: 53.5, left: '7%', width: '86%' },
  code: { position: 'absolute', left: 104, top: 262.5, width: 94, height: 94 },
  invitation: { position: 'absolute', top: 365, left: 0, right: 0, textAlign: 'center' },
});
