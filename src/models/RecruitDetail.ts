import { record } from './record';

/** The values of `is_recruit`. */
export const RecruitStatus = {
  rejected: -2,
  unauthenticated: -1,
  inReview: 0,
  recruiting: 1,
  needed: 2,
} as const;

/** Where a doctor stands in the recruitment for clinical trials. */
export class RecruitDetail extends record((from) => ({
  /** The server has no record of this doctor. */
  isEmpty: Object.keys(from.json).length === 0,
  /** See `RecruitStatus`. `undefined` when the server names none, since 0 is a status. */
  is_recruit: from.text('is_recruit') === '' ? undefined : from.count('is_recruit'),
  /** An operator sees all doctors and reviews them. */
  is_operator: from.count('is_operator') === 1,
  /** Marks a project that the doctor shares as theirs. */
  user_code: from.text('user_code'),
  /** The address of the mine tab's banner. */
  banner: from.text('banner'),
  project_count: from.count('project_count'),

  pre_screen: from.count('pre_screen'),
  formal_screen: from.count('formal_screen'),
  random_group: from.count('random_group'),
  failed_screen: from.count('failed_screen'),

  auth_success: from.count('auth_success'),
  recommend_doctor_count: from.count('recommend_doctor_count'),
  group_success_count: from.count('group_success_count'),
  unauthorized_doctor_count: from.count('unauthorized_doctor_count'),
  doctor_count: from.count('doctor_count'),
  recommend_patient_count: from.count('recommend_patient_count'),
})) {
  static parseJson = (json: unknown) => new RecruitDetail(json);

  get isRecruiting() {
    return this.is_recruit === RecruitStatus.recruiting;
  }

  /** The doctor's patients by how far they have come. */
  get screeningCounts() {
    return [
      { label: '预筛选', value: this.pre_screen },
      { label: '正式筛选', value: this.formal_screen },
      { label: '随机入组', value: this.random_group },
      { label: '筛选失败', value: this.failed_screen },
    ];
  }
}
