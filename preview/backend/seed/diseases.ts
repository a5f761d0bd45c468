/*
 * Keeps a table of diseases with their departments and derives a list with ids from it, along with
 * lookups by id, by name and by department. The place in the table is what ties them together: it
 * makes the id, and diseasesOf uses it to find the department again. The exported list must
 * therefore keep the order and length of the table.
 */
import { circleIds as circle } from './ids';

type Row = [name: string, departmentId: number];

/**
 * Spares repeating the department for a run of names.
 */
const rowsOf = (departmentId: number, ...names: string[]) => names.map((name): Row => [name, departmentId]);

const COMMON: Row[] = [
  ['急性心肌梗死', circle.cardiology],
  ['高血压', circle.cardiology],
  ['2型糖尿病', circle.endocrinology],
  ['急性缺血性脑卒中', circle.neurology],
  ['社区获得性肺炎', circle.respiratory],
];

/**
 * The first two rows get the ids 801 and 802, and the common diseases 803 to 807. Add new rows at
 * the end, since one put further up would change the ids of those below.
 */
const ROWS: Row[] = [
  ...rowsOf(circle.respiratory, '肺隔离症', '支气管扩张'),
  ...COMMON,
  ['心房颤动', circle.cardiology],
  ['急性阑尾炎', circle.surgery],
  ['川崎病', circle.paediatrics],
  ['甲状腺结节', circle.endocrinology],
  ...rowsOf(
    circle.cardiology,
    '慢性心力衰竭',
    '稳定型心绞痛',
    '病毒性心肌炎',
    '扩张型心肌病',
    '肥厚型心肌病',
  ),
  ...rowsOf(
    circle.cardiology,
    '感染性心内膜炎',
    '预激综合征',
    '三度房室传导阻滞',
    '二尖瓣狭窄',
    '急性心包炎',
  ),
  ...rowsOf(circle.respiratory, '支气管哮喘', '慢性阻塞性肺疾病', '肺栓塞'),
  ...rowsOf(circle.emergency, '主动脉夹层', '过敏性休克', '热射病', '一氧化碳中毒'),
  ...rowsOf(circle.neurology, '帕金森病', '偏头痛', '癫痫'),
  ...rowsOf(circle.surgery, '胆囊结石', '腹股沟疝', '结肠息肉'),
  ...rowsOf(circle.paediatrics, '手足口病', '热性惊厥'),
  ...rowsOf(circle.gynaecology, '异位妊娠', '子宫肌瘤', '妊娠期高血压'),
];

/** The diseases that cases and treatment opinions name, under the server's keys. The first has the id 801. */
export const diseases = ROWS.map(([name], index) => ({ id: 801 + index, c_name: name }));

/**
 * Keeps the order of the ids given and returns a repeated one twice. An unknown id adds an empty
 * array, which flatMap drops, so the result may be shorter than the input.
 */
export const findDiseases = (ids: number[]) =>
  ids.flatMap((id) => diseases.find((disease) => disease.id === id) ?? []);

/**
 * The result follows the order of the table, not that of the names, and a name that is not in the
 * table is passed over silently.
 */
export const diseasesNamed = (...names: string[]) => diseases.filter(({ c_name }) => names.includes(c_name));

export const commonDiseases = diseasesNamed(...COMMON.map(([name]) => name));

/** All of them for the department 0. */
export const diseasesOf = (departmentId: number) =>
  diseases.filter((_, index) => !departmentId || ROWS[index]?.[1] === departmentId);
