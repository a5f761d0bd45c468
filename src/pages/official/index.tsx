import { View } from 'react-native';

import { settings } from '@/base/settings';
import { toastSuccess } from '@/platform/dialogs';
import { createStyles, px } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Button } from '@/ui/Button';
import { UnfoldingPicture } from '@/ui/Picture/proportioned';
import { Text } from '@/ui/Text';
import { saveToAlbum } from '@/utils/media/saveToAlbum';
import { useGlobalConfig } from '@/utils/startInfo';

const CODE_WIDTH = 305;

/** The QR code of the WeChat official account, to be saved and scanned there. */
export default function OfficialAccountPage() {
  const address = useGlobalConfig()?.officialUrl || settings.officialAccountQr;

  const [save] = useSubmitOnce(async () => {
    if (await saveToAlbum(address)) toastSuccess('保存成功');
  });

  return (
    <View style={styles.page}>
      <Text variant="headline">保存图片后用微信扫码</Text>
      <Text variant="headline">关注公众号及时接受消息</Text>
      <View style={styles.code}>
        <UnfoldingPicture
          src={address}
          width={px(CODE_WIDTH)}
          loadingHeight={px(CODE_WIDTH)}
          label="公众号二维码"
        />
      </View>
      <Button title="保存图片" onPress={save} style={styles.save} />
    </View>
  );
}

const styles = createStyles({
  page: { alignItems: 'center', paddingVertical: 32 },
  code: { marginVertical: 28 },
  save: { width: CODE_WIDTH },
});
