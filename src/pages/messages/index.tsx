import { View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { EmptyView, PagedList, SafeAreaFooter, usePagedListLoader } from '@/components/PagedList';
import { SystemMessage } from '@/models/SystemMessage';
import { userChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { useClose, usePageScroll, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { requestMsgCount } from '@/utils/notifications/msgCount';

import { INTERACTION_KINDS } from './notices/kinds';
import { MessageCell } from './notices/MessageCell';

function kindNamed(name: string | undefined) {
  if (!name) return INTERACTION_KINDS.likeAndCollect;
  return Object.entries(INTERACTION_KINDS).find(([key]) => key === name)?.[1] ?? INTERACTION_KINDS.comment;
}

/** The likes, follows, comments or red packets that the member has received. */
export default function InteractionNoticesPage() {
  const { title, type } = kindNamed(useQuery<'/pages/messages/index'>().type);
  const notices = usePagedListLoader({
    requestMethod: Api.systemMessageList,
    requestData: { type },
    handleData: rowsAs(SystemMessage.parseJson),
    endless: true,
  });

  useEvent(userChanged, ({ id, isFollow }) =>
    notices.setData((all) =>
      all.map((notice) =>
        notice.user.id === id ? notice.with({ user: notice.user.with({ isFollow }) }) : notice,
      ),
    ),
  );
  useClose(requestMsgCount);

  return (
    <>
      <NavigationBar title={title} />
      <PagedList
        {...usePageScroll()}
        loader={notices}
        renderItem={(notice) => <MessageCell message={notice} />}
        pullDown={false}
        footer={<SafeAreaFooter />}
        empty={
          <View style={styles.empty}>
            <EmptyView title="哎呦，暂无消息～" />
          </View>
        }
      />
    </>
  );
}

const styles = createStyles({
  empty: { paddingTop: 100 },
});
