/*
 * Reads the composer's page query once into an `Opening`, so that the form works with settled
 * defaults instead of optional values. A label chosen beforehand arrives as JSON text and goes
 * through `readLabel`, as do the label rows loaded later, so both have one shape.
 */
import { fields, fromJsonText, isRecord } from '@/base/fields';
import { settings } from '@/base/settings';
import { PostType } from '@/models/PostType';
import { QuestionFormKind } from '@/models/QuestionForm';
import type { Query } from '@/platform/navigation';

const MODES: Record<number, 'question' | 'testQuestion'> = {
  [QuestionFormKind.question]: 'question',
  [QuestionFormKind.testQuestion]: 'testQuestion',
};

export type Label = ReturnType<typeof readLabel>;

export function readLabel(json: unknown) {
  const from = fields(json);
  return { id: from.id('label_id'), title: from.text('title') };
}

export type Opening = ReturnType<typeof readOpening>;

/** What the opener asks of the composer. */
export function readOpening(query: Query<'/pages/create/new-index'>) {
  // Text that yields no record, such as the cut-off `{"title":`, counts as no label chosen.
  const label = fromJsonText(query.selectedLabel ?? '');
  // A missing `pageType` becomes NaN, finds no mode and falls to 'experience'. The flags are true
  // for any non-empty text, even '0'.
  return {
    mode: MODES[Number(query.pageType)] ?? ('experience' as const),
    postType: query.type ?? String(PostType.experience),
    circleId: query.id ?? settings.defaultCircleId,
    labelGroup: query.pid ?? settings.defaultLabelGroup,
    /** Chosen on the page before. The circle is then still to be chosen. */
    selectedLabel: isRecord(label) ? readLabel(label) : undefined,
    topicId: query.topicId ?? '',
    testId: query.testId ?? '',
    chapterId: query.chapterId ?? '',
    lessonId: query.lessonId ?? '',
    lessonType: query.lessonType ?? '',
    questionId: query.questionId ?? '',
    exit: Number(query.from),
    isFromTab: !!query.isQATabbar,
    isInCircle: !!query.inCircle,
  };
}
