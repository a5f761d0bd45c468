/*
 * Draws a doctor as a card in a list, and supplies the row of avatar, name and source that
 * `AssistantHeader` uses as well. Opening a card passes these details on in the query, so the
 * header of the next page can show the doctor without asking for them again.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { RecruitDoctor } from '@/models/RecruitDoctor';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { DashedLine } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { cardStyles } from '../projects/cardStyles';

export function DoctorCard({ doctor }: { doctor: RecruitDoctor }) {
  const { avatarUrl, name, source, authenticatedOn } = doctor;
  // Shared by the card and its button, so both lead to the same place. The keys are the ones
  // `AssistantHeader` reads from its query; without `drId` it would show the member's own
  // assistant instead of this doctor's.
  const openAssistant = () =>
    open('/pages/recruit/helper', {
      avatar: avatarUrl,
      userSource: source,
      nickName: name,
      drId: doctor.userId,
    });
  // The date is left out entirely when there is none, since spreading an empty array adds no
  // entry. Month 3 and day 5 give 3月5号认证. The texts can serve as React keys below because their
  // wording differs even when the two counts are equal.
  const figures = [
    ...(authenticatedOn ? [`${authenticatedOn.month}月${authenticatedOn.day}号认证`] : []),
    `已推荐 ${doctor.recommendedCount}`,
    `随机入组 ${doctor.enrolledCount}`,
  ];

  return (
    <Tap testID="doctor" role="link" feedback="none" onPress={openAssistant} style={cardStyles.card}>
      <DoctorRow avatarUrl={avatarUrl} name={name} source={source}>
        <Button kind="outline" size={28} title="进入助手" onPress={openAssistant} />
      </DoctorRow>
      <DashedLine />
      <View style={styles.figures}>
        {figures.map((figure) => (
          <Text key={figure} variant="small" color="meta">
            {figure}
          </Text>
        ))}
      </View>
    </Tap>
  );
}

interface DoctorRowProps extends Pick<RecruitDoctor, 'avatarUrl' | 'name' | 'source'> {
  /** A small button after the name. */
  children?: ReactNode;
}

/**
 * The name takes the free width and is cut to one line, so a long one cannot push `children` out
 * of the row. That works only with `minWidth: 0` on both the name and the column around it.
 */
export function DoctorRow({ avatarUrl, name, source, children }: DoctorRowProps) {
  return (
    <View style={styles.row}>
      <Avatar src={avatarUrl} size={48} />
      <View style={styles.words}>
        <View style={styles.nameLine}>
          <Text variant="title" numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {children}
        </View>
        <Text variant="meta" color="meta" numberOfLines={1}>
          {source}
        </Text>
      </View>
    </View>
  );
}

/**
 * The `minHeight` of `nameLine` equals the size of the buttons placed in it. A row whose button
 * appears later, as in `AssistantHeader` once the record has loaded, therefore keeps its height.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 6 },
  nameLine: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, minWidth: 0 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
});
