/*
 * Holds the wording of a structured case as tables of `TextRow`, which `TextSections` draws in
 * array order. Each `name` is a draft key, so changing one changes where the member's text is
 * kept.
 */
import type { TextRow } from './sections';

export const TITLE_HINT =
  '标题类型：【特殊性】+【疾病名称】一例；或【特殊遗传性状】的病例家系报告；10-20字 有机会进入优质';

export const INTRODUCTION: readonly TextRow[] = [
  {
    name: 'specificity_introduction',
    title: '病例特殊性介绍',
    hint: '罕见性、合并性、疑难病；病例报告的必要性是什么？',
  },
];

/**
 * Without a `height`, these boxes start with room for two lines and grow with their text.
 */
export const SUMMARY: readonly TextRow[] = [
  { name: 'symptom_char', title: '症状特征' },
  { name: 'diagnosis', title: '诊断方法' },
  { name: 'treatment_and_medication', title: '治疗方法' },
  { name: 'treatment_cycles', title: '治疗周期' },
  { name: 'patient_outcome', title: '患者转归' },
];

/**
 * The boxes here get a height of 130, the closing discussion twice that. The rows with `pictures`
 * get a picker under the box, stored under that second key.
 */
export const BODY: readonly TextRow[] = [
  {
    name: 'general_introduction',
    title: '一般情况介绍',
    hint: '患者主诉、症状体征、持续时间、缓解方式、就医师、家族史、治游史、手术史',
    height: 130,
  },
  {
    name: 'examination',
    title: '检查',
    hint: '有助于了解病情的主要检查结果，对治疗方案起到关键字作用的检查包括检查局限性',
    height: 130,
    pictures: 'medias',
  },
  {
    name: 'differential_diagnosis',
    title: '诊断与鉴别诊断',
    hint: '明确的诊断标准和证据证实、疑难病可加科室讨论记录',
    height: 130,
  },
  {
    name: 'treatment',
    title: '治疗',
    hint: '包括干预类型（用药、外科治疗、预防、护理）、干预方案（如剂量、强度、持续时间），如改变干预措施需要说明改变干预措施的理由及证据',
    height: 130,
    pictures: 'treatment_attachments',
  },
  {
    name: 'treatment_outcome',
    title: '治疗结果、随访及转归',
    hint: '患者出院情况，如有随访数据尽量提供、说明转归情况（痊愈、死亡、缠绵、后遗、复发）',
    height: 130,
  },
  {
    name: 'discussion_inspiration',
    title: '讨论与启示',
    hint: '最终诊断如何被梳理出来、本病例诊断难点是什么、从本病例获取的主要经验是什么、为什么采取本文的治疗方案、以及所获的教益',
    height: 260,
  },
];
