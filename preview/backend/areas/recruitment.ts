/*
 * Answers the requests about clinical trials: which trials there are, which patients a doctor has
 * recommended, and how far a doctor's own approval has got. Trials and patients are held per world
 * here, while the doctors' approval state lives in the `recruiters` map, which `add-certify` and
 * `update-doctor-status` rewrite. Reads by doctor pass through `doctorAskedFor`, so that only
 * operators see another member's figures. The patient counts and the operators' groups are
 * filtered anew on each request through `patientsOf`, so nothing has to be kept in step after a
 * change.
 */
import { type Call, type Handlers, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { flag, profileRecord } from '../records/user';
import { seedPatients } from '../seed/recruiters';
import { commonProblems, provinces, screeningExplanations, seedTrials, trialDiseases } from '../seed/trials';
import { addressOfKey, findMedia, keyOfMedia } from '../world/media';
import { findMember } from '../world/members';
import { type Patient, type Recruiter, recruiterOf, recruiters } from '../world/recruiters';
import { timeText } from '../world/time';
import type { World } from '../world/world';
import { memberAskedFor } from './members';
import { practiceRecord } from './professions';

/**
 * The arrow makes the clock be read when the state is seeded, not when the module loads.
 */
const trials = defineState(() => seedTrials(Date.now()));
const patients = defineState(seedPatients);

const ALL_PATIENTS = 10000;
const PRE_SCREENING = 10001;
const FORMAL_SCREENING = 10002;
const ENROLLED = 10003;
/** As a filter it also takes in those who failed the pre-screening, whose code is the next. */
const FAILED = 10004;

/**
 * `Math.min` folds each code above 10004 into FAILED: a patient in state 10005 is matched as
 * 10004. Hence a filter of 10005 itself matches nobody, and callers must ask for 10004. The codes
 * below stay as they are.
 */
const patientsOf = (world: World, doctorId: number, state = ALL_PATIENTS) =>
  patients(world).filter(
    (patient) =>
      patient.doctorId === doctorId && (state === ALL_PATIENTS || state === Math.min(patient.state, FAILED)),
  );

/** The groups of the operators' list, by `type`: approved, with patients, with enrolled patients, not approved. */
function doctorsOfGroup(world: World, type: number) {
  // The groups overlap: a doctor with an enrolled patient is in 1 and 2, and also in 0 or 3. A
  // `type` outside 0 to 3 picks undefined from the list, which the filter takes as no, so the
  // answer is an empty list and not an error.
  const belongs = ({ memberId, status }: Recruiter) =>
    [
      status === 1,
      patientsOf(world, memberId).length > 0,
      patientsOf(world, memberId, ENROLLED).length > 0,
      status !== 1,
    ][type];
  // A Map keeps the order of first insertion, and setting a known key again leaves its place, so
  // the latest to enter come first and an approval moves nobody. The reversal works on the
  // filtered copy, not on the state.
  return [...recruiters(world).values()].filter(belongs).reverse();
}

/**
 * Must run before a handler reads or writes anything for operators, as it gives no result and
 * stops the call through `refuse`.
 */
function requireOperator({ world, me }: Call) {
  if (!recruiterOf(world, me).isOperator) refuse('没有权限', 403);
}

/** The member whom `user_id` names. Only an operator may name another. */
function doctorAskedFor(call: Call) {
  const doctor = memberAskedFor(call);
  // Compares objects, not ids: `memberAskedFor` has to give back the very object in `call.me` for
  // members to see their own data without being operators.
  if (doctor !== call.me) requireOperator(call);
  return doctor;
}

/**
 * Groups 0 and 3 are opposites, so `auth_success` and `unauthorized_doctor_count` add up to
 * `doctor_count`. The other two overlap with them and must not be added in.
 */
const operatorCounts = (world: World) => ({
  auth_success: doctorsOfGroup(world, 0).length,
  recommend_doctor_count: doctorsOfGroup(world, 1).length,
  group_success_count: doctorsOfGroup(world, 2).length,
  unauthorized_doctor_count: doctorsOfGroup(world, 3).length,
  doctor_count: recruiters(world).size,
  recommend_patient_count: patients(world).length,
});

function recruitDetail(call: Call) {
  const { world } = call;
  const doctor = doctorAskedFor(call);
  const { status, isOperator } = recruiterOf(world, doctor);
  const count = (state: number) => patientsOf(world, doctor.id, state).length;
  // Spreading false adds no keys. The totals depend on the doctor looked at, not on the caller: an
  // operator who opens an ordinary doctor's page gets the record without them.
  return {
    is_recruit: status,
    is_operator: flag(isOperator),
    user_code: `DR${String(doctor.id).padStart(6, '0')}`,
    banner: addressOfKey('banner-recruit.svg'),
    project_count: trials(world).filter((trial) => trial.recruit_status > 0).length,
    pre_screen: count(PRE_SCREENING),
    formal_screen: count(FORMAL_SCREENING),
    random_group: count(ENROLLED),
    failed_screen: count(FAILED),
    ...(isOperator && operatorCounts(world)),
  };
}

function projectList({ input, world }: Call) {
  // A filter that is missing or 0 lets every trial through, so `recruit_status=0` gives all trials
  // and not those with status 0.
  const allows = (key: string, values: number[]) => !input.number(key) || values.includes(input.number(key));
  // A trial must pass all three filters, but one fitting entry is enough in each list: with
  // diseases 3 and 5 it is found under `disease_id=5`.
  const found = trials(world).filter(
    ({ disease, hospital, recruit_status }) =>
      allows(
        'disease_id',
        disease.map(({ id }) => id),
      ) &&
      allows(
        'hp_province_id',
        hospital.map(({ province_id }) => province_id),
      ) &&
      allows('recruit_status', [recruit_status]),
  );
  return pageOf(found, input, (trial) => trial);
}

/**
 * `project_name` is left undefined if the patient's trial is not among the trials. `images_id` is
 * a JSON text of media keys, not a list; without pictures it is "[]".
 */
const patientRecord = (world: World, patient: Patient) => ({
  id: patient.id,
  name: patient.name,
  project: { project_name: trials(world).find(({ id }) => id === patient.trialId)?.project_name },
  ly_status: patient.state,
  sex: patient.sex,
  age: patient.age,
  phone: patient.phone,
  disease_name: patient.disease,
  address: patient.address,
  disease_intro: patient.description,
  images_id: JSON.stringify(patient.pictures.map(keyOfMedia)),
});

/**
 * The row's `id` is 8000 plus the member's, so member 12 becomes 8012. `update-doctor-status`
 * looks up `doctor_id` as a member id, which is the `user_id` of this row.
 */
function doctorRecord(world: World, { memberId, approvedAt }: Recruiter) {
  const member = findMember(world, memberId);
  return {
    id: 8000 + memberId,
    user_id: memberId,
    user: { id: memberId, profile: profileRecord(member) },
    ...practiceRecord(world, member),
    auth_at: approvedAt ? timeText(approvedAt) : null,
    recommend_count: patientsOf(world, memberId).length,
    group_count: patientsOf(world, memberId, ENROLLED).length,
  };
}

/**
 * `patient-problems` counts its `type` from 1, so type 1 gives the first explanation, and a type
 * beyond the list gives undefined instead of a refusal.
 */
export const recruitment: Handlers = {
  'GET /hp/recruit-detail': recruitDetail,

  'GET /hp/project-list': projectList,
  'GET /hp/project-detail': ({ input, world }) =>
    trials(world).find(({ id }) => id === input.number('project_id')) ?? refuse('项目不存在'),
  'GET /hp/disease-list': () => trialDiseases,
  'GET /hp/region-list': () => provinces.map(({ id, name }) => ({ province_id: id, province: name })),

  'GET /hp/common-problems': () => commonProblems,
  'GET /hp/common-problem/detail': ({ input }) =>
    commonProblems.find(({ id }) => id === input.number('problem_id')) ?? refuse('问题不存在'),
  'GET /hp/patient-problems': ({ input }) => screeningExplanations[input.number('type') - 1],

  'POST /hp/add-certify': ({ input, me, world }) => {
    const certificates = findMedia(world, input.ids('certifies_id'));
    // Refused before the write below, so a request without usable pictures leaves the earlier
    // certificates and status as they were.
    if (certificates.length === 0) refuse('请上传证件');
    // New certificates put the status back to 0, even for an approved doctor, who then moves from
    // group 0 to group 3 until an operator decides again. The spread carries the other fields
    // over.
    recruiters(world).set(me.id, { ...recruiterOf(world, me), status: 0, certificates });
  },
  'POST /config/open-link': ({ input }) =>
    `weixin://dl/business/?path=${input.text('path')}&query=${encodeURIComponent(input.text('query'))}`,

  'GET /hp/patient-list': (call) => {
    const found = patientsOf(call.world, doctorAskedFor(call).id, call.input.number('status'));
    return pageOf(found, call.input, (patient) => patientRecord(call.world, patient));
  },

  'GET /hp/doctor-list': (call) => {
    requireOperator(call);
    const { input, world } = call;
    return pageOf(doctorsOfGroup(world, input.number('type')), input, (doctor) =>
      doctorRecord(world, doctor),
    );
  },
  'POST /hp/update-doctor-status': (call) => {
    requireOperator(call);
    const { input, world } = call;
    const doctor = recruiterOf(world, findMember(world, input.number('doctor_id')));
    const status = input.number('status');
    // Only 1 (approved) and -2 may be set here. The 0 of a fresh application comes from
    // `add-certify` alone.
    if (status !== 1 && status !== -2) refuse('审核结果不正确');
    // The entry is replaced as a whole. Any result but approval clears `approvedAt`, so that
    // `doctorRecord` shows no approval time for a doctor who has been turned down.
    recruiters(world).set(doctor.memberId, {
      ...doctor,
      status,
      approvedAt: status === 1 ? Date.now() : undefined,
    });
  },
};
