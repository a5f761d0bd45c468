import { EmptyView } from '@/components/PagedList/EmptyView';
import type { ProfessionOption } from '@/models/ProfessionOption';
import { AboveKeyboard } from '@/platform/keyboard';
import { List } from '@/platform/List';
import { useOneMove, useRestartedTimer } from '@/platform/navigation';
import { SearchField } from '@/ui/SearchField';

import { OptionRow } from './OptionRow';
import { useRemoteSearch } from './useRemoteSearch';

const TYPING_PAUSE_MS = 500;

interface OptionSearchProps {
  /** The path or whole address that is searched. */
  address: string;
  placeholder: string;
  /** Is expected to leave the page; a second tap does not call it again. */
  onChoose: (option: Pick<ProfessionOption, 'id' | 'name'>) => void;
}

/** The body of a page on which a hospital or a school is found by its name. */
export function OptionSearch({ address, placeholder, onChoose }: OptionSearchProps) {
  const once = useOneMove();
  const { found, search, loadMore } = useRemoteSearch(address);
  const restartTimer = useRestartedTimer();
  const searchAfterPause = (text: string) => restartTimer(TYPING_PAUSE_MS, () => search(text));

  return (
    <AboveKeyboard>
      <SearchField autoFocus placeholder={placeholder} onChangeText={searchAfterPause} />
      {found.choice !== undefined && (
        <List
          key={found.choice}
          data={found.data}
          renderItem={({ item: { id, name } }) => (
            <OptionRow name={name} onPress={() => once(() => onChoose({ id, name }))} />
          )}
          onEndReached={loadMore}
          onEndReachedThreshold={0.1}
          ListEmptyComponent={<EmptyView />}
        />
      )}
    </AboveKeyboard>
  );
}
