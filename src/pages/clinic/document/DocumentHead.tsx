import { ScrollView, View } from 'react-native';

import { jpegAddress } from '@/base/imageAddress';
import { shortened } from '@/base/shortened';
import { space } from '@/base/tokens';
import { CircleTagChip } from '@/components/CircleTagChip';
import type { CircleInfo } from '@/models/CircleInfo';
import type { Datum } from '@/models/Datum';
import type { User } from '@/models/User';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

import { megabytes } from '../parts/documentCodes';

const PREVIEWED_PAGES = 3;
const LONGEST_NICKNAME = 10;

const extentOf = ({ totalPage, size }: Datum) =>
  totalPage
    ? `文件预览${Math.min(totalPage, PREVIEWED_PAGES)}页共${totalPage}页，请点击下载保存到本地或在我的资料中查看`
    : `文件预计${megabytes(size).toFixed(2)}M请先点击下载保存到本地 或在我的资料查看`;

export function DocumentHead({ datum, circle }: { datum: Datum; circle: CircleInfo | undefined }) {
  return (
    <View style={styles.head}>
      <ScrollView bounces={false} style={styles.title}>
        <Text role="heading" variant="headline">
          {datum.title}
        </Text>
      </ScrollView>
      {datum.user && <UploaderRow user={datum.user} circle={circle} />}
      <Text variant="meta" color="meta">
        {extentOf(datum)}
      </Text>
    </View>
  );
}

function UploaderRow({ user, circle }: { user: User; circle: CircleInfo | undefined }) {
  return (
    <View style={styles.row}>
      <Tap hitSlop={5} onPress={() => openMember(user.id)} style={styles.uploader}>
        <Avatar src={jpegAddress(user.avatarUrl)} level={user.personal_auth} />
        <View>
          <Text variant="name">{shortened(user.nickName, LONGEST_NICKNAME)}</Text>
          <Text variant="micro" color="meta">
            上传了资料
          </Text>
        </View>
      </Tap>
      <CircleTagChip circleObj={circle} style={styles.circle} />
    </View>
  );
}

const styles = createStyles({
  head: { gap: 9, paddingHorizontal: space.gutter, paddingTop: 6, paddingBottom: 12 },
  // Of a very long title it cuts the eighth line in half, which shows that there is more.
  title: { flexGrow: 0, maxHeight: 225 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  uploader: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  circle: { flex: 1, minWidth: 0, justifyContent: 'flex-end' },
});
