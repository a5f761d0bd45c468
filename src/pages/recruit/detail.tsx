import { ScrollView, View } from 'react-native';

import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { RecruitProject } from '@/models/RecruitProject';
import { withLoading } from '@/platform/dialogs';
import { open, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Band } from '@/ui/Divider';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { ExpectedIncome, NumberedSection, ProjectHeader } from './projects/detailSections';
import { PlaceCards } from './projects/PlaceCards';
import { ProblemsCarousel, useCommonProblems } from './projects/ProblemsCarousel';
import { ShareBar } from './projects/ShareBar';

const SHOWN_PLACES = 3;

export default function ProjectDetailPage() {
  const { id = '', hide, user_code: code = '' } = useQuery<'/pages/recruit/detail'>();
  const mayShare = hide !== '1';
  const safeArea = useSafeArea();
  const problems = useCommonProblems();
  const project = useLoaded(
    () => withLoading(Api.projectDetail({ projectId: id, code }), { text: '' }),
    RecruitProject.parseJson,
    // It is the same for every member, and the overlay would come at a return.
    { followsChanges: false },
  ).value;

  return (
    <>
      <NavigationBar title="项目详情" />
      {!!project?.id && (
        <>
          <ScrollView bounces={false} contentContainerStyle={!mayShare && { paddingBottom: safeArea.bottom }}>
            <ProjectHeader project={project} />
            <Band />
            {problems.length > 0 && (
              <View style={styles.problems}>
                <ProblemsCarousel problems={problems} />
              </View>
            )}
            <View style={styles.block}>
              <SectionHeading title="整体简介" />
              <NumberedSection number={1} title="项目介绍" markup={project.introduction} />
              <NumberedSection number={2} title="招募标准" markup={project.standard} />
            </View>
            <Band />
            <View style={styles.block}>
              <SectionHeading
                title="试验地点"
                onMore={() => open('/pages/recruit/place', { id: project.id })}
              >
                <MoreLink words="查看全部试验地点" />
              </SectionHeading>
              <PlaceCards places={project.places.slice(0, SHOWN_PLACES)} />
              {mayShare && <ExpectedIncome price={project.price} />}
              <Text variant="meta" color="actText">
                {`药品临床实验登记与信息公布平台：${settings.recruitment.registrationNumber}`}
              </Text>
            </View>
          </ScrollView>
          {mayShare && <ShareBar project={project} />}
        </>
      )}
    </>
  );
}

const styles = createStyles({
  problems: { marginTop: 13, marginBottom: -8 },
  block: { gap: 14, paddingVertical: 16, paddingHorizontal: space.gutter },
});
