import { StyleSheet, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { useBarHeight } from '@/components/NavigationBar';
import type { CircleInfo } from '@/models/CircleInfo';
import type { Topic } from '@/models/Topic';
import { host } from '@/platform/host';
import { openServerPage, pageAddress } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

function share({ id, title, face }: Topic) {
  const options = {
    title: `#${title}`,
    path: pageAddress('/pages/tabbar/home', { type: 'topic', id }),
    thumbImageUrl: face.url,
  };
  void host.showModal('MoreShareButsModel', { options });
}

/** The topic over its darkened picture, with room for the floating bar; below it the topic's circle. */
export function TopicHeader({ topic }: { topic: Topic }) {
  const { title, content, face, creator, check_info: circle } = topic;
  const paddingTop = useBarHeight();
  return (
    <View>
      {!!face.url && <Picture src={face.url} missing={false} style={StyleSheet.absoluteFill} />}
      <View style={[styles.top, { paddingTop }]}>
        <View style={styles.row}>
          {!!face.url && <Avatar square src={face.url} size={52} />}
          <Text role="heading" variant="headline" color="white" numberOfLines={2} style={styles.words}>
            {`# ${title}`}
          </Text>
          <Tap label="分享话题" hitSlop={px(11)} onPress={() => share(topic)}>
            <Icon name="share-fat" color="white" />
          </Tap>
        </View>
        {creator && (
          <View style={styles.creator}>
            <Tap label="话题创建人" hitSlop={px(11)} onPress={() => openMember(creator.id)}>
              <Avatar src={creator.avatarUrl} size={22} />
            </Tap>
            {!!creator.nickName && (
              <Text variant="small" color="white" numberOfLines={1} style={styles.words}>
                {`${creator.nickName}创建了话题`}
              </Text>
            )}
          </View>
        )}
        {!!content && <Text color="white">{content}</Text>}
      </View>
      {circle && <CircleBar circle={circle} icon={topic.circleIcon} />}
    </View>
  );
}

function CircleBar({ circle, icon }: { circle: CircleInfo; icon: string }) {
  return (
    <View>
      <View style={[styles.row, styles.circle]}>
        <Avatar square src={icon} size={30} />
        <Text weight="500" numberOfLines={1} style={styles.words}>
          {circle.title}
        </Text>
        {!!circle.text && (
          <Button
            title={circle.text}
            kind="tealOutline"
            size={28}
            onPress={() => openServerPage(circle.page)}
          />
        )}
      </View>
      <Band />
    </View>
  );
}

const styles = createStyles({
  top: { gap: 12, paddingHorizontal: space.gutter, paddingBottom: 20, backgroundColor: 'rgba(0,0,0,0.63)' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0 },
  creator: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  circle: { height: 56, paddingHorizontal: space.gutter, backgroundColor: color.white },
});
