import { asNumber } from '@/base/fields';
import { RecruitStatus } from '@/models/RecruitDetail';
import { open, type PagePath, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';

import { useRecruitDetail } from '../assistant/useRecruitDetail';

const AUTHENTICATION = '/pages/recruit/authentication';

const pageByQuery: Record<number, PagePath> = {
  [RecruitStatus.unauthenticated]: AUTHENTICATION,
  [RecruitStatus.rejected]: AUTHENTICATION,
  [RecruitStatus.inReview]: '/pages/recruit/auth-tips',
};

/** That an authentication is needed counts only once the record says so. */
const pageByRecord: Record<number, PagePath> = { ...pageByQuery, [RecruitStatus.needed]: AUTHENTICATION };

/** The doctor's `is_recruit` as the opener knew it. */
export const useStatusOfQuery = () =>
  useQuery<'/pages/recruit/open' | '/pages/recruit/list'>().isRecruit || '-1';

/** Leads to the authentication, or to the page that says that it is being reviewed. */
export function RightsButton() {
  const statusOfQuery = useStatusOfQuery();
  const { record, need } = useRecruitDetail({ everyShow: true });

  async function openNextStep() {
    const pathByQuery = record ? undefined : pageByQuery[asNumber(statusOfQuery, NaN)];
    const path = pathByQuery ?? pageByRecord[(await need())?.is_recruit ?? NaN];
    if (path) open(path);
  }

  return (
    <BottomBar kind="buttons">
      <Button title="立即开通招募权限" onPress={openNextStep} style={styles.button} />
    </BottomBar>
  );
}

const styles = createStyles({
  button: { flex: 1 },
});
