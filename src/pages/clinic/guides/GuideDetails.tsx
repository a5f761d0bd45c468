import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { pageAddress } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import type { Api } from '@/services/api';
import { BarStar, BarTool } from '@/ui/BottomBar/BarTool';
import { DashedLine } from '@/ui/Divider';
import { Text } from '@/ui/Text';
import type { DownloadList } from '@/utils/documents/downloadLists';
import { useShareContent } from '@/utils/loading/useShareContent';
import { toggleAtOnce } from '@/utils/posts/toggleAtOnce';

import { ProgressWindow } from '../files/progress';
import { useDownload } from '../files/useDownload';
import { DocumentBar, DownloadButton } from '../parts/DocumentBar';
import { type DatumKind, useDatum } from '../parts/useDatum';
import { type MailOperation, SendTargets } from './SendTargets';

/** All that differs between the page of a guideline and that of a pathway. */
export interface GuideKind extends DatumKind {
  details: typeof Api.guideDetails;
  mail: MailOperation;
  /** The `is_practice` under which the server keeps the picture of the share card. */
  shareTexts: '2' | '3';
  /** The `type` by which the mini-program knows the page. */
  sharedAs: 'guideDetails' | 'pathDetails';
  downloads: DownloadList;
}

export function GuideDetails({ kind, id }: { kind: GuideKind; id: string }) {
  const { value: guide } = useDatum(kind, () => kind.details({ id }), { everyShow: true });
  const { value: shareContent } = useShareContent({ is_practice: kind.shareTexts }, { everyShow: true });
  const file = useDownload({ list: kind.downloads, id, onIos: 'opensPreview' });
  const [isSending, setSending] = useState(false);

  if (!guide) return <NavigationBar />;

  const path = pageAddress('/pages/tabbar/home', { type: kind.sharedAs, id });
  return (
    <>
      <NavigationBar showShare shareOptions={{ ...shareContent, title: guide.title, path }} />
      <ScrollView contentContainerStyle={styles.body}>
        <Text role="heading" variant="headline">
          {guide.title}
        </Text>
        <View style={styles.facts}>
          <Text variant="small" color="meta">{`发布日期:  ${guide.date}`}</Text>
          {guide.creators.length > 0 && (
            <Text variant="small" color="meta">{`制定者:  ${guide.createsString}`}</Text>
          )}
        </View>
        <DashedLine />
        <Text variant="reading">{guide.subject}</Text>
      </ScrollView>
      <DocumentBar isDownloaded={!!file.copy}>
        <BarStar isCollected={guide.isCollected} onPress={() => toggleAtOnce(guide, kind.collect)} />
        <BarTool title="发送" icon="paper-plane-tilt" onPress={() => setSending(true)} />
        {file.copy ? (
          <BarTool title="打开文档" icon="folder-open" onPress={file.openCopy} />
        ) : (
          <DownloadButton onPress={() => file.download(guide, async () => guide.downloadUrl)} />
        )}
      </DocumentBar>
      <SendTargets guide={guide} mail={kind.mail} visible={isSending} onClose={() => setSending(false)} />
      <ProgressWindow progress={file.progress} />
    </>
  );
}

const styles = createStyles({
  body: { gap: 14, paddingHorizontal: space.gutter, paddingTop: 6, paddingBottom: 24 },
  facts: { gap: 4 },
});
