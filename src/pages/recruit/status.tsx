/*
 * Shows a doctor's patients under tabs, one for all of them and one for each screening state, with
 * the number of patients in the title. The record from `useRecruitDetail` supplies the counts and
 * the operator flag. Each tab loads its own paged list, with a `status` worked out from the tab's
 * index: 0 gives 10000, 2 gives 10002.
 */
import { useIndicatedRefresh, usePagedListLoader } from '@/components/PagedList';
import { RecruitDetail } from '@/models/RecruitDetail';
import { RecruitPatient } from '@/models/RecruitPatient';
import { useQuery } from '@/platform/navigation';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

import { PagedTabs, TabList } from './assistant/PagedTabs';
import { PatientCard } from './assistant/PatientCard';
import { useRecruitDetail } from './assistant/useRecruitDetail';

/** The `status` that asks for all patients. Those of the further tabs follow it in order. */
const ALL_PATIENTS = 10000;

/** A doctor's patients by screening state: the member's own, or those of `drId`. */
export default function PatientStatusPage() {
  const { drId = '' } = useQuery<'/pages/recruit/status'>();
  const { record, isLoading } = useRecruitDetail({ userId: drId });
  useLoadingOverlay(isLoading, '', { mask: true });

  // Their order matters: a tab's status comes from its position and not from its label, so
  // reordering the counts would put patients under the wrong title. A blank record stands in until
  // the real one is there.
  const counts = (record ?? new RecruitDetail()).screeningCounts;
  const total = counts.reduce((sum, { value }) => sum + value, 0);

  return (
    <PagedTabs
      titles={[`全部${total}`, ...counts.map(({ label, value }) => `${label}${value}`)]}
      renderTab={(index) => (
        <Patients userId={drId} status={ALL_PATIENTS + index} isOperator={record?.is_operator} />
      )}
    />
  );
}

interface PatientsProps {
  userId: string;
  status: number;
  /**
   * Undefined as long as there is no record.
   */
  isOperator: boolean | undefined;
}

function Patients({ userId, status, isOperator }: PatientsProps) {
  const loader = usePagedListLoader({
    requestMethod: Api.patientList,
    requestData: { status, userId },
    handleData: rowsAs(RecruitPatient.parseJson),
  });
  const refreshing = useIndicatedRefresh(loader);

  return (
    <TabList
      {...refreshing}
      loader={loader}
      renderItem={(patient) => <PatientCard patient={patient} isOperator={isOperator} />}
    />
  );
}
