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

const useToldStatus = () => useQuery<'/pages/recruit/open' | '/pages/recruit/list'>().isRecruit;

/** The doctor's `is_recruit` as the opener knew it. */
export const useStatusOfQuery = () => useToldStatus() || '-1';

/** Leads to the authentication, or to the page that says that it is being reviewed. */
export function RightsButton() {
  const toldStatus = useToldStatus();
  const { record, need } = useRecruitDetail({ everyShow: true });

  async function openNextStep() {
    const pathByQuery = pageByQuery[asNumber(toldStatus, NaN)];
    if (!record && pathByQuery) return open(pathByQuery);
    // The home tab's entry tells no status, and a doctor in review must not be led to begin anew.
    const current = record ?? (await need());
    if (!current) return;
    const path = pageByRecord[current.is_recruit ?? RecruitStatus.unauthenticated];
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
