import { fields } from '@/base/fields';
import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { Pathway } from '@/models/Guideline';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Band } from '@/ui/Divider';
import { Row } from '@/ui/Row';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';

import { useGuideRows } from './guides/GuideItem';
import { SearchHome, useSearch } from './parts/SearchHome';

function readCategory(json: unknown) {
  const from = fields(json);
  return { id: from.text('id'), name: from.text('name'), count: from.count('articles_count') };
}

export default function PathwaysPage() {
  const [renderRow, guide] = useGuideRows();
  const categories = useRows(Api.pathSelectCateList, readCategory, { everyShow: true });
  const search = useSearch({
    request: (name, page) => Api.pathSearch({ name, page }),
    read: Pathway.parseJson,
    searchesOn: 'typing',
  });

  return (
    <>
      <NavigationBar title="临床路径" />
      <SearchHome search={search} placeholder="搜临床路径" renderItem={renderRow}>
        <Band />
        {!search.isSearching && categories.length > 0 && (
          <>
            <SectionHeading title="路径分类" style={styles.heading} />
            {categories.map(({ id, name, count }) => (
              <Row key={id} label={name} onPress={() => open('/pages/clinic/pathSelect', { id })}>
                <Text variant="small" color="meta">{`${count}篇`}</Text>
              </Row>
            ))}
          </>
        )}
      </SearchHome>
      {guide}
    </>
  );
}

const styles = createStyles({
  heading: { marginTop: 16, marginBottom: 4, marginHorizontal: space.form },
});
