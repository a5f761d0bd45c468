/*
 * Seeds the recruiters with their authentication status, and the patients who applied through some
 * of them. Both lists are derived from short tables by position, so the same input gives the same
 * people each time. The doctors in `PATIENT_COUNTS` all have status 1 in `STATUSES`.
 */
import { accounts } from '../../accounts';
import type { Patient, Recruiter } from '../world/recruiters';
import { DAY } from '../world/time';
import { certificates, pictures } from './media';
import { AVATARLESS_ID, STUDENT_ID } from './members';
import { FIRST_TRIAL_ID } from './trials';

/** By member id, the value of `is_recruit`. Anybody else has not authenticated. */
const STATUSES = [
  [accounts.main.id, 1],
  [accounts.admin.id, 1],
  [1, 1],
  [2, 1],
  [20, 1],
  [13, 1],
  [AVATARLESS_ID, 1],
  [3, 0],
  [STUDENT_ID, 0],
  [4, -1],
  [7, 2],
  [10, -2],
] as const;

/**
 * `index` counts every row, approved or not, so moving a row changes the dates: the fifth was
 * approved 9 + 4 * 17 = 77 days ago.
 */
export const seedRecruiters = (now: number): Recruiter[] =>
  STATUSES.map(([memberId, status], index) => ({
    memberId,
    status,
    isOperator: memberId === accounts.main.id,
    approvedAt: status === 1 ? now - (9 + index * 17) * DAY : undefined,
    certificates: status === -1 ? [] : [certificates.title, certificates.badge],
  }));

/**
 * Names for men and women alternate, because the sex is read from the position; a new name has to
 * keep that up.
 */
const NAMES =
  '王建国 李秀兰 张海涛 刘桂芳 陈志强 杨丽华 赵文斌 黄玉梅 周德明 吴春燕 徐永康 孙晓红 马长林'.split(' ');

/** With the place of the trial applied for among the seeded ones. */
const CASES = [
  [
    0,
    '非小细胞肺癌',
    '去年三月确诊肺腺癌 IV 期，EGFR 19 缺失。一线靶向治疗 14 个月后进展，CT & 骨扫描见新发病灶，#2 病灶增大约 30%。还能报名吗?',
  ],
  [1, '2型糖尿病', '糖尿病六年，二甲双胍每日 2 克，最近一次糖化血红蛋白 8.4，没有用过胰岛素。'],
  [2, '高血压', '体检发现血压升高一年，家中自测多在 155/98 左右，尚未规律服药。'],
] as const;

const STATES = [10001, 10002, 10003, 10001, 10004, 10005];

/** By the doctor's member id, how many patients have applied through them. */
const PATIENT_COUNTS = [
  [accounts.main.id, 13],
  [accounts.admin.id, 13],
  [1, 7],
  [2, 2],
  [20, 4],
] as const;

/**
 * Ids are `doctorId * 100 + index`, so a doctor can have at most 100 patients before ids run into
 * the next member's.
 */
export const seedPatients = (): Patient[] =>
  PATIENT_COUNTS.flatMap(([doctorId, count], doctor) =>
    Array.from({ length: count }, (_, index) => {
      const [trial, disease, description] = CASES[index % CASES.length] ?? CASES[0];
      // Moves the start by three names per doctor. For the second doctor, patient 12 gives 15 % 13
      // = 2: the third name, sex M, age 50.
      const person = (index + doctor * 3) % NAMES.length;
      return {
        id: doctorId * 100 + index,
        doctorId,
        trialId: FIRST_TRIAL_ID + trial,
        state: STATES[index % STATES.length] ?? 0,
        name: NAMES[person] ?? '',
        sex: person % 2 ? 'F' : 'M',
        age: 46 + person * 2,
        phone: String(13700000100 + person),
        address: person % 3 ? '云陵省 云川市' : '青岚省 青澜市',
        disease,
        description,
        pictures: trial === 0 ? [pictures.chestCt, pictures.xray] : [],
      };
    }),
  );
