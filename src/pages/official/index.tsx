import { useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { toastSuccess } from '@/platform/dialogs';
import { createStyles, px } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Button } from '@/ui/Button';
import { Picture } from '@/ui/Picture';
import { Text } from '@/ui/Text';
import { saveToAlbum } from '@/utils/media/saveToAlbum';
import { useGlobalConfig } from '@/utils/startInfo';

const CODE_WIDTH = 305;

/** The QR code of the WeChat official account, to be saved and scanned there. */
export default function OfficialAccountPage() {
  const address = useGlobalConfig()?.officialUrl || settings.officialAccountQr;
  const [codeHeight, setCodeHeight] = useState(0);
  const [save] = useSubmitOnce(async () => {
    if (await saveToAlbum(address)) toastSuccess('保存成功');
  });

  return (
    <View style={styles.page}>
      <Text variant="headline">保存图片后用微信扫码</Text>
      <Text variant="headline">关注公众号及时接受消息</Text>
      {/* A phone loads no picture into a view without a size, so only the frame around it starts at no height. */}
      <View style={[styles.frame, { height: px(codeHeight) }]}>
        <Picture
          src={address}
          fit="contain"
          label="公众号二维码"
          onLoad={({ width, height }) => setCodeHeight(width > 0 ? (CODE_WIDTH * height) / width : 0)}
          style={{ height: px(codeHeight || CODE_WIDTH) }}
        />
      </View>
      <Button title="保存图片" onPress={save} style={styles.save} />
    </View>
  );
}

const styles = createStyles({
  page: { alignItems: 'center', paddingVertical: 32 },
  frame: { width: CODE_WIDTH, marginVertical: 28, overflow: 'hidden' },
  save: { width: CODE_WIDTH },
});
