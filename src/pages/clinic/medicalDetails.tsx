import { useRef, useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import { NavigationBar } from '@/components/NavigationBar';
import { Datum, Review, Visibility } from '@/models/Datum';
import { open, useQuery } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { BarStar, BarTool } from '@/ui/BottomBar/BarTool';
import { Hairline } from '@/ui/Divider';
import { askStorageAccess } from '@/utils/media/photoAccess';
import { toggleAtOnce } from '@/utils/posts/toggleAtOnce';

import { DocumentHead } from './document/DocumentHead';
import { DocumentPoster } from './document/DocumentPoster';
import { DocumentPreview } from './document/DocumentPreview';
import { ReviewRejectedBar } from './document/ReviewRejectedBar';
import { useCircleAndCode } from './document/useCircleAndCode';
import { useDocumentFile } from './document/useDocumentFile';
import { useDocumentPurchase } from './document/useDocumentPurchase';
import { useMailForm } from './document/useMailForm';
import { useShareUnlock } from './document/useShareUnlock';
import { ProgressWindow } from './files/progress';
import { documentCollect } from './parts/collectToggle';
import { DocumentBar, DownloadButton } from './parts/DocumentBar';
import { useDatum } from './parts/useDatum';

const document = { Record: Datum, collect: documentCollect };

export default function DocumentPage() {
  const { id = '' } = useQuery<'/pages/clinic/medicalDetails'>();
  const { value: datum, isLoading, reload } = useDatum(document, () => Api.datumDetails({ id }));
  useLoadingOverlay(isLoading);

  const file = useDocumentFile(id, datum);
  const purchase = useDocumentPurchase(id, file.askAddress);
  const isShared = useShareUnlock(id);
  const { circle, codeUrl, needCode } = useCircleAndCode(datum);
  const [openMailForm, mailForm] = useMailForm(datum, file.askAddress);
  const [checkCertified, cardGuide] = useCardGuide();
  const [cover, setCover] = useState<'share' | 'poster'>();
  const uncover = () => setCover(undefined);

  // The addresses of the preview pages expire, and a new record brings new ones.
  const hasReloaded = useRef(false);
  function reloadOnce() {
    if (hasReloaded.current) return;
    hasReloaded.current = true;
    void reload();
  }

  if (!datum) return <NavigationBar />;

  const isPrivate = datum.securityLevel === Visibility.private;
  const isPayable = datum.price > 0 && !file.hasAddress && !purchase.isBought;
  const isLocked = datum.price <= 0 && !file.isOwn && !isShared;

  async function download() {
    if (!checkCertified()) return;
    if (isPayable) await purchase.buy();
    else if (isLocked) setCover('share');
    else if (await askStorageAccess()) await file.download();
  }

  async function showPoster() {
    if (await needCode()) setCover('poster');
  }

  return (
    <>
      <View testID="document" style={styles.fill}>
        <NavigationBar
          onQrcode={showPoster}
          showShare={datum.status === Review.approved && !isPrivate}
          customHandleShare={() => setCover('share')}
        />
        <DocumentHead datum={datum} circle={circle} />
        <Hairline />
        <DocumentPreview
          datum={datum}
          copy={file.copy}
          hasAddress={file.hasAddress}
          onOpen={file.openCopy}
          onPageFailed={reloadOnce}
        />

        {datum.status === Review.rejected && !isPrivate ? (
          <ReviewRejectedBar
            onPress={() =>
              open('/pages/upload-medicalData/checkAdvice', { reason: datum.checkReason, id: datum.id })
            }
          />
        ) : (
          <DocumentBar isDownloaded={!!file.copy}>
            {!isPrivate && (
              <BarStar
                isCollected={datum.isCollected}
                onPress={() => checkCertified() && toggleAtOnce(datum, documentCollect)}
              />
            )}
            <BarTool title="发送" icon="envelope-simple" onPress={() => checkCertified() && openMailForm()} />
            {!file.copy && <DownloadButton price={isPayable ? datum.price : undefined} onPress={download} />}
            {file.copy && phone.isAndroid && (
              <BarTool title="打开文档" icon="folder-open" onPress={file.openCopy} />
            )}
            {file.copy && phone.isIos && (
              <BarTool title="浏览器打开" icon="compass" onPress={file.openInBrowser} />
            )}
          </DocumentBar>
        )}
      </View>

      {mailForm}
      <ProgressWindow progress={file.progress} />
      {cover === 'share' && (
        <MoreShareButsModel
          options={shareOptionsOf(datum)}
          showTimeline="1"
          largeTitle={isLocked ? '分享一下解锁资料' : ''}
          onClose={uncover}
        />
      )}
      {cover === 'poster' && <DocumentPoster datum={datum} codeUrl={codeUrl} onClose={uncover} />}
      {cardGuide}
    </>
  );
}

const shareOptionsOf = ({ id, title }: Datum) => ({
  title: `${title}，快来下载吧～`,
  description: '海量医学资料尽在Vesko',
  webpageUrl: `${settings.siteHost}/#/datum/${id}`,
  thumbImageUrl: settings.documentThumbnail,
  type: '1',
});

const styles = createStyles({
  fill: { flex: 1 },
});
