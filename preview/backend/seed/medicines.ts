/*
 * Turns short rows into medicine entries with the same layout of sections as the disease entries.
 * The uses do triple work: they form the summary, the text of `indication` and the links to
 * diseases.
 */
import { diseases } from './diseases';
import { withSections } from './encyclopedia';

/**
 * `form` ends up as `reagent_type` and `classes` as `cate_list`, which is empty for a medicine
 * without classes.
 */
type MedicineRow = [
  name: string,
  english: string,
  alias: string,
  form: string,
  classes: string[],
  uses: string[],
  caution: string,
];

const MEDICINES: MedicineRow[] = [
  [
    '美托洛尔',
    'Metoprolol',
    '甲氧乙心安',
    '缓释片',
    ['心血管系统用药', 'β受体阻滞剂'],
    ['高血压', '稳定型心绞痛', '慢性心力衰竭'],
    '用药期间监测心率和血压，不可骤然停药。',
  ],
  [
    '二甲双胍',
    'Metformin',
    '甲福明',
    '片剂',
    ['内分泌系统用药', '双胍类'],
    ['2型糖尿病'],
    '随餐服用可减轻胃肠道反应，用药前后评估肾功能。',
  ],
  [
    '阿司匹林',
    'Aspirin',
    '乙酰水杨酸',
    '肠溶片',
    ['血液系统用药', '抗血小板药'],
    ['急性心肌梗死', '急性缺血性脑卒中', '川崎病'],
    '留意黑便等出血的征象，活动性消化道出血者禁用。',
  ],
  [
    '阿莫西林',
    'Amoxicillin',
    '羟氨苄青霉素',
    '胶囊',
    ['抗感染药', '青霉素类'],
    ['社区获得性肺炎'],
    '用药前询问过敏史，对青霉素过敏者禁用。',
  ],
  [
    '沙丁胺醇',
    'Salbutamol',
    '羟甲叔丁肾上腺素',
    '吸入气雾剂',
    [],
    ['支气管哮喘', '慢性阻塞性肺疾病'],
    '使用次数增多提示病情控制不佳，应及时复诊。',
  ],
];

/** Their ids are also those of diseases. */
export const medicineEntries = MEDICINES.map(
  ([name, e_name, alias, reagent_type, classes, uses, caution], index) => {
    const summarize = `${name}常用于${uses.join('、')}。${caution}`;
    // Ids follow the rows, so the third, 阿司匹林, has 803, which is `entryIds.shared`. Diseases are
    // matched by exact name and keep the order of `diseases`; a use that matches none drops out
    // silently.
    return {
      id: 801 + index,
      c_name: name,
      e_name,
      alias,
      reagent_type,
      summarize,
      is_medicine: 1,
      cate_list: classes.map((title) => ({ name: title })),
      diseases: diseases.filter(({ c_name }) => uses.includes(c_name)),
      ...withSections([
        ['indication', '适应证', `${uses.join('、')}。`],
        ['dosage', '用法用量', '按说明书和医嘱使用，根据年龄、肝肾功能和疗效调整剂量。'],
        ['caution', '注意事项', caution],
      ]),
    };
  },
);
