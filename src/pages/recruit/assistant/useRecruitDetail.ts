import { RecruitDetail } from '@/models/RecruitDetail';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

/** A doctor's recruitment record, the member's own without a `userId`. `record` is `undefined` also when it came empty. */
export function useRecruitDetail({ userId, everyShow }: { userId?: string; everyShow?: boolean }) {
  const { value, isLoading, need } = useLoaded(() => Api.recruitDetail({ userId }), RecruitDetail.parseJson, {
    everyShow,
  });
  return { record: value?.isEmpty ? undefined : value, isLoading, need };
}
