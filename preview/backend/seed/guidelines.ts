/*
 * Generates guidelines and clinical pathways from short lists of conditions. Texts come from
 * templates, while `withFigures` derives id, age, views and size from the place in the list, so
 * each run yields the same records.
 */
import { circleIds as circle, guidelineIds, pathwayIds } from './ids';

/** A clinical guideline or pathway. */
export type Guide = {
  id: number;
  title: string;
  subject: string;
  /**
   * For a guideline this is an id from `guidelineDepartments`, for a pathway one from
   * `pathwayCategories`. The two overlap: 14 is 神经内科 in the first and 心血管内科 in the second.
   */
  categoryId: number;
  issuers: { id: number; name: string }[];
  daysOld: number;
  views: number;
  /**
   * In bytes.
   */
  size: number;
};

/**
 * `children` comes filled, empty and absent, so a reader has to cope with all three.
 */
export const guidelineDepartments = [
  {
    id: 1,
    name: '内科',
    children: [
      { id: 11, name: '心血管内科' },
      { id: 12, name: '呼吸内科' },
      { id: 13, name: '内分泌科' },
      { id: 14, name: '神经内科' },
    ],
  },
  {
    id: 2,
    name: '外科',
    children: [
      { id: 21, name: '普通外科' },
      { id: 22, name: '骨科' },
    ],
  },
  { id: 3, name: '急诊科', children: [] },
  { id: 4, name: '妇产科' },
  { id: 5, name: '儿科' },
];

/**
 * The place of a row numbers its issuers, so moving rows changes issuer ids.
 */
const FIELDS: [departmentId: number, society: string, conditions: string[]][] = [
  [11, '心血管病', ['急性心肌梗死', '慢性心力衰竭', '心房颤动', '老年高血压']],
  [12, '呼吸病', ['社区获得性肺炎', '支气管哮喘', '肺栓塞']],
  [13, '内分泌', ['2型糖尿病', '甲状腺结节']],
  [14, '神经病', ['急性缺血性脑卒中', '偏头痛']],
  [21, '外科', ['急性阑尾炎', '胆囊结石']],
  [22, '骨科', ['老年髋部骨折', '腰椎间盘突出症']],
  [3, '急诊医学', ['过敏性休克', '热射病']],
  [4, '妇产科', ['产后出血', '妊娠期高血压']],
  [5, '儿科', ['川崎病', '热性惊厥']],
];

const societyOf = (index: number) => ({ id: 1 + index, name: `青澜医学会${FIELDS[index]?.[1]}学分会` });
/**
 * Starting at 51 keeps these apart from the societies, which count from 1, for up to fifty fields.
 * The first field has 1 and 51.
 */
const workingGroupOf = (index: number) => ({ id: 51 + index, name: `青禾基层${FIELDS[index]?.[1]}协作组` });

export const issuers = [societyOf, workingGroupOf].flatMap((issuerOf) =>
  FIELDS.map((_, index) => issuerOf(index)),
);

const MEGABYTE = 1024 * 1024;

const CONDITIONS = FIELDS.flatMap(([categoryId, , conditions], field) =>
  conditions.map((condition) => ({ condition, categoryId, field })),
);

/**
 * The first guides take the named ids, the others count on from `firstId`. The guideline at index
 * 3 gets id 2203, is 60 days old, has 3231 views and 4 MB. Sizes run from 1 to 5 MB, except 14 for
 * `large`.
 */
const withFigures =
  (namedIds: number[], firstId: number) =>
  (guide: Pick<Guide, 'title' | 'subject' | 'categoryId' | 'issuers'>, index: number): Guide => ({
    ...guide,
    id: namedIds[index] ?? firstId + index,
    daysOld: 9 + index * 17,
    views: 300 + ((index * 977) % 4100),
    size: (namedIds[index] === guidelineIds.large ? 14 : 1 + (index % 5)) * MEGABYTE,
  });

/**
 * The order decides which guide gets a named id: 急性心肌梗死 is `unnamed`, 慢性心力衰竭 is `large`, 心房颤动 is
 * `sameAsDocument`. The consensus papers must stay behind the guidelines for that.
 */
export const guidelines = [
  ...CONDITIONS.map(({ condition, categoryId, field }) => ({
    title: `${condition}诊断和治疗指南`,
    subject: `本指南依据近五年的临床研究，对${condition}的诊断标准、危险分层、治疗选择和长期管理提出推荐意见，并逐条注明证据等级，供各级医院的临床医师参考。`,
    categoryId,
    issuers: [societyOf(field)],
  })),
  ...CONDITIONS.map(({ condition, categoryId, field }) => ({
    title: `${condition}基层诊疗专家共识`,
    subject: `针对基层医疗机构的条件，本共识说明${condition}的早期识别、初始处理、转诊指征和随访安排。`,
    categoryId,
    issuers: [workingGroupOf(field), societyOf(field)],
  })),
].map(withFigures(Object.values(guidelineIds), 2200));

export const pathwayCategories = [
  {
    id: 14,
    name: '心血管内科',
    circleId: circle.cardiology,
    conditions: [
      '急性 ST 段抬高心肌梗死',
      '不稳定型心绞痛',
      '慢性心力衰竭',
      '心房颤动',
      '阵发性室上性心动过速',
      '三度房室传导阻滞',
      '病毒性心肌炎',
      '感染性心内膜炎',
      '急性心包炎',
      '扩张型心肌病',
      '主动脉夹层',
      '原发性高血压',
    ],
  },
  {
    id: 15,
    name: '呼吸内科',
    circleId: circle.respiratory,
    conditions: ['社区获得性肺炎', '支气管哮喘', '自发性气胸'],
  },
  { id: 16, name: '普通外科', circleId: circle.surgery, conditions: ['急性阑尾炎', '腹股沟疝', '胆囊结石'] },
  { id: 17, name: '全科医学', circleId: circle.tiny, conditions: ['2型糖尿病', '急性胃肠炎'] },
  { id: 18, name: '皮肤科', conditions: ['带状疱疹', '荨麻疹'] },
];

/**
 * The index runs on across categories: after the twelve of the first, 社区获得性肺炎 has index 12 and id
 * 412.
 */
export const pathways = pathwayCategories
  .flatMap(({ id, conditions }) =>
    conditions.map((condition) => ({
      title: `${condition}临床路径`,
      subject: `适用于第一诊断为${condition}的住院患者。列出进入路径的标准、每日的诊疗与护理工作、标准住院日、出院标准，以及变异的记录方法。`,
      categoryId: id,
      issuers: [],
    })),
  )
  .map(withFigures(Object.values(pathwayIds), 400));
