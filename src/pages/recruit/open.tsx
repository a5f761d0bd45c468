/*
 * Introduces the recruitment with a header, a carousel of common problems, the number of projects
 * and the first few of them. Problems and projects are loaded by separate hooks, and each part is
 * drawn only once it has data, so a refused request leaves the rest of the page usable. The link
 * to the full list and the button at the bottom do not depend on either request.
 */
import { ScrollView, View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { RecruitProject } from '@/models/RecruitProject';
import { open } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { cardStyles } from './projects/cardStyles';
import { LandingHeader, SHEET_OVERLAP } from './projects/LandingHeader';
import { ProblemsCarousel, useCommonProblems } from './projects/ProblemsCarousel';
import { ProjectCard } from './projects/ProjectCard';
import { RightsButton, useStatusOfQuery } from './projects/RightsButton';
import { filterArguments, unrestricted } from './projects/useFilteredProjects';

/**
 * An upper bound: with two rows the page shows two cards.
 */
const SHOWN_PROJECTS = 3;

/**
 * Cuts the rows but keeps the server's `total`, so a total of 25 is announced above three cards.
 */
const readFirstProjects = (data: unknown) => ({
  projects: rowsAs(RecruitProject.parseJson)(data).slice(0, SHOWN_PROJECTS),
  total: fields(data).count('total'),
});

/** Where a doctor without recruiting rights enters the recruitment. */
export default function RecruitLandingPage() {
  // Is '-1' when the query has no `isRecruit` or an empty one, so the list page is told a status
  // in either case.
  const isRecruit = useStatusOfQuery();
  const problems = useCommonProblems();
  const { value } = useLoaded(
    () => Api.projectList({ page: '1', ...filterArguments(unrestricted) }),
    readFirstProjects,
  );
  // Before there is a value the defaults give no cards and a total of 0, which also hides the
  // count.
  const { projects = [], total = 0 } = value ?? {};

  // The `View` around the count stays even without a count: with `space-between` a lone link would
  // move to the left edge.
  return (
    <>
      <NavigationBar title="Vesko" />
      <ScrollView bounces={false} style={cardStyles.ground} contentContainerStyle={styles.content}>
        <LandingHeader />
        <View style={styles.sheet}>
          {problems.length > 0 && (
            <View testID="problems">
              <SectionHeading title="常见问题" style={styles.heading} />
              <ProblemsCarousel problems={problems} />
            </View>
          )}
          <View style={styles.countRow}>
            <View>
              {total > 0 && (
                <Text>
                  {'共有 '}
                  <Text color="tealText" weight="700">{`${total}个`}</Text>
                  {' 项目在招募'}
                </Text>
              )}
            </View>
            <Tap hitSlop={px(13)} onPress={() => open('/pages/recruit/list', { isRecruit })}>
              <MoreLink words="查看全部" />
            </Tap>
          </View>
        </View>
        {projects.map((project, index) => (
          <ProjectCard
            key={index}
            project={project}
            tagLength={5}
            dateField="deadline"
            detailQuery={{ hide: 1 }}
          />
        ))}
      </ScrollView>
      <RightsButton />
    </>
  );
}

/**
 * The negative margin pulls the sheet up over the header, so that the header's ground shows behind
 * the rounded corners.
 */
const styles = createStyles({
  content: { paddingBottom: 16 },
  sheet: {
    marginTop: -SHEET_OVERLAP,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: color.white,
  },
  heading: { marginTop: 18, marginBottom: 12, marginHorizontal: space.gutter },
  countRow: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.gutter,
  },
});
