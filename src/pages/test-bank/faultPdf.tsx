import { useState } from 'react';
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { Send } from '@/components/Send';
import { FileIcon } from '@/images/FileIcon';
import { withLoading } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { usePage, useQuery } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { downloadFile } from '@/services/download';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { DocumentView } from '@/ui/DocumentView';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { askStorageAccess } from '@/utils/media/photoAccess';

import { useExportedAddress } from './book/useExportedAddress';

/** The exported wrong questions. Android's web view shows no PDF, so there the file is downloaded and handed on. */
export default function WrongBookPdfPage() {
  const page = usePage();
  const { url = '', uuid = '', name = '' } = useQuery<'/pages/test-bank/faultPdf'>();
  const address = useExportedAddress(url, uuid);
  const [file, setFile] = useState('');
  const [isMailing, setIsMailing] = useState(false);
  const [email, setEmail] = useState('');

  const [download] = useSubmitOnce(async () => {
    const { tempFilePath } = await withLoading(downloadFile({ url: address }), { text: '下载中' });
    setFile(tempFilePath);
  });

  async function downloadOrOpen() {
    if (file) host.openDocument({ tempFilePath: file, type: '1' });
    else if ((await askStorageAccess()) && page.isOnTop()) await download();
  }

  return (
    <>
      <NavigationBar title="错题下载" />
      {phone.isIos ? (
        <View style={styles.fill}>{!!address && <DocumentView address={address} />}</View>
      ) : (
        <View style={styles.panel}>
          {address ? (
            <Tap onPress={downloadOrOpen} style={styles.file}>
              <FileIcon kind="pdf" />
              <Text color={file ? 'actText' : 'ink'}>{file ? '点击打开文档' : '请先下载文档'}</Text>
            </Tap>
          ) : (
            <Text color="meta">加载中...</Text>
          )}
        </View>
      )}
      {!!address && (
        <BottomBar kind="buttons">
          <Button
            title="发送微信"
            kind="quiet"
            onPress={() => host.wechatSendFile({ fileUrl: address, title: `${name}错题本` })}
            style={styles.button}
          />
          <Button title="发送邮件" kind="quiet" onPress={() => setIsMailing(true)} style={styles.button} />
          {!phone.isIos && (
            <Button
              title={file ? '打开文档' : '下载文档'}
              kind="teal"
              onPress={downloadOrOpen}
              style={[styles.button, !!file && styles.downloaded]}
            />
          )}
        </BottomBar>
      )}
      <Send
        isFaultBook
        guideDetails={{ id: address }}
        isShowPostModel={isMailing}
        setIsShowPostModel={setIsMailing}
        emailString={email}
        setEmailString={setEmail}
      />
    </>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.ground },
  file: { alignItems: 'center', gap: 12, padding: 24 },
  button: { flex: 1, paddingHorizontal: 0 },
  downloaded: { backgroundColor: color.green },
});
