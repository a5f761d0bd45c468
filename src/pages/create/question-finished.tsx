/*
 * Confirms that the question was synced; closing and the button both go back.
 */
import { back } from '@/platform/navigation';
import { Button } from '@/ui/Button';

import { Finished, finishedButton } from './finished/Finished';

export default function QuestionSyncedPage() {
  return (
    <Finished title="同步成功" onClose={back}>
      <Button title="完成" onPress={back} style={finishedButton} />
    </Finished>
  );
}
