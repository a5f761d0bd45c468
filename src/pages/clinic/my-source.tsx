import { NavigationBar } from '@/components/NavigationBar';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { useQuery } from '@/platform/navigation';

import { MyCollection, MyDownloads } from './mine/lists';
import { MyUpload } from './mine/MyUpload';

const TABS = [
  { type: '1', title: '我的下载', list: <MyDownloads /> },
  { type: '2', title: '我的收藏', list: <MyCollection /> },
  { type: '3', title: '我的上传', list: <MyUpload /> },
];

export default function MyDocumentsPage() {
  const { tabId } = useQuery<'/pages/clinic/my-source'>();

  return (
    <>
      <NavigationBar title="我的资料" />
      <TitledTabs
        titles={TABS.map(({ title }) => title)}
        strip={{ titleFontSize: 28, titleFontSizeActive: 30 }}
        opensOn={TABS.findIndex(({ type }) => type === tabId)}
        renderPage={(index) => TABS[index]?.list}
      />
    </>
  );
}
