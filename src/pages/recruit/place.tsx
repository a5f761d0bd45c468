/*
 * Lists the trial places of one project, whose id comes from the query. The project's detail is
 * requested, parsed into a `RecruitProject`, and only its places are handed to `PlaceCards`.
 */
import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { RecruitProject } from '@/models/RecruitProject';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

import { PlaceCards } from './projects/PlaceCards';

export default function TrialPlacesPage() {
  const { id = '' } = useQuery<'/pages/recruit/place'>();
  // While there is no parsed project, the fallback below passes an empty array, so the bar stands
  // alone.
  const project = useLoaded(
    () => Api.projectDetail({ projectId: id, code: '' }),
    RecruitProject.parseJson,
  ).value;

  return (
    <>
      <NavigationBar title="试验地点" />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <PlaceCards places={project?.places ?? []} />
      </ScrollView>
    </>
  );
}

const styles = createStyles({
  content: { paddingTop: 10, paddingBottom: 44, paddingHorizontal: space.gutter },
});
