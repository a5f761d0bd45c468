import { change, get, type Given, unlessEmpty, wholeNumber } from '../operation';

export const projectList = get('/api/1.0/hp/project-list', {
  page: 'page',
  disease_id: 'diseaseId',
  hp_province_id: 'provinceId',
  recruit_status: 'recruitStatus',
});
/** `code` names the doctor who recruits. */
export const projectDetail = get('/api/1.0/hp/project-detail', { project_id: 'projectId', code: 'code' });
export const commonProblems = get('/api/1.0/hp/common-problems');
export const commonProblemsDetail = get('/api/1.0/hp/common-problem/detail', (args: Given<'problemId'>) => ({
  problem_id: wholeNumber(args.problemId),
}));
export const patientProblems = get('/api/1.0/hp/patient-problems', (args: Given<'type'>) => ({
  type: wholeNumber(args.type),
}));
export const diseaseList = get('/api/1.0/hp/disease-list');
export const regionList = get('/api/1.0/hp/region-list');
/** A doctor's recruitment record; the member's own when no `userId` is given. */
export const recruitDetail = get('/api/1.0/hp/recruit-detail', ({ userId }: Given<never, 'userId'> = {}) =>
  unlessEmpty({ user_id: userId }),
);
export const patientList = get('/api/1.0/hp/patient-list', {
  page: 'page',
  status: 'status',
  user_id: ['userId', ''],
});
export const doctorList = get('/api/1.0/hp/doctor-list', { page: 'page', type: 'type' });
export const addCertify = change('/api/1.0/hp/add-certify', { certifies_id: 'certifies_id' });
/** An operator's verdict: `status` 1 approves with a `level` (1 for A, 0 for B), -2 refuses. */
export const updateDoctorStatus = change('/api/1.0/hp/update-doctor-status', {
  doctor_id: 'doctor_id',
  status: 'status',
  level: 'level',
});
