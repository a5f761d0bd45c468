import { type CreateChoice, CreateMenu } from '@/components/CreateMenu';
import type { CheckInStatus } from '@/models/CheckInStatus';
import { PostFormKind } from '@/models/PostFormKind';
import { PostType } from '@/models/PostType';
import { QuestionFormExit, QuestionFormKind } from '@/models/QuestionForm';
import { open } from '@/platform/navigation';

import { labelGroupOf } from '../questions/labelGroup';
import type { Circle } from './useCircle';

interface PublishSheetProps {
  circle: Circle;
  checkIns: CheckInStatus;
  takesCases?: boolean;
  /** Opens another composer for "写经验" than the group composer. */
  writeExperience?: () => void;
  onClose: () => void;
}

/** The five ways to publish in a circle, each opening its page. */
export function PublishSheet({
  circle,
  checkIns,
  takesCases = true,
  writeExperience,
  onClose,
}: PublishSheetProps) {
  const { topicType, id, config } = circle;

  const compose = (createType: number) =>
    open('/pages/create/new-create', {
      createType,
      circleId: id,
      circleName: config.title,
      // The composer names the day that this post makes.
      dakaDays: checkIns.hasCheckedIn ? checkIns.days : checkIns.days + 1,
      groupId: config.groupTypeId,
    });

  const routes: Record<CreateChoice['type'], () => void> = {
    动态: () => compose(PostFormKind.post),
    经验: writeExperience ?? (() => compose(PostFormKind.experience)),
    病例: () => open('/pages/create/add-case2', { id: topicType, type: PostType.illnessCase }),
    问题: () =>
      open('/pages/create/new-index', {
        from: QuestionFormExit.circleQuestions,
        pageType: QuestionFormKind.question,
        id,
        type: PostType.question,
        pid: labelGroupOf(config.creatorId),
      }),
    回答: () => open('/pages/circle/question-answer', { id, pageTitle: '小组问答' }),
  };

  return (
    <CreateMenu
      dakaDays={checkIns.days}
      openType={takesCases ? '2' : '0'}
      onClose={onClose}
      onSubmit={({ type }) => {
        onClose();
        routes[type]();
      }}
    />
  );
}
