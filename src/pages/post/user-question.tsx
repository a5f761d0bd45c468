/*
 * Shows a question above the list of its answers. The post id from the query feeds one hook for
 * the question and one for the answers; the answers become the rows, while the question, a row of
 * actions and the prompt for an unanswered question make up the list's header. Writing an answer
 * and following the question go through the certification hook, whose guide is drawn beside the
 * list. The question may still be missing when the page is first drawn, so its parts and actions
 * each allow for that.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import { CircleTagChip } from '@/components/CircleTagChip';
import { NavigationBar } from '@/components/NavigationBar';
import { usePlace } from '@/components/PagedList';
import { PostItem } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { List, type ListHandle } from '@/platform/List';
import { open, PullDownControl, usePage, usePageScroll, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { Text } from '@/ui/Text';

import { ActionRow } from './detail/ActionRow';
import { AdminButton } from './detail/AdminButton';
import { postIdOf } from './detail/postIdOf';
import { Headline, Section } from './detail/Section';
import { useBackAfterDeletion } from './detail/useBackAfterDeletion';
import { useCertification } from './detail/useCertification';
import { useCircleLink } from './detail/useCircleLink';
import { usePostDetail } from './detail/usePostDetail';
import { keepAnswers } from './question/answers';
import { inviteToAnswer, toggleQuestionFollow } from './question/questionActions';
import { useAnswers } from './question/useAnswers';

/**
 * The clock alone ends the pull-down indicator; no request is awaited.
 */
const PULL_DOWN_MS = 1000;

export default function QuestionPage() {
  const page = usePage();
  const query = useQuery<'/pages/post/user-question'>();
  const postId = postIdOf(query, settings.defaultIds.question);
  // Query values are strings, so a plain truth test would also accept 'false'.
  const inPerson = query.inPerson === 'true';
  const { post: question, needPost } = usePostDetail(postId);
  const { answers, isUnanswered, followPlace } = useAnswers(postId, question);
  const { ifCertified, writeAnswer, cardGuide } = useCertification();
  const [isPulled, setPulled] = useState(false);
  const { bottom } = useSafeArea();
  useBackAfterDeletion(postId);
  const list = useRef<ListHandle<Post>>(null);
  const scroll = usePageScroll();
  // The list spreads `scroll` first and then sets its own `onScroll`, so the page's handler would
  // be lost if it were not passed in here. The index is read through a function because the ref is
  // still empty during the first render.
  const onScroll = usePlace(followPlace, () => list.current?.getFirstVisibleIndex(), scroll.onScroll);
  // A scanned code can name no question, and an answer to none would be lost.
  const write = () => postId && writeAnswer(postId);

  function pullDown() {
    setPulled(true);
    page.later(PULL_DOWN_MS, () => setPulled(false));
  }

  // Builds a tap handler that hands the loaded question to `act`. A tap that comes before the
  // question waits for `needPost`, and ends quietly if that gives nothing.
  const withQuestion = (act: (loaded: Post) => unknown) => async () => {
    const loaded = question ?? (await needPost());
    if (loaded) act(loaded);
  };

  // The answers and the tapped index are stored before the page opens, so they are in place by the
  // time it is drawn.
  function openAnswer({ id }: Post, index: number) {
    keepAnswers(answers, index);
    open('/pages/post/index', { postId: id });
  }

  // Until the question is there, the follow action looks like that of an unfollowed one.
  // `ifCertified` returns a handler, so the follow action calls the result at once. The prompt
  // depends on `isUnanswered`, not on the length of the list, which is also empty before anything
  // has loaded.
  const header = (
    <>
      {question && <Question question={question} />}
      <ActionRow
        actions={[
          { title: '写回答', icon: 'note-pencil', tint: 'actText', onPress: write },
          {
            ...(question?.isFollowed ? followed : unfollowed),
            onPress: withQuestion((loaded) => ifCertified(() => toggleQuestionFollow(loaded))()),
          },
          { title: '邀请回答', icon: 'share-fat', onPress: withQuestion(inviteToAnswer) },
        ]}
      />
      {answers.length > 0 ? <Section heading="全部回答" /> : <Band />}
      {isUnanswered && <Unanswered onAnswer={write} />}
    </>
  );

  return (
    <>
      <NavigationBar
        title="问题详情"
        customRightComponent={question && <AdminButton sheet="question" post={question} />}
      />
      <List
        {...scroll}
        ref={list}
        onScroll={onScroll}
        refreshControl={<PullDownControl refreshing={isPulled} onRefresh={pullDown} />}
        data={answers}
        keyExtractor={({ id }) => id}
        ListHeaderComponent={header}
        renderItem={({ item, index }) => (
          <PostItem
            post={item}
            inQuestion
            inUserQuestion
            inPerson={inPerson}
            onEnterPost={() => openAnswer(item, index)}
          />
        )}
        contentContainerStyle={{ paddingBottom: bottom }}
      />
      {cardGuide}
    </>
  );
}

/**
 * Spread into the follow action. `as const` keeps the icon and tint as literal names instead of
 * widening them to `string`.
 */
const followed = { title: '已关注', icon: 'check', tint: 'meta' } as const;
const unfollowed = { title: '关注问题', icon: 'plus' } as const;

/**
 * The headline is for a post marked as a question, the chip below for one marked as an answer
 * whose circle has a title. `PostItem` gets the circle in both cases.
 */
function Question({ question }: { question: Post }) {
  const inPerson = useQuery<'/pages/post/user-question'>().inPerson === 'true';
  const circle = useCircleLink(question.topicType, 'nothing');
  return (
    <>
      {question.isQuestion && <Headline>{question.title}</Headline>}
      <PostItem
        post={question}
        inQuestion
        inDetails
        isShowfoldBut
        inPerson={inPerson}
        circleTagData={circle}
      />
      {question.isAnswer && !!circle?.title && <CircleTagChip circleObj={circle} style={styles.chip} />}
    </>
  );
}

/**
 * `onAnswer` is the page's `write`, so this button and the one in the action row behave alike.
 */
function Unanswered({ onAnswer }: { onAnswer: () => void }) {
  return (
    <View style={styles.unanswered}>
      <Button title="抢答" size={36} icon="note-pencil" onPress={onAnswer} />
      <Text variant="small" color="quietText">
        该问题还没有被回答，快来帮帮TA～
      </Text>
    </View>
  );
}

const styles = createStyles({
  chip: { marginBottom: 12, marginHorizontal: space.gutter },
  unanswered: { height: 263, alignItems: 'center', justifyContent: 'center', gap: 15 },
});
