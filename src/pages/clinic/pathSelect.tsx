/*
 * Lists the pathways of the category named in the query, page by page, with the card of that
 * category's circle on top once both the circle and its members are there. One response feeds it
 * all: the loader hands each page to readPage, which takes the title and the circle out of it and
 * returns the rows. The circle's id then drives the loading of the members.
 */
import { useState } from 'react';

import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import { CircleCard } from '@/components/CircleCard';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { CircleInfo } from '@/models/CircleInfo';
import { Pathway } from '@/models/Guideline';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useNewestMembers } from '@/utils/circles/useNewestMembers';

import { useGuideRows } from './guides/GuideItem';
import { bareList, barePages } from './parts/bareLists';

/** The pathways of one category, under the card of its circle. */
export default function PathwayCategoryPage() {
  const { id } = useQuery<'/pages/clinic/pathSelect'>();
  const [renderRow, guide] = useGuideRows();
  const [title, setTitle] = useState('');
  const [circle, setCircle] = useState<CircleInfo>();
  const members = useNewestMembers(circle?.id);

  /** Every page also tells of the category. */
  function readPage(data: unknown) {
    const category = fields(data).at('cate');
    if (!category.isMissing) setTitle(category.text('name'));
    const named = category.maybe('circle_info', CircleInfo.parseJson);
    // The first circle found is kept, so a later page neither replaces it nor clears it by naming
    // none.
    setCircle((known) => known ?? named);
    // With neither a value nor a load under way, a further page that names the circle gives its
    // members another try.
    const haveMembersFailed = !members.value && !members.isLoading;
    if (named && haveMembersFailed) void members.reload();
    return rowsAs(Pathway.parseJson)(fields(data).raw('list'));
  }

  // `||` also catches an empty id, which then falls back to the default category.
  const pathways = usePagedListLoader({
    ...barePages,
    requestMethod: Api.pathSelectSearchList,
    requestData: { cateId: id || settings.defaultLibraryIds.pathwayCategory },
    handleData: readPage,
  });

  return (
    <>
      <NavigationBar title={title} />
      <PagedList
        {...bareList}
        loader={pathways}
        renderItem={renderRow}
        header={
          circle &&
          members.value && <CircleCard circleObj={{ ...circle, user: members.value }} style={styles.card} />
        }
      />
      {guide}
    </>
  );
}

const styles = createStyles({
  card: { marginTop: 12, marginBottom: 6, marginHorizontal: space.gutter },
});
