/*
 * Confirms that a question was asked and lists the member's circles below. Tapping a row passes
 * its circle to `moveTo`, which sends it with the post id from the page's address and then leaves
 * for the finished page. Filing is optional: closing or the button simply goes back.
 */
import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { CircleStation } from '@/models/CircleStation';
import { User } from '@/models/User';
import { back, replace, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { Text } from '@/ui/Text';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';
import { useRows } from '@/utils/loading/useRows';

import { CircleRow } from './circles/CircleRow';
import { Finished, finishedButton } from './finished/Finished';

/** After a question about a test question: offers to file it in one of the member's circles. */
export default function QuestionAskedPage() {
  const { postId = '' } = useQuery<'/pages/create/question-successed'>();
  const { bottom } = useSafeArea();
  const circles = useRows(() => Api.myCircleList({ userId: User.currentUser?.id }), CircleStation.parseJson);

  const [moveTo] = useSendForm({
    content: SENT_ONCE,
    overlay: '',
    // `circle` is the one whose row was tapped, since `moveTo` is handed to each row as
    // `onChoose`; the page keeps no selected circle of its own.
    send: (circle: CircleStation) => Api.changePostCircle({ post_id: postId, check_info_id: circle.id }),
    // Replaces this page instead of opening on top of it, so going back from the finished page
    // does not return to the list to file the same question again.
    leave: () => replace('/pages/create/question-finished'),
  });

  return (
    <View style={styles.page}>
      <Finished title="提问成功!" onClose={back}>
        <Button title="继续刷题" onPress={back} style={finishedButton} />
      </Finished>
      <Text variant="small" color="meta" style={styles.tip}>
        您的问题可以选择一个小组同步，得到更多曝光
      </Text>
      <Band />
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        <Text role="heading" variant="title" style={styles.heading}>
          已加入小组
        </Text>
        {circles.map((circle) => (
          <CircleRow key={circle.id} circle={circle} onChoose={moveTo} />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  tip: { marginBottom: 20, marginHorizontal: space.form, textAlign: 'center' },
  heading: { marginTop: 14, marginBottom: 4, marginHorizontal: space.gutter },
});
