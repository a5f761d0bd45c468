/*
 * Composes an experience, a question, or a question about a test question, all on one page whose
 * mode is read from the query. The opening derived from that query feeds the labels, the circle,
 * the rules and the request, so most branches below depend on it rather than on what the user
 * types. Publishing takes one of two routes: the post is sent from here, or it is handed on to the
 * circle selection page.
 */
import { useState } from 'react';

import { space } from '@/base/tokens';
import {
  ChipLine,
  ChipRow,
  ComposerFrame,
  ComposerSection,
  LONGEST_TEXT,
  type Rule,
  TextBox,
  TitleBox,
  usePublish,
} from '@/components/Composer';
import { MediaPicker, type PickedMedia } from '@/components/MediaPicker';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { ChoiceFor } from './circles/ChoiceFor';
import { readOpening } from './questionForm/opening';
import { announceQuestion, leaveQuestion } from './questionForm/published';
import { QuestionDescription, QuestionTitle } from './questionForm/QuestionFields';
import { withQuestionMark } from './questionForm/questionMarks';
import { RelatedTestQuestion, useTestQuestion } from './questionForm/RelatedTestQuestion';
import { SimilarQuestionModal } from './questionForm/SimilarQuestionModal';
import { useLabels, useNamedCircle } from './questionForm/useLabels';
import { useSimilarSheet } from './questionForm/useSimilarSheet';

const LONGEST_TITLE = 140;
const SHORTEST_QUESTION = 10;

/** An experience, a question, or a question about a test question. */
export default function QuestionComposerPage() {
  const opening = readOpening(useQuery<'/pages/create/new-index'>());
  const { mode, lessonId, selectedLabel } = opening;
  const [title, setTitle] = useState('');
  const [content, setContent] = useState('');
  const [images, setImages] = useState<readonly PickedMedia[]>([]);
  const circle = useNamedCircle(opening);
  const { labels, label, chooseLabel } = useLabels(opening, circle);
  const testQuestion = useTestQuestion(opening);
  const similar = useSimilarSheet();

  // Built from the current state at each call. Outside the experience mode an empty title fails
  // the first two rules together, and one of 9 characters fails just the second. The length is
  // that of the raw title, before finishedTitle has dealt with it. A test question needs no
  // description, as neither of the last two rules applies to it.
  const rules = (): Rule[] => [
    { fails: title === '', toast: '标题不能为空' },
    { fails: mode !== 'experience' && title.length < SHORTEST_QUESTION, toast: '标题不能少于10个字' },
    { fails: mode === 'question' && content === '', toast: '补充描述不能为空' },
    { fails: mode === 'experience' && content === '', toast: '详情不能为空' },
  ];

  // A phone tells only after the tap on "确定发布" that the title's box has been left.
  const finishedTitle = () => (mode === 'experience' ? title : withQuestionMark(title));

  // Shared by both routes, so a field added here reaches the direct request and the one handed on.
  // A label without a truthy id falls back to the label group of the opening.
  const post = () => ({
    checkType: mode === 'testQuestion' ? '' : opening.circleId,
    type: opening.postType,
    label_id: label?.id || opening.labelGroup,
    title: finishedTitle(),
    content,
    medias: images,
    relation_test_id: opening.testId,
    chapter_id: opening.chapterId,
    topics: opening.topicId ? [opening.topicId] : [],
  });

  function send() {
    // A lesson's question goes to its own endpoint and takes none of the circle, label or topic
    // fields of post().
    if (!lessonId) return Api.createPost(post());
    const { lessonType, questionId } = opening;
    return Api.lessonQa({ lessonId, type: lessonType, title: finishedTitle(), content, images, questionId });
  }

  // Publishes nothing itself: the whole post travels as JSON in the query, and keys whose value is
  // undefined drop out on the way.
  const handOn = () =>
    open('/pages/create/home-select-circle', { type: ChoiceFor.question, params: JSON.stringify(post()) });

  // With a selectedLabel and no lesson, handOn replaces the three callbacks of direct sending. A
  // lessonId takes precedence, so a lesson's question is sent from here even if a label came
  // along, and certifiedOnly is off for it.
  const { frame, isPublishing, isPublished, cardGuide } = usePublish({
    hasWork: title !== '' || content !== '' || images.length > 0,
    certifiedOnly: !lessonId,
    rules,
    media: images,
    ...(selectedLabel && !lessonId
      ? { handOn }
      : {
          send,
          onAccepted: (response) => announceQuestion(opening, response),
          leave: (stay, response) => leaveQuestion(opening, stay, response),
        }),
  });

  // Publishing takes the focus from the title, and the similar questions would cover what it shows.
  function offerSimilar() {
    // The automatic offer goes through openOnce and these checks, whereas the button in the bar
    // calls open directly.
    if (!isPublishing && !isPublished && !cardGuide) similar.openOnce();
  }

  // True for posts that can show a label and a circle: a test question is sent with an empty
  // checkType, and a lesson's question carries neither field.
  const isFiled = mode !== 'testQuestion' && !lessonId;
  return (
    <>
      <ComposerFrame
        title={mode === 'experience' ? '写经验' : '提问'}
        right={mode === 'question' && <SimilarButton onPress={similar.open} />}
        {...frame}
      >
        {mode === 'experience' ? (
          <>
            <TitleBox
              placeholder="经验标题"
              maxLength={LONGEST_TITLE}
              value={title}
              onChangeText={setTitle}
            />
            <TextBox placeholder="详情" maxLength={LONGEST_TEXT} value={content} onChangeText={setContent} />
          </>
        ) : (
          <QuestionTitle title={title} setTitle={setTitle} onAsked={offerSimilar} />
        )}
        {mode === 'question' && <QuestionDescription value={content} onChangeText={setContent} />}
        {mode === 'testQuestion' ? (
          <RelatedTestQuestion item={testQuestion} />
        ) : (
          <ComposerSection>
            <MediaPicker
              images={images}
              onChange={(change) => setImages(change.images ?? [])}
              isHiddenMarginLfet
            />
          </ComposerSection>
        )}
        {isFiled && labels.length > 0 && (
          <ComposerSection title="选择标签">
            <ChipRow
              wraps
              items={labels}
              titleOf={(item) => item.title}
              isChosen={(item) => item === label}
              onPress={chooseLabel}
            />
          </ComposerSection>
        )}
        {isFiled && !selectedLabel && !!circle?.title && (
          <ComposerSection>
            <ChipLine label="同步到小组" icon="users-fill" title={circle.title} />
          </ComposerSection>
        )}
      </ComposerFrame>
      <SimilarQuestionModal
        visible={similar.isOpen}
        titleValue={title}
        height="80%"
        onClose={similar.close}
      />
      {cardGuide}
    </>
  );
}

function SimilarButton({ onPress }: { onPress: () => void }) {
  // Calls onPress without arguments, so whatever Tap passes along does not reach similar.open.
  return (
    <Tap onPress={() => onPress()} style={styles.similar}>
      <Text variant="name" weight="400" color="actText">
        相似提问
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  similar: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: space.gutter },
});
