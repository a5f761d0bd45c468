import { View } from 'react-native';

import { color } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { SystemMessage } from '@/models/SystemMessage';
import { openServerPage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Text } from '@/ui/Text';

import { SYSTEM_NOTICE_KINDS } from '../notices/kinds';
import { SystemNoticeCard } from '../notices/SystemNoticeCard';

const WALLET_NOTICES = '5';

export default function SystemNoticesPage() {
  const { type } = useQuery<'/pages/messages/system/list'>();
  const notices = usePagedListLoader({
    requestMethod: Api.systemMessageList,
    requestData: { type: type || WALLET_NOTICES },
    handleData: rowsAs(SystemMessage.parseJson),
  });

  return (
    <View style={styles.page}>
      <NavigationBar title={SYSTEM_NOTICE_KINDS.find((kind) => kind.type === type)?.title ?? '消息通知'} />
      <PagedList
        loader={notices}
        renderItem={(notice) => (
          <SystemNoticeCard message={notice} onPress={() => openServerPage(notice.page)} />
        )}
        pullDown={false}
        empty={
          <Text variant="small" color="quietText" style={styles.empty}>
            哎呦，暂无内容哦～
          </Text>
        }
      />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.ground },
  empty: { paddingTop: 240, textAlign: 'center' },
});
