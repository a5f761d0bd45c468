import type { Fields } from '@/base/fields';

import { record } from './record';

function ageText(from: Fields) {
  const age = from.text('patient_age');
  const unit = from.count('patient_age_unit');
  if (age === '') return '';
  return age + (unit === 1 ? '个月' : unit === 2 ? '天' : '岁');
}

/** The patient and the findings that both forms of an illness case have. The newer form's sections are on `Post`. */
export class IllnessCase extends record((from) => ({
  patient_gender: from.count('patient_gender'),
  /** With its unit: "3个月". */
  sickAge: ageText(from),
  see_doctor_time: from.text('see_doctor_time'),
  chief_complaint: from.text('chief_complaint'),
  history_present_illness: from.text('history_present_illness'),
  past_medical_history: from.text('past_medical_history'),
  examination: from.text('examination'),
  diagnosis: from.text('diagnosis'),
  treatment_and_medication: from.text('treatment_and_medication'),
})) {
  static parseJson = (json: unknown) => new IllnessCase(json);

  get genderText() {
    return this.patient_gender ? '男' : '女';
  }
}
