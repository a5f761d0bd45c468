import { answerText } from '@/models/formAnswer';
import type { ProfessionInfo } from '@/models/ProfessionInfo';

/** Hospital, department and job, as far as they are known. */
export function workplaceNames({ inputData }: ProfessionInfo) {
  const first = (...ids: string[]) => ids.map((id) => answerText(inputData[id])).find(Boolean) ?? '';
  return [
    first('hospital_id'),
    first('department_id', 'company_name'),
    first('job_id', 'hospital_job'),
  ].filter(Boolean);
}

/** What stands under the own nickname. A student's are always three, also with an empty answer. */
export function ownProfessionNames(profession: ProfessionInfo) {
  if (profession.professionName !== '医学生') return workplaceNames(profession);
  return ['school_id', 'faculty_id', 'education_id'].map((id) => answerText(profession.inputData[id]));
}
