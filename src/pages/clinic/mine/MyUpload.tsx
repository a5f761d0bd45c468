import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { documentPages } from '@/components/MedicalDataTabs/PagedDocuments';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { Review, Visibility } from '@/models/Datum';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { useOpenDocument } from '@/utils/documents/useOpenDocument';

import { MySourceItem } from './MySourceItem';

const ANY = -3;

const ALL = { title: '全部', status: ANY, securityLevel: ANY };
const FILTERS = [
  ALL,
  { title: '公开', status: ANY, securityLevel: Visibility.public },
  { title: '审核中', status: Review.pending, securityLevel: ANY },
  { title: '未通过', status: Review.rejected, securityLevel: ANY },
  { title: '仅自己可见', status: ANY, securityLevel: Visibility.private },
];

export function MyUpload() {
  const openDocument = useOpenDocument();
  const [filter, setFilter] = useState(ALL);
  const uploads = usePagedListLoader({ ...documentPages, requestMethod: Api.datumMine, requestData: filter });

  function choose(next: typeof ALL) {
    setFilter(next);
    uploads.getData(next === filter ? 'refresh' : 'restart', next);
  }

  return (
    <PagedList
      {...useTabScroll()}
      loader={uploads}
      pullDown={false}
      header={
        <View style={styles.filters}>
          {FILTERS.map((each) => (
            <Chip key={each.title} title={each.title} chosen={each === filter} onPress={() => choose(each)} />
          ))}
        </View>
      }
      renderItem={(item) => <MySourceItem item={item} onPress={openDocument} />}
    />
  );
}

const styles = createStyles({
  filters: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: space.gutter,
    paddingTop: 12,
    paddingBottom: 4,
  },
});
