import { useState } from 'react';

import { settings } from '@/base/settings';
import { PersonalListKind } from '@/models/PersonalListKind';
import { host } from '@/platform/host';
import { open } from '@/platform/navigation';

import { Entry, EntryGrid } from './EntryGrid';
import { useUpdate } from './useUpdate';

const toQuestions = (tabId: number) => () => open('/pages/person/qa', { tabId });
const toDocuments = (tabId: number) => () => open('/pages/clinic/my-source', { tabId });

export function QA() {
  return (
    <EntryGrid title="我的问答">
      <Entry label="我的提问" icon="question-duotone" onPress={toQuestions(1)} />
      <Entry label="我的回答" icon="note-pencil-duotone" onPress={toQuestions(2)} />
      <Entry label="我的关注" icon="bell-duotone" onPress={toQuestions(3)} />
      <Entry label="我收藏的" icon="star-duotone" onPress={toQuestions(4)} />
    </EntryGrid>
  );
}

export function MySource() {
  return (
    <EntryGrid title="我的资料">
      <Entry label="我的下载" icon="download-simple-duotone" onPress={toDocuments(1)} />
      <Entry label="我的收藏" icon="folder-simple-duotone" onPress={toDocuments(2)} />
      <Entry label="我的上传" icon="file-arrow-up-duotone" onPress={toDocuments(3)} />
    </EntryGrid>
  );
}

export function Others() {
  const [offersUpdate] = useState(() => host.offers('updateRN'));
  const { hasNewVersion, update, busy } = useUpdate();
  return (
    <EntryGrid title="其他">
      <Entry
        label="  收藏  "
        icon="book-open-text-duotone"
        onPress={() => open('/pages/person/daka-list', { enterType: PersonalListKind.collections })}
      />
      <Entry label="邀请好友" icon="gift-duotone" onPress={() => open('/pages/invite-code/my-invite')} />
      <Entry
        label="关注我们"
        icon="users-duotone"
        onPress={() => open('/pages/advanced-web-view/index', { url: `${settings.siteHost}/#/attention` })}
      />
      {offersUpdate && (
        <Entry
          label="更新版本"
          icon="arrows-clockwise-duotone"
          badge={hasNewVersion ? '有新版' : ''}
          busy={busy}
          onPress={update}
        />
      )}
    </EntryGrid>
  );
}
