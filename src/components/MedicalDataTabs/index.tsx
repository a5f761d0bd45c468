import { useState } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { ClassDataHeader, SpecialDataHeader } from '@/components/DocumentList';
import { DocumentCategory } from '@/models/DocumentCategory';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { store, useAppSelector } from '@/store';
import { medicalActions } from '@/store/medical';
import { Chip } from '@/ui/Chip';
import { CollapsibleTabs } from '@/ui/CollapsibleTabs';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { MedicalDataList, SearchedDocuments } from './MedicalDataList';

interface MedicalDataTabsProps {
  /** The library's home, with a card for each class; otherwise the page of one class. */
  isShowClass?: boolean;
  /** The id of the category whose documents are listed. Without it, all are. */
  item?: string;
  /** Shows nothing but one list: the documents that `text` finds, or all while it is empty. */
  isHideHeader?: boolean;
  text?: string;
}

/** The library's lists under a header that scrolls away. Nothing is drawn until the categories are known. */
export function MedicalDataTabs({
  isShowClass = false,
  item,
  isHideHeader,
  text = '',
}: MedicalDataTabsProps) {
  const categories = useCategories();
  const [tab, setTab] = useState(0);

  const chosen = categories.find(({ id }) => String(id) === item) ?? categories[0];
  if (!chosen) return null;
  if (isHideHeader) return <SearchedDocuments key={text} text={text} />;

  const Bar = isShowClass ? ChipBar : TextBar;
  return (
    <CollapsibleTabs
      count={2}
      index={tab}
      onIndexChange={setTab}
      header={
        <View style={styles.header}>
          {isShowClass && <ClassDataHeader TabList={categories} />}
          {chosen.children.length > 0 && <SpecialDataHeader TabList={chosen} />}
        </View>
      }
      renderBar={() => <Bar tab={tab} onChange={setTab} />}
      renderPage={(index) => <MedicalDataList cateId={item} index={index} isShowClass={isShowClass} />}
    />
  );
}

/** Asked for until they have come once; the store then keeps them. */
function useCategories() {
  const categories = useAppSelector((state) => state.medical.medicalDataTab);
  const areMissing = categories.length === 0;
  const { isLoading } = useLoaded(
    () => (areMissing ? Api.datumSelectCateList() : undefined),
    (data) => store.dispatch(medicalActions.changeTabs(rowsAs(DocumentCategory.parseJson)(data))),
  );
  useLoadingOverlay(areMissing && isLoading);
  return categories;
}

interface BarProps {
  tab: number;
  onChange: (tab: number) => void;
}

function ChipBar({ tab, onChange }: BarProps) {
  return (
    <View style={styles.bar}>
      <Text role="heading" variant="title" style={styles.heading}>
        下载推荐
      </Text>
      {['推荐', '最新'].map((title, index) => (
        <Chip key={title} title={title} chosen={index === tab} onPress={() => onChange(index)} />
      ))}
    </View>
  );
}

function TextBar({ tab, onChange }: BarProps) {
  return (
    <View role="tablist" style={[styles.bar, styles.texts]}>
      {['最新下载', '最新上传'].map((title, index) => (
        <Tap
          key={title}
          role="tab"
          aria-selected={index === tab}
          hitSlop={10}
          onPress={() => onChange(index)}
        >
          <Text color={index === tab ? 'black' : 'meta'} weight={index === tab ? '700' : '400'}>
            {title}
          </Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = createStyles({
  // Also without cards it needs a height: the lists wait for the header to be measured.
  header: { paddingBottom: 1, backgroundColor: color.white },
  bar: {
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
    backgroundColor: color.white,
  },
  heading: { flex: 1 },
  texts: { gap: 24 },
});
