import { circleSelected } from '@/components/Composer';
import { useQuery } from '@/platform/navigation';

import { CircleList } from './circles/CircleList';
import { useHandBack } from './pickers/useHandBack';

const JOINED_CIRCLES = 1;

/** The circle that a post goes into, for a composer that publishes by itself. */
export default function CirclePickerPage() {
  const handBack = useHandBack();
  return (
    <CircleList
      own={{
        title: '我加入的',
        type: JOINED_CIRCLES,
        notesOf: ({ userDakaDays }) => ({ relation: `打卡${userDakaDays}天` }),
      }}
      more={{ title: '更多小组', tab: '', notesOf: () => ({ showsMembers: true }) }}
      topicId={useQuery().topicId}
      button={{ title: '选我', kind: 'outline' }}
      onChoose={(circle) => handBack(() => circleSelected.tell(circle))}
    />
  );
}
