/*
 * Holds the draft of one composer and turns it into a single request. `readMode` reads the page's
 * query once per render, and the resulting `mode` decides which blocks are drawn, which rules
 * apply and what is sent. `usePublish` receives the rules, `send`, `onAccepted` and `leave`, and
 * gives back the props for the frame. Notices and lesson answers branch off in each of the last
 * three, so a new kind has to be considered in all of them.
 */
import { type ReactNode, useState, useSyncExternalStore } from 'react';

import type { Id } from '@/base/fields';
import { allMedia, type MediaChange, MediaPicker, mediaReferences } from '@/components/MediaPicker';
import { PostType } from '@/models/PostType';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, endOnTab, open, useQuery } from '@/platform/navigation';
import { type Observed, observed } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import type { ApiResponse } from '@/services/response';
import { Chip } from '@/ui/Chip';
import type { Stay } from '@/utils/forms/useSendForm';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { ComposerFrame, ComposerSection } from '../ComposerFrame';
import { announcePost, leaveLesson, leavePost, type RewardPlace, takePost } from '../published';
import { useMentions } from '../useMentions';
import { FAILURE_TEXT, needsText, type Rule, usePublish } from '../usePublish';
import { ChoiceRow, CircleBlock, QuestionBlocks, TopicBlock } from './blocks';
import { DraftFields } from './DraftFields';
import { checkTypeOf, type FormKind, postTypeOf, readMode, titleOf, topicIdsOf, universityOf } from './mode';
import { useCategory } from './useCategory';
import { useSubject } from './useSubject';

/**
 * Compared with `content.length`, so spaces and line breaks count too.
 */
const SHORTEST_ANSWER = 10;
/**
 * Tabs are counted from zero.
 */
const THIRD_TAB = 2;

interface GeneralFormProps {
  /** Without it a query that asks for a notice gets a post with pictures. */
  writesNotices?: boolean;
  /** Members can be mentioned. */
  mentions?: boolean;
  /** Shown when the query asks for a choice. */
  circleChoice: ReactNode;
  chosenCircleId: Id | undefined;
  /** The circle to publish in when neither the query nor the member names one. */
  fallbackCheckType?: string;
  rewardPlace?: RewardPlace;
}

/** A post, a question, an answer or a notice, as the page's query says. */
export function GeneralForm(props: GeneralFormProps) {
  const { writesNotices = false, mentions = false, circleChoice, chosenCircleId } = props;
  const mode = readMode(useQuery<'/pages/create/index'>(), writesNotices);
  const { subject, chooseTopic, wholeSubject } = useSubject(mode);
  const category = useCategory();
  // Each change is merged into what is there. An answer has two pickers, and a change that names
  // only `video` keeps the images.
  const [picked, setPicked] = useState<MediaChange>({});
  // Created once and kept without a setter: typing changes the observables, not this state, so the
  // form is not redrawn at every keystroke.
  const [draft] = useState(() => ({ title: observed(''), content: observed('') }));
  // Reads the current text at the moment of the mention, so nothing typed since the last render is
  // lost.
  const mentionedIn = useMentions((mention) => draft.content.set(draft.content.get() + mention));

  const { kind, isQuestion, lessonId, questionId } = mode;
  const media = allMedia(picked);
  const hasTitle = useIsFilled(draft.title);
  const hasContent = useIsFilled(draft.content);

  // The texts are read when the rules are asked for, since the last render may be older than the
  // last keystroke. The order matters: an empty answer breaks both the text rule and the length
  // rule, and should hear about the missing text.
  function rules(): Rule[] {
    const title = draft.title.get();
    const content = draft.content.get();
    const lacksMedia = media.length === 0;
    return [
      { fails: isQuestion && title === '', dialog: '请输入问题' },
      ...(isQuestion || mode.mayLackText ? [] : [needsText(content)]),
      { fails: kind === 'answer' && content.length < SHORTEST_ANSWER, toast: '标题必须大于10个字符' },
      { fails: kind === 'images' && lacksMedia && !questionId && !isQuestion, dialog: '请上传图片' },
      { fails: kind === 'video' && lacksMedia, dialog: '请上传视频' },
      { fails: mode.needsCategory && !category, dialog: '请选择分类' },
    ];
  }

  async function send() {
    // Texts and pictures are taken before the wait for the subject, so what is typed meanwhile
    // does not change this post.
    const title = draft.title.get();
    const content = draft.content.get();
    const images = mediaReferences(media);
    // Notices and lesson answers return before the subject is awaited, so a topic that fails to
    // load cannot hold them up.
    if (kind === 'notice') return Api.circleNoticeCreate({ circleId: mode.dakaType, content, images });
    if (lessonId) return Api.lessonQa({ lessonId, type: PostType.lessonAnswer, content, images, questionId });
    const about = await wholeSubject();
    // A string instead of a response reports the failure, and no post is created.
    if (!about) return FAILURE_TEXT;
    // `??` lets `fallbackCheckType` in only for null or undefined; an empty check type would go
    // out as it is.
    return Api.createPost({
      title,
      content,
      medias: images,
      topics: topicIdsOf(mode, about),
      questionId,
      type: postTypeOf(mode),
      checkType: checkTypeOf(mode, about, chosenCircleId) ?? props.fallbackCheckType,
      circleId: universityOf(mode, about),
      knowledge_tag: mode.isKnowledge ? category?.tag : 0,
      album_id: mode.albumId,
      department: mode.isDepartment,
      disease_id: mode.diseaseId,
      at_users: mentions ? mentionedIn(content) : undefined,
    });
  }

  // A notice has no follow-up, and a lesson's answer is only announced: it skips the reward and
  // the flags.
  function onAccepted(response: ApiResponse) {
    if (kind === 'notice') return;
    if (lessonId) return void announcePost(response);
    if (mode.diseaseId) appObject.isJustNowCreateIllnessPost = 1;
    if (mode.returnsToAnonymousBoard) appObject.debunkTabIndex = THIRD_TAB;
    takePost(response, props.rewardPlace);
  }

  // `stay` is passed on for lessons and ordinary posts, whose way out is delayed. Notices and the
  // day's work leave at once and do without it.
  function leave(stay: Stay) {
    if (lessonId) return leaveLesson(stay);
    if (kind !== 'notice' && !mode.isDaysWork) return leavePost(stay);

    toastSuccess('发布成功');
    if (kind === 'notice') return back();
    requestNotification();
    appObject.tabIndex = '0';
    return endOnTab('/pages/tabbar/home');
  }

  // Any character counts as work, even a blank one, and so does a picture without text.
  const { frame } = usePublish({
    hasWork: hasTitle || hasContent || media.length > 0,
    rules,
    media,
    send,
    onAccepted,
    leave,
  });

  // `onlyAsks` stands after the spread, so it wins over a value from `frame`. The page's other
  // ways out leave unasked until publishing begins.
  return (
    <ComposerFrame title={titleOf(mode)} {...frame} onlyAsks="cancel">
      <DraftFields mode={mode} {...draft} />
      <ComposerSection>
        <Pickers
          kind={kind}
          picked={picked}
          onChange={(change) => setPicked((before) => ({ ...before, ...change }))}
        />
        {mentions && (
          <Chip title="@朋友" onPress={() => open('/pages/create/select-user')} style={styles.mention} />
        )}
      </ComposerSection>
      <TopicBlock mode={mode} subject={subject} onChooseTopic={chooseTopic} />
      <QuestionBlocks mode={mode} subject={subject} />
      {mode.needsCategory && <ChoiceRow label={category?.name ?? '选择分类'} arrow />}
      {mode.offersCircles && <CircleBlock subject={subject} choice={circleChoice} />}
    </ComposerFrame>
  );
}

/** Redraws at the first keystroke, not at every one. */
const useIsFilled = (text: Observed<string>) => useSyncExternalStore(text.subscribe, () => text.get() !== '');

interface PickersProps {
  kind: FormKind;
  picked: MediaChange;
  onChange: (change: MediaChange) => void;
}

/**
 * An answer gets both pickers, a video post only the one for video, and the other kinds only the
 * one for images.
 */
function Pickers({ kind, picked: { images, video }, onChange }: PickersProps) {
  return (
    <>
      {(kind === 'video' || kind === 'answer') && (
        <MediaPicker type={1} video={video} onChange={onChange} isHiddenMarginLfet />
      )}
      {kind !== 'video' && <MediaPicker images={images} onChange={onChange} isHiddenMarginLfet />}
    </>
  );
}

const styles = createStyles({
  mention: { alignSelf: 'flex-start', marginTop: 4 },
});
