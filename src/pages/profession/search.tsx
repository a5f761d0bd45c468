import { EmptyView } from '@/components/PagedList/EmptyView';
import { AboveKeyboard } from '@/platform/keyboard';
import { List } from '@/platform/List';
import { useOneMove, useRestartedTimer } from '@/platform/navigation';
import { useAppSelector } from '@/store';
import { SearchField } from '@/ui/SearchField';

import { OptionRow } from './pickers/OptionRow';
import { returnWith } from './pickers/useItemPicker';
import { useRemoteSearch } from './pickers/useRemoteSearch';

const TYPING_PAUSE_MS = 500;

export default function OptionSearchPage() {
  const once = useOneMove();
  const item = useAppSelector((state) => state.profession.fillingItem);
  const { found, search, loadMore } = useRemoteSearch(item?.api ?? '');
  const restartTimer = useRestartedTimer();
  const searchAfterPause = (text: string) => restartTimer(TYPING_PAUSE_MS, () => search(text));

  return (
    <AboveKeyboard>
      <SearchField
        autoFocus
        placeholder={item?.id === 'hospital_id' ? '请输入医院全称' : '搜索关键字'}
        onChangeText={searchAfterPause}
      />
      {found.choice !== undefined && (
        <List
          key={found.choice}
          data={found.data}
          renderItem={({ item: { id, name } }) => (
            <OptionRow name={name} onPress={() => once(() => returnWith({ id, name }, 1))} />
          )}
          onEndReached={loadMore}
          onEndReachedThreshold={0.1}
          ListEmptyComponent={<EmptyView />}
        />
      )}
    </AboveKeyboard>
  );
}
