import { View } from 'react-native';

import { jpegAddress } from '@/base/imageAddress';
import { settings } from '@/base/settings';
import { color, radius, space } from '@/base/tokens';
import { showImages } from '@/components/ImagePreview';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { ADD_OPERATOR } from './operatorContact';
import { SampleDrawing } from './SampleDrawing';
import { Step, StepForm } from './StepForm';
import type { Certificate } from './useCertificate';

const kindNames = { title: '职称证主页', badge: '工牌/聘书' };

export function CertificateStep({ certificate }: { certificate: Certificate }) {
  const { kind, photo, switchKind, pick, submit } = certificate;
  const isBadge = kind === 'badge';
  const sampleUrl = isBadge ? settings.recruitment.badgeSample : settings.recruitment.titleSample;

  return (
    <StepForm
      step={Step.certificate}
      heading="请上传职称证"
      buttons={<Button title={ADD_OPERATOR} disabled={!photo} onPress={submit} />}
    >
      <View style={styles.titleRow}>
        <Text variant="reading" style={styles.title}>
          {kindNames[kind]}
          <Text color="red">*</Text>
          {isBadge && (
            <Text variant="micro" color="meta">
              {' (需要能看到姓名、职称信息)'}
            </Text>
          )}
        </Text>
        <Tap hitSlop={px(13)} onPress={switchKind}>
          <Text variant="meta" color="meta">
            {!isBadge && '没有职称证，'}
            <Text variant="meta" color="actText" style={styles.link}>
              {`上传${isBadge ? kindNames.title : kindNames.badge}`}
            </Text>
          </Text>
        </Tap>
      </View>
      <View style={styles.tiles}>
        <Tap
          label={photo ? '查看证件照片' : '查看示例图'}
          feedback="none"
          onPress={() => showImages([jpegAddress(photo?.url ?? sampleUrl)])}
          style={styles.tile}
        >
          {photo ? (
            <Picture src={jpegAddress(photo.url)} fallback={photo.url} style={styles.photo} />
          ) : (
            <SampleDrawing kind={kind} />
          )}
          {isBadge && !photo && (
            <View style={styles.caption}>
              <Text variant="micro" color="white">
                示例图
              </Text>
              <Text variant="micro" color="white">
                点击查看
              </Text>
            </View>
          )}
        </Tap>
        <Tap onPress={pick} style={[styles.tile, styles.upload]}>
          <Text variant="figure" weight="400" color="actText">
            +
          </Text>
          <Text variant="small" color="ink2">
            点击上传
          </Text>
        </Tap>
      </View>
    </StepForm>
  );
}

const styles = createStyles({
  titleRow: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: space.form,
  },
  title: { flex: 1, minWidth: 0 },
  link: { textDecorationLine: 'underline' },
  tiles: { flexDirection: 'row', gap: 11, paddingTop: 6, paddingHorizontal: space.form },
  tile: { flex: 1, height: 116, overflow: 'hidden', borderRadius: radius.box, backgroundColor: color.fill },
  photo: { flex: 1 },
  caption: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: 4,
    paddingHorizontal: 10,
    backgroundColor: color.shade,
  },
  upload: { alignItems: 'center', justifyContent: 'center' },
});
