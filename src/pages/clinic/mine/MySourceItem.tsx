import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { documentKindOf } from '@/components/DocumentList';
import { FileIcon } from '@/images/FileIcon';
import { type Datum, Review, Visibility } from '@/models/Datum';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { megabytes } from '../parts/documentCodes';

/** One of the member's own uploads, with the state of its review. */
export function MySourceItem({ item, onPress }: { item: Datum; onPress: (item: Datum) => void }) {
  const [day] = item.updatedDate.split(' ');
  const edit = () =>
    open('/pages/upload-medicalData/uploadSetting', { editId: item.id, topicType: item.topicType });

  return (
    <View>
      <Tap role="link" feedback="ground" onPress={() => onPress(item)} style={[styles.line, styles.upper]}>
        <FileIcon kind={documentKindOf(item)} width={39} />
        <View style={styles.words}>
          <Text weight="500" numberOfLines={1}>
            {item.title}
          </Text>
          <Text
            variant="meta"
            color="meta"
          >{`${day} ${item.size ? megabytes(item.size).toFixed(2) : ''}m`}</Text>
        </View>
        <Button kind="outline" size={28} title="查看" onPress={() => onPress(item)} />
      </Tap>
      <View style={[styles.line, styles.lower]}>
        <State item={item} />
        <Button kind="quiet" size={28} title="编辑资料" onPress={edit} />
      </View>
      <Hairline />
    </View>
  );
}

function State({ item: { id, securityLevel, status, price, checkReason } }: { item: Datum }) {
  const isPrivate = securityLevel === Visibility.private;
  if (!isPrivate && status === Review.rejected) {
    return (
      <Tap
        hitSlop={12}
        onPress={() => open('/pages/upload-medicalData/checkAdvice', { reason: checkReason, id })}
      >
        <Text variant="small" color="redText">
          未通过 查看审核意见
        </Text>
      </Tap>
    );
  }
  if (!isPrivate && status === Review.approved && price > 0) {
    return (
      <View style={styles.price}>
        <Text variant="meta" weight="500">{`付费: ${price}元`}</Text>
      </View>
    );
  }
  const review = status === Review.approved ? '审核通过' : '审核中';
  return (
    <Text variant="small" color="meta">
      {isPrivate ? '仅自己可见' : review}
    </Text>
  );
}

const styles = createStyles({
  line: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.gutter },
  upper: { height: 68, gap: 13 },
  lower: { justifyContent: 'space-between', paddingBottom: 12 },
  words: { flex: 1, minWidth: 0, gap: 3 },
  price: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: radius.pill,
    backgroundColor: color.gold,
  },
});
