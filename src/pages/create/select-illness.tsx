/*
 * Lets the member search or browse diseases and gathers the choice in the opener's observed
 * `diseases`, which the rows and the chips both change. One list serves both ways: in search mode
 * it gets the found diseases, otherwise headings and rows merged into a flat array. The search
 * text decides between them, with `undefined` for browsing. Confirming therefore sends nothing
 * along; it just hands back.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { ChipRow, useOpenersChoices } from '@/components/Composer';
import { NavigationBar } from '@/components/NavigationBar';
import { LoadMoreFooter } from '@/components/PagedList';
import { PickerSection } from '@/components/Picker/PickerPage';
import type { Disease } from '@/models/Disease';
import { toast } from '@/platform/dialogs';
import { AboveKeyboard, dismissKeyboard } from '@/platform/keyboard';
import { List } from '@/platform/List';
import { useHandBack, useQuery } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { SearchField } from '@/ui/SearchField';
import { SectionHeading } from '@/ui/SectionHeading';
import { FirstLoading } from '@/ui/Spinner';

import { DiseaseRow, toggleDisease } from './pickers/DiseaseRow';
import { useDiseaseLists, useFoundDiseases } from './pickers/useDiseaseLists';

/** A heading or a row. */
type Line = string | Disease;

/**
 * An empty group gives no lines at all, so no heading stands above nothing.
 */
const section = (title: string, diseases: readonly Disease[]): Line[] =>
  diseases.length > 0 ? [title, ...diseases] : [];

/** The diseases of a case or an opinion. Every tap changes the composer's own list. */
export default function DiseasePickerPage() {
  const { id = '', hide } = useQuery<'/pages/create/select-illness'>();
  const { bottom } = useSafeArea();
  const { isReady, common, all, allTitle } = useDiseaseLists(id, hide === '1');

  // `undefined` outside search mode, which goes on after the box has lost the focus.
  const [text, setText] = useState<string>();
  // An emptied box holds '' and is still search mode, so clearing it does not bring the full list
  // back.
  const isSearching = text !== undefined;
  // Called outside search mode too, with '', because a hook has to run in every render.
  const found = useFoundDiseases(text ?? '');
  // The full list waits for the common diseases, which would push its rows down under the finger.
  const lines = common ? [...section('常用疾病', common), ...section(allTitle, all.data)] : [];
  // Guards both the loading of further pages and the footer. Without it, reaching the end of the
  // search results would load more of the list hidden behind them.
  const showsAll = !isSearching && !!common && all.data.length > 0;

  function endSearch() {
    dismissKeyboard();
    setText(undefined);
  }

  // Given to the list as an element, not as a component created in each render, which would
  // remount the field and lose its focus. Focusing turns `undefined` into '' and so starts search
  // mode, while text already typed is kept. Cancel is offered just within that mode.
  const header = (
    <>
      <SearchField
        placeholder="搜索疾病关键字"
        value={text ?? ''}
        onChangeText={setText}
        onFocus={() => setText(text ?? '')}
        onSubmitEditing={() => !text && toast('请输入内容')}
        onClear={() => setText('')}
        onCancel={isSearching ? endSearch : undefined}
      />
      <ChosenDiseases />
    </>
  );

  return (
    <View style={styles.page}>
      <NavigationBar title="添加疾病" />
      {isReady && (
        <AboveKeyboard>
          <List<Line>
            data={isSearching ? found : lines}
            renderItem={({ item }) =>
              typeof item === 'string' ? (
                <SectionHeading title={item} style={styles.heading} />
              ) : (
                <DiseaseRow disease={item} />
              )
            }
            getItemType={(line) => typeof line}
            onEndReachedThreshold={0.1}
            onEndReached={() => showsAll && all.getData('more')}
            ListHeaderComponent={header}
            ListFooterComponent={
              <View style={{ paddingBottom: bottom }}>
                {showsAll && <LoadMoreFooter loadingType={all.loadingType} />}
                {!isSearching && (!common || all.refreshLoading) && <FirstLoading />}
              </View>
            }
          />
        </AboveKeyboard>
      )}
    </View>
  );
}

function ChosenDiseases() {
  const { diseases } = useOpenersChoices();
  // Subscribes to the opener's list, so a tap on a disease row below updates the chips here as
  // well.
  const chosen = useObserved(diseases);
  const handBack = useHandBack();
  // Comes after the hooks, whose number must not change when the first disease is chosen.
  if (chosen.length === 0) return null;
  return (
    <>
      <PickerSection title="已选择" action={<Button title="确定" size={28} onPress={handBack} />}>
        <ChipRow
          items={chosen}
          titleOf={({ chinaName }) => chinaName}
          wraps
          removes
          onPress={(disease) => toggleDisease(diseases, disease)}
        />
      </PickerSection>
      <Band />
    </>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  heading: { marginTop: 16, marginBottom: 2, paddingHorizontal: space.gutter },
});
