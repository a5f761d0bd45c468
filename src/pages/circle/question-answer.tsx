/*
 * Shows a circle's questions in tabs that come from the server, each with a paged list of its own
 * under a shared header. The page owns the current tab and passes each list a `pulled` event,
 * through which a pull to refresh reaches the list in view. A question created meanwhile moves the
 * member to the last tab, where it is taken in by that tab's loader or stands in from `published`.
 */
import { type ReactElement, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { Invitation } from '@/components/InviteAnswer/Invitation';
import { NavigationBar } from '@/components/NavigationBar';
import { TabPostList, usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { PersonalListKind } from '@/models/PersonalListKind';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { PostType } from '@/models/PostType';
import { QuestionFormExit, QuestionFormKind } from '@/models/QuestionForm';
import { TabConfig } from '@/models/TabConfig';
import { Topic } from '@/models/Topic';
import { defineEvent, type Heard, useEvent } from '@/platform/events';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { AfterCertification } from '@/store/profession';
import { useBriefRefreshing } from '@/ui/CollapsibleTabs';
import { LabelledButton } from '@/ui/FloatingButton';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';

import { EndRoom } from './lists/footers';
import { isNewIn } from './lists/isNewIn';
import { labelGroupOf } from './questions/labelGroup';
import { TopicRow } from './questions/TopicRow';

const isNewQuestionIn = (circleId: string, created: Post) => created.isQuestion && isNewIn(circleId, created);

export default function CircleQuestionsPage() {
  const query = useQuery<'/pages/circle/question-answer'>();
  // A missing or empty id falls back to circle '1'.
  const id = query.id || '1';
  const topics = useRows(() => Api.circleTopics({ check_info_id: id }), Topic.parseJson);
  const tabs = useRows(() => Api.circleTab({ check_info_id: id }), TabConfig.parseJson);
  // Three tabs give 2. Before the tabs have come this is -1, which no page index equals.
  const lastTab = tabs.length - 1;

  const [currentTab, setCurrentTab] = useState(0);
  const [published, setPublished] = useState<Post[]>();
  // Kept in state so that one event lasts as long as the page; made anew at each render, it would
  // no longer be the one the lists were given.
  const [pulled] = useState(() => defineEvent('pulled'));
  const [refreshing, showRefreshing] = useBriefRefreshing();
  const [checkCertified, cardGuide] = useCardGuide({ actionType: AfterCertification.backToQuestion });

  usePostEvents(Post, {
    created(post) {
      // Without tabs there is no last one to go to, and `setCurrentTab` would get -1. Questions of
      // other circles are passed over too.
      if (tabs.length === 0 || !isNewQuestionIn(id, post)) return;
      setCurrentTab(lastTab);
      // Replaces the question kept before, so at most one is held here for the last tab.
      setPublished([post]);
    },
  });

  // The form opens only if the certification check passes. `cardGuide` comes from the same hook
  // and has to stay rendered with the page.
  const ask = () =>
    checkCertified() &&
    open('/pages/create/new-index', {
      from: QuestionFormExit.opener,
      pageType: QuestionFormKind.question,
      id,
      type: PostType.question,
      pid: labelGroupOf(id),
    });

  return (
    <>
      <NavigationBar title={query.pageTitle || '小组问答'} customRightComponent={<OwnQuestionsLink />} />
      <TitledTabs
        titles={tabs.map(({ title }) => title)}
        strip={{ scroll: true }}
        index={currentTab}
        onIndexChange={setCurrentTab}
        header={
          <View style={styles.header}>
            <Invitation circleId={id} />
          </View>
        }
        renderPage={(index) => (
          <Questions
            circleId={id}
            type={tabs[index]?.type ?? ''}
            isCurrent={index === currentTab}
            isLast={index === lastTab}
            published={published}
            pulled={pulled}
            header={index === 0 ? <TopicRow topics={topics} /> : undefined}
          />
        )}
        refreshing={refreshing}
        onRefresh={() => {
          showRefreshing();
          // The indicator above hears nothing from the list that this event reloads, so its end
          // does not mean that the new posts have come.
          pulled.tell();
        }}
      />
      <LabelledButton title="提个问题" icon="question" place={{ right: 13, bottom: 72 }} onPress={ask} />
      {cardGuide}
    </>
  );
}

function OwnQuestionsLink() {
  return (
    <Tap
      onPress={() => open('/pages/person/daka-list', { enterType: PersonalListKind.questions })}
      style={styles.link}
    >
      <Text variant="name" color="actText">
        我的问答
      </Text>
    </Tap>
  );
}

interface QuestionsProps {
  circleId: string;
  type: string;
  isCurrent: boolean;
  /** The last tab takes the questions that are asked meanwhile. */
  isLast: boolean;
  /** For a last tab that was not there to hear of them: they stand in until its first page has come. */
  published: readonly Post[] | undefined;
  pulled: Heard<void>;
  header?: ReactElement;
}

function Questions({ circleId, type, isCurrent, isLast, published, pulled, header }: QuestionsProps) {
  const posts = usePostList({
    requestMethod: Api.circleTabPost,
    requestData: { type, check_info_id: circleId },
    isHandleRefresh: false,
    // Limited to the last tab, since the other mounted lists hear of the same question and would
    // show it as well.
    takesCreated: (post) => isLast && isNewQuestionIn(circleId, post),
  });

  // A tab that has been read to its end keeps its posts; any other starts again at each visit.
  useWhen(isCurrent, () => {
    // An empty list is asked for again even when it has reached its end, so a tab that had no
    // questions can show ones asked since.
    if (posts.isEmpty || posts.loadingType !== 'nomore') posts.getData('refresh');
  });

  // Each mounted tab hears the pull; without the test for the current one, a single pull would
  // reload them all.
  useEvent(pulled, () => isCurrent && posts.getData('refresh'));

  // `published` is pinned only on the last tab and only while its loader has no `choice`. After
  // that the loader's own rows stand alone.
  return (
    <TabPostList
      loader={posts}
      pinned={isLast && posts.choice === undefined ? published : undefined}
      header={header}
      footer={<EndRoom />}
      onEndReachedThreshold={0.5}
    />
  );
}

const styles = createStyles({
  // The lists wait for the header to have a height, also when there is no invitation.
  header: { paddingBottom: 1 },
  link: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: space.gutter },
});
