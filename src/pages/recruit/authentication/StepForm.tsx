import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { FormPage } from '@/components/FormPage';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

export const Step = { identity: 0, practice: 1, certificate: 2 } as const;

const LABELS = ['实名认证', '上传资料', '上传证件'];

type StepFormProps = Omit<ComponentProps<typeof FormPage>, 'intro'> & { step: number };

/** The form of one step, under the strip that shows how far the doctor has come. */
export function StepForm({ step, ...form }: StepFormProps) {
  const intro = (
    <>
      <View style={styles.intro}>
        <Text variant="small" color="meta">
          开通后招募患者，并使用招募助手查看患者进度
        </Text>
        <View role="list" style={styles.strip}>
          {LABELS.map((label, place) => (
            <StripCell key={label} label={label} place={place} step={step} />
          ))}
        </View>
      </View>
      <Band />
    </>
  );
  return <FormPage {...form} intro={intro} />;
}

function StripCell({ label, place, step }: { label: string; place: number; step: number }) {
  const isDone = place < step;
  const isCurrent = place === step;
  const isReached = isDone || isCurrent;
  return (
    <View role="listitem" style={styles.cell}>
      <View style={styles.track}>
        <View style={[styles.half, place > 0 && (isReached ? styles.done : styles.toCome)]} />
        <View style={[styles.circle, isDone && styles.done, isCurrent && styles.current]}>
          {isDone ? (
            <Icon name="check-bold" size={12} color="white" />
          ) : (
            <Text variant="meta" weight="600" color={isCurrent ? 'tealText' : 'offText'}>
              {place + 1}
            </Text>
          )}
        </View>
        <View style={[styles.half, place < LABELS.length - 1 && (isDone ? styles.done : styles.toCome)]} />
      </View>
      <Text variant="meta" color={isReached ? 'tealText' : 'meta'} weight={isCurrent ? '600' : '400'}>
        {label}
      </Text>
    </View>
  );
}

const styles = createStyles({
  intro: { gap: 18, paddingTop: 8, paddingBottom: 16, paddingHorizontal: space.form },
  strip: { flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', gap: 6 },
  track: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, height: 1.5 },
  circle: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.off,
  },
  done: { backgroundColor: color.teal },
  current: { borderWidth: 1.5, borderColor: color.teal, backgroundColor: color.white },
  toCome: { backgroundColor: color.off },
});
