/*
 * Shows a title with its text, loaded by one of two requests. `qaTitle` decides twice, in choosing
 * the request and in preparing the response for the parser, and both decisions must agree.
 */
import { ScrollView } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { RecruitProblem } from '@/models/RecruitProblem';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

/** A common problem or, with `qaTitle`, the explanation of a screening state, of which the server has only the text. */
export default function ProblemPage() {
  const { id = '', qaTitle } = useQuery<'/pages/recruit/problem'>();
  // With the `qaTitle` 'A' and the response 'text' the parser gets a title 'A' and a content
  // 'text'; without it the response goes in unchanged. `id` is sent as a type in the first case
  // and as a problem's id in the second.
  const problem = useLoaded(
    () => (qaTitle ? Api.patientProblems({ type: id }) : Api.commonProblemsDetail({ problemId: id })),
    (data) => RecruitProblem.parseJson(qaTitle ? { title: qaTitle, content: data } : data),
  ).value;

  // Either text is enough to draw the body. With neither, as for an unknown id, only the bar
  // remains.
  return (
    <>
      <NavigationBar title="常见问题" />
      {!!(problem?.title || problem?.content) && (
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <Text role="heading" variant="title" style={styles.title}>{`${problem.title}    `}</Text>
          <Text color="ink2" style={styles.answer}>
            {problem.content}
          </Text>
        </ScrollView>
      )}
    </>
  );
}

const styles = createStyles({
  content: { gap: 12, paddingTop: 16, paddingBottom: 44, paddingHorizontal: space.gutter },
  title: { alignSelf: 'flex-start', paddingVertical: 3, paddingLeft: 12, backgroundColor: color.tealTint },
  answer: { fontSize: 14, lineHeight: 30 },
});
