/*
 * Takes a finished request from the query, lets the member choose a circle or none, and publishes
 * it. Choosing a circle runs `joinAndPublish`, which joins first where needed and then creates the
 * post. Only after acceptance is the composer underneath told to forget its work and the app
 * restarted at the confirmation page. Whether the request is a question, a case or a plain post
 * decides the wording, the circles offered and what follows the sending.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { delay } from '@/base/delay';
import { fromJsonText, isRecord, type JsonRecord } from '@/base/fields';
import { color, space } from '@/base/tokens';
import {
  announcePost,
  FAILURE_TEXT,
  keepRewards,
  POST_STAYS_MS,
  UNANSWERED_TEXT,
} from '@/components/Composer';
import { NavigationBar } from '@/components/NavigationBar';
import { EmptyView } from '@/components/PagedList';
import { CircleListType, type CircleStation } from '@/models/CircleStation';
import { useCurrentUser } from '@/models/User';
import { restart, useOpener, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { Text } from '@/ui/Text';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { ChoiceFor } from './circles/ChoiceFor';
import { CircleList } from './circles/CircleList';

/** The last step of a post, a question or a case that was begun outside a circle: into which one it goes. */
export default function CircleChoicePage() {
  // `params` is JSON text. If it is missing, an empty object stands in and the chooser still
  // opens; JSON that isn't an object, such as a list, leads to the notice below.
  const { params, type } = useQuery<'/pages/create/home-select-circle'>();
  const request = fromJsonText(params ?? '{}');
  if (isRecord(request)) {
    return (
      <CircleChoice
        request={request}
        isQuestion={Number(type) === ChoiceFor.question}
        isCase={Number(type) === ChoiceFor.case}
      />
    );
  }
  return (
    <View style={styles.page}>
      <NavigationBar title="选择小组" />
      <EmptyView title="内容有误，请返回重试" />
    </View>
  );
}

interface CircleChoiceProps {
  /** The arguments of `Api.createPost`. */
  request: JsonRecord;
  isQuestion: boolean;
  isCase: boolean;
}

function CircleChoice({ request, isQuestion, isCase }: CircleChoiceProps) {
  const myId = useCurrentUser()?.id;
  const composer = useOpener();
  const isPost = !isQuestion && !isCase;
  // Circles joined on this visit. A listed circle's `isJoin` dates from when the list was loaded,
  // so without this a retry after a failed publication would join again.
  const [joinedIds, setJoinedIds] = useState<readonly string[]>([]);

  // A refused joining ends here and nothing is published; if there was no answer at all,
  // `FAILURE_TEXT` is returned in its place.
  async function joinAndPublish(circle?: CircleStation) {
    if (circle && !circle.isJoin && !joinedIds.includes(circle.id)) {
      const response = await attempt(Api.addCircle({ id: circle.id }));
      if (!succeeded(response)) return response ?? FAILURE_TEXT;
      setJoinedIds([...joinedIds, circle.id]);
    }
    // `checkType` is set after the spread, so the choice replaces the one a case's request brings
    // along. Without a circle it is empty.
    const response = await Api.createPost({ ...request, checkType: circle?.id ?? '' });
    // Only plain posts wait here, which puts off both the announcement and the leaving.
    if (isPost && succeeded(response)) await delay(POST_STAYS_MS);
    return response;
  }

  const [choose] = useSendForm<[circle?: CircleStation]>({
    content: SENT_ONCE,
    overlay: '',
    refusalText: FAILURE_TEXT,
    unansweredText: UNANSWERED_TEXT,
    send: joinAndPublish,
    // The composer is told to forget its work before `leave` restarts the app. The announcement
    // isn't awaited, so leaving doesn't depend on it.
    onAccepted(response) {
      composer?.forgetWork();
      if (isPost) keepRewards(response);
      void announcePost(response, 0, { updatesUser: isPost });
    },
    // The circle is the argument that `choose` was called with. Without one, the confirmation page
    // gets no `circleId` and shows its single button.
    leave(_, response, circle) {
      requestNotification();
      restart('/pages/create/home-create-finished', { circleId: circle?.id });
    },
  });

  const created = ({ userId }: CircleStation) => (userId === myId ? '我创建的' : '');

  return (
    <CircleList
      header={<WithoutCircle isQuestion={isQuestion} onPress={choose} />}
      own={{
        title: '选择小组',
        type: isCase ? CircleListType.ownDepartments : CircleListType.joined,
        // Empty parts are filtered out so that no dot is left hanging: the member's own circle
        // with 5 days gives 我创建的 · 已打卡5天, and without days or joining just 我创建的.
        notesOf: (circle) => ({
          relation: [created(circle), membership(circle)].filter(Boolean).join(' · '),
        }),
      }}
      more={{
        title: '更多小组（选择后自动加入）',
        tab: isCase ? '3' : '',
        // These rows show the member count in place of the membership note.
        notesOf: (circle) => ({ relation: created(circle), showsMembers: true }),
      }}
      onChoose={choose}
    />
  );
}

/**
 * Days take precedence over joining: 5 days give 已打卡5天 whatever `isJoin` says, while 0 days give
 * 我加入的 for a joined circle and nothing for another.
 */
function membership({ isJoin, userDakaDays }: CircleStation) {
  if (userDakaDays !== 0) return `已打卡${userDakaDays}天`;
  return isJoin ? '我加入的' : '';
}

/**
 * Passed as the list's header, so it scrolls away with the own circles. The tip in favour of a
 * circle is shown for questions alone.
 */
function WithoutCircle({ isQuestion, onPress }: { isQuestion: boolean; onPress: () => void }) {
  return (
    <>
      {isQuestion && (
        <Text variant="small" color="tealText" style={styles.tip}>
          选择小组得到更多曝光 问题优先解决
        </Text>
      )}
      <View style={styles.without}>
        <Text variant="reading">不选小组</Text>
        <Button title={isQuestion ? '直接提问' : '直接发布'} size={28} onPress={onPress} />
      </View>
      <Band />
    </>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  tip: { paddingVertical: 9, paddingHorizontal: space.gutter, backgroundColor: color.tealTint },
  without: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.gutter,
  },
});
