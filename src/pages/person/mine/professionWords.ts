import { answerText } from '@/models/formAnswer';
import type { ProfessionInfo } from '@/models/ProfessionInfo';

const DOT = ' · ';

/** Hospital, department and job, as far as they are known. */
export function workplaceLine({ inputData }: ProfessionInfo) {
  const first = (...ids: string[]) => ids.map((id) => answerText(inputData[id])).find(Boolean);
  return [first('hospital_id'), first('department_id', 'company_name'), first('job_id', 'hospital_job')]
    .filter(Boolean)
    .join(DOT);
}

/** The line under the own nickname. A student's keeps both dots, also around an empty answer. */
export function ownProfessionLine(profession: ProfessionInfo) {
  if (profession.professionName !== '医学生') return workplaceLine(profession);
  return ['school_id', 'faculty_id', 'education_id']
    .map((id) => answerText(profession.inputData[id]))
    .join(DOT);
}
