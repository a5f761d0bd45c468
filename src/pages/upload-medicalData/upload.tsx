import { View } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { host } from '@/platform/host';
import { pageAddress, replace, usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { usePickDocument } from '../clinic/files/pickDocument';

export default function UploadPage() {
  const page = usePage();
  const { topicType = '' } = useQuery<'/pages/upload-medicalData/upload'>();
  const pickDocument = usePickDocument();

  const pickInWechat = () =>
    host.wechatLaunchMiniApp({
      path: pageAddress('/pages/tabbar/home', { type: 'uploadMedical', topicType }),
    });

  async function pickOnPhone() {
    const picked = await pickDocument();
    if (picked && page.isOnTop()) {
      replace('/pages/upload-medicalData/uploadSetting', { query: JSON.stringify(picked), topicType });
    }
  }

  return (
    <>
      <NavigationBar title="上传" />
      <View style={styles.cards}>
        <SourceCard
          icon="wechat-logo-duotone"
          title="微信文档上传"
          description="从微信聊天中选择文档上传，支持文件"
          onPress={pickInWechat}
        />
        <SourceCard
          icon="file-text-duotone"
          title="本地文档上传"
          description="本地文件管理选择文档上传，支持文件"
          onPress={pickOnPhone}
        />
      </View>
    </>
  );
}

interface SourceCardProps {
  icon: IconName;
  title: string;
  description: string;
  onPress: () => void;
}

function SourceCard({ icon, title, description, onPress }: SourceCardProps) {
  return (
    <Tap onPress={() => onPress()} style={styles.card}>
      <Icon name={icon} size={40} />
      <View style={styles.words}>
        <Text variant="title">{title}</Text>
        <Text variant="small" color="meta">{`${description}\n格式有 Word、PPT、PDF`}</Text>
      </View>
      <Icon name="caret-right" size={15} color="idle" />
    </Tap>
  );
}

const styles = createStyles({
  cards: { gap: 16, padding: space.form },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: 14,
    paddingVertical: 22,
    borderRadius: radius.card,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  words: { flex: 1, gap: 4 },
});
