/*
 * Fits the shared circle list to the composer that opened this page, with the member's joined
 * circles in one section and further circles in another. The choice travels back through the
 * opener's `circleChosen`, told within `handBack`, rather than through the query.
 */
import { useOpenersChoices } from '@/components/Composer';
import { CircleListType } from '@/models/CircleStation';
import { useHandBack, useQuery } from '@/platform/navigation';

import { CircleList } from './circles/CircleList';

/** The circle that a post goes into, for a composer that publishes by itself. */
export default function CirclePickerPage() {
  const { circleChosen } = useOpenersChoices();
  const handBack = useHandBack();
  return (
    <CircleList
      own={{
        title: '我加入的',
        type: CircleListType.joined,
        notesOf: ({ userDakaDays }) => ({ relation: `打卡${userDakaDays}天` }),
      }}
      more={{ title: '更多小组', tab: '', notesOf: () => ({ showsMembers: true }) }}
      topicId={useQuery<'/pages/create/select-circle'>().topicId}
      button={{ title: '选我', kind: 'outline' }}
      onChoose={(circle) => handBack(() => circleChosen.tell(circle))}
    />
  );
}
