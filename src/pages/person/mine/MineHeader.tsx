import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import { BarIcon } from '@/components/NavigationBar';
import type { ProfessionInfo } from '@/models/ProfessionInfo';
import type { User } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Counts } from '@/ui/Counts';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { GenderIcon, hasGenderIcon } from '../marks/GenderIcon';
import { useMarks } from '../marks/useMarks';
import { ProfessionLine } from './ProfessionLine';
import { ownProfessionNames } from './professionWords';

export function MineHeader({ user, profession }: { user: User; profession: ProfessionInfo | undefined }) {
  const { level } = useMarks('', { everyShow: true });
  const { id: userId, avatarUrl, profile } = user;
  const openHome = () => open('/pages/person/mineDetails', { userId });

  return (
    <View style={styles.header}>
      <View style={styles.bar}>
        <BarIcon label="设置" icon="gear-six" onPress={() => open('/pages/person/settings')} />
      </View>
      <View style={styles.member}>
        <Tap label="查看头像" onPress={() => ImagePreview.show({ images: [avatarUrl], index: 0 })}>
          <Avatar src={avatarUrl} size={62} level={level} />
          {level === 0 && hasGenderIcon(profile.gender) && (
            <View testID="gender" style={styles.gender}>
              <GenderIcon gender={profile.gender} size={11} />
            </View>
          )}
        </Tap>
        <View style={styles.words}>
          <Text variant="headline" numberOfLines={1}>
            {user.nickName}
          </Text>
          {profession && <ProfessionLine names={ownProfessionNames(profession)} />}
        </View>
        <Tap hitSlop={8} onPress={openHome} style={styles.home}>
          <Text variant="meta">主页</Text>
          <Icon name="caret-right" size={11} />
        </Tap>
      </View>
      <Counts
        counts={[
          { label: '动态', value: user.posts_count, onPress: openHome },
          {
            label: '粉丝',
            value: user.fansCount,
            onPress: () => open('/pages/person/fans-list', { userId }),
          },
          {
            label: '关注',
            value: user.followCount,
            onPress: () => open('/pages/person/follow-list', { userId }),
          },
          { label: '好友', value: user.friendCount, onPress: () => open('/pages/person/friend-list') },
        ]}
      />
    </View>
  );
}

const styles = createStyles({
  header: { paddingBottom: 13, backgroundColor: color.white },
  bar: { alignItems: 'flex-end', marginRight: 5, marginBottom: -4 },
  member: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 13,
    marginHorizontal: space.form,
    marginBottom: 15,
  },
  gender: {
    position: 'absolute',
    right: -1,
    bottom: -1,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: color.white,
    borderRadius: radius.pill,
    backgroundColor: color.idle,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  home: {
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.pill,
  },
});
