import { User } from '@/models/User';
import { Api } from '@/services/api';
import { useAppSelector } from '@/store';
import { useSendForm } from '@/utils/forms/useSendForm';

export const DOCTOR_ROLE = '1';

export type Practice = ReturnType<typeof usePractice>;

/** Where and as what the doctor works. The page holds it, so that a step back does not send the same again. */
export function usePractice(onAccepted: () => void) {
  const hospital = useAppSelector((state) => state.profession.recruitHospital);
  const department = useAppSelector((state) => state.profession.recruitCircle);
  const job = useAppSelector((state) => state.profession.recruitJob);

  const content = { department_id: department?.id, hospital_id: hospital?.id, job_id: job?.id };
  const [submit] = useSendForm({
    content,
    overlay: '',
    send() {
      const dynamicData = { ...content, phone: User.currentUser?.mobile || undefined };
      return Api.submitProfession({ professionId: DOCTOR_ROLE, dynamicData });
    },
    leave: onAccepted,
  });

  return { hospital, department, job, submit };
}
