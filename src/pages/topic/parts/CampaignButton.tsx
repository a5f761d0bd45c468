import { useState } from 'react';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import type { Departments } from '@/components/DepartmentChooser';
import SelectModel from '@/components/SelectModel';
import type { Department } from '@/models/Department';
import { PostType } from '@/models/PostType';
import type { Topic } from '@/models/Topic';
import { open } from '@/platform/navigation';
import { LabelledButton } from '@/ui/FloatingButton';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

/** By the topic's `templateType`. */
const Collects = { cases: 1, posts: 2 };

const PUB_BTN = { icon: 'note-pencil', width: 287, place: { bottom: 43 } } as const;

/** The wide button by which a certified member takes part. A topic that collects nothing has none. */
export function CampaignButton({ topic, departments }: { topic: Topic; departments: Departments }) {
  const [checkCertified, cardGuide] = useCardGuide();
  const [isChoosing, setChoosing] = useState(false);
  const topicId = topic.id;

  const writeCase = ({ id }: Department) =>
    open('/pages/create/add-case2', { id, type: PostType.illnessCase, topicId });
  const writePost = () => chooseMediumAndCompose({ isNewToDayWorkType: 1, inHome: 1, topicId });

  return (
    <>
      {topic.templateType === Collects.cases && (
        <LabelledButton
          {...PUB_BTN}
          title="发布病例参与征集"
          tone="gold"
          onPress={() => setChoosing(checkCertified())}
        />
      )}
      {topic.templateType === Collects.posts && (
        <LabelledButton
          {...PUB_BTN}
          title="参与话题"
          tone="red"
          onPress={() => checkCertified() && writePost()}
        />
      )}
      {isChoosing && (
        <SelectModel
          modelType="circle"
          title="选择科室圈"
          selectList={departments}
          onSubmit={writeCase}
          onClose={() => setChoosing(false)}
        />
      )}
      {cardGuide}
    </>
  );
}
