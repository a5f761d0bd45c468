/*
 * Builds the disease entries of the encyclopedia from three sources: the list of diseases, a table
 * of facts found by name, and a department found by asking each one for its diseases.
 * `diseaseEntry` joins them into one flat record, and `withSections` lays the tabbed texts into
 * the same record. The medicines use `withSections` too, so both kinds of entry share one layout.
 * Everything is computed once, when the module loads.
 */
import type { Media } from '../world/media';
import { diseases, diseasesOf } from './diseases';
import { circleIds as circle, entryIds } from './ids';
import { pictures } from './media';

/**
 * The ids are circle ids, so that `diseasesOf` can be asked with them. The order counts: a disease
 * that several departments list gets the earliest one here.
 */
export const entryDepartments = [
  { id: circle.cardiology, name: '心内科' },
  { id: circle.respiratory, name: '呼吸内科' },
  { id: circle.emergency, name: '急诊科' },
  { id: circle.neurology, name: '神经内科' },
  { id: circle.surgery, name: '普外科' },
  { id: circle.paediatrics, name: '儿科' },
  { id: circle.gynaecology, name: '妇产科' },
  { id: circle.endocrinology, name: '内分泌科' },
];

/**
 * The key serves twice, as the field that holds the text and as the `value` of the tab. With
 * `images` left out, the `_url` field is still there as an empty list. A key must not equal
 * another field of the entry, unless it is meant to replace it.
 */
type Section = [key: string, title: string, text: string, images?: Media[]];

/** The texts and pictures lie beside the other fields, under the keys that `tab_list` names. */
export const withSections = (sections: Section[]) => ({
  ...Object.fromEntries(
    sections.flatMap(([key, , text, images = []]) => [
      [key, text],
      [`${key}_url`, images.map(({ url }) => url)],
    ]),
  ),
  tab_list: sections.map(([value, title]) => ({ title, value })),
});

/**
 * The order must match the destructuring in `diseaseEntry`.
 */
type Facts = [english: string, icd: string, summary: string];

/**
 * The keys must equal the `c_name` of a disease to the letter. A disease without a row still gets
 * an entry, but one with an empty summary and neither English name nor ICD code, and no error
 * tells of it.
 */
const FACTS: Record<string, Facts> = {
  肺隔离症: [
    'Pulmonary sequestration',
    'Q33.2',
    '一部分肺组织由体循环供血、不与正常支气管相通，常表现为同一部位反复感染。',
  ],
  支气管扩张: [
    'Bronchiectasis',
    'J47',
    '支气管壁被反复的炎症破坏而持久扩张，以慢性咳嗽、大量脓痰和反复咯血为特点。',
  ],
  急性心肌梗死: [
    'Acute myocardial infarction',
    'I21.9',
    '冠状动脉急性闭塞，使相应的心肌因持续缺血而坏死。多表现为持续的胸骨后压榨样疼痛，伴心电图的动态改变和肌钙蛋白升高。\n尽早开通梗死相关血管是改善预后的关键。',
  ],
  高血压: [
    'Hypertension',
    'I10',
    '未用降压药时，非同日三次诊室血压不低于 140/90 mmHg。多数患者没有症状，长期控制不佳会损害心、脑、肾。',
  ],
  '2型糖尿病': [
    'Type 2 diabetes mellitus',
    'E11.9',
    '以胰岛素抵抗和胰岛素分泌相对不足为基础的慢性高血糖，起病隐匿，常在体检时发现。',
  ],
  急性缺血性脑卒中: [
    'Acute ischemic stroke',
    'I63.9',
    '脑动脉闭塞引起的局灶性神经功能缺损。发病时间决定能否溶栓或取栓，应尽快完成头颅影像检查。',
  ],
  社区获得性肺炎: [
    'Community-acquired pneumonia',
    'J18.9',
    '在医院外罹患的肺实质感染，常有发热、咳嗽、咳痰，胸部影像可见新出现的浸润影。',
  ],
  心房颤动: [
    'Atrial fibrillation',
    'I48.9',
    '心房电活动紊乱、心室律绝对不齐的快速心律失常，管理的重点是预防卒中和控制症状。',
  ],
  急性阑尾炎: [
    'Acute appendicitis',
    'K35.8',
    '最常见的外科急腹症，典型表现是转移性右下腹痛和麦氏点固定压痛。',
  ],
  川崎病: [
    'Kawasaki disease',
    'M30.3',
    '多见于五岁以下儿童的急性血管炎，表现为持续发热和皮肤黏膜改变，可累及冠状动脉。',
  ],
  甲状腺结节: [
    'Thyroid nodule',
    'E04.1',
    '甲状腺内可与周围组织区分的局灶病变，多数为良性，按超声特征决定是否穿刺。',
  ],
  慢性心力衰竭: [
    'Chronic heart failure',
    'I50.9',
    '心脏结构或功能异常使心室充盈或射血受损，表现为呼吸困难、乏力和液体潴留。',
  ],
  稳定型心绞痛: [
    'Stable angina pectoris',
    'I20.8',
    '劳力或情绪激动诱发的短暂胸部不适，休息或含服硝酸甘油后数分钟内缓解。',
  ],
  病毒性心肌炎: [
    'Viral myocarditis',
    'I40.0',
    '病毒感染后的心肌炎症，轻者仅有心悸，重者可迅速出现心源性休克。',
  ],
  扩张型心肌病: [
    'Dilated cardiomyopathy',
    'I42.0',
    '以心室扩大和收缩功能下降为特征，且不能用负荷异常或冠心病解释。',
  ],
  肥厚型心肌病: [
    'Hypertrophic cardiomyopathy',
    'I42.2',
    '多与遗传有关的心室壁增厚，可有流出道梗阻，需要评估猝死风险。',
  ],
  感染性心内膜炎: [
    'Infective endocarditis',
    'I33.0',
    '病原体感染心内膜并形成赘生物，表现为发热、心脏杂音和栓塞。',
  ],
  预激综合征: [
    'Pre-excitation syndrome',
    'I45.6',
    '房室之间存在旁路，心电图可见短 PR 间期和 δ 波，易发生心动过速。',
  ],
  三度房室传导阻滞: [
    'Third-degree atrioventricular block',
    'I44.2',
    '心房激动完全不能下传，房室各自跳动，可致晕厥。',
  ],
  二尖瓣狭窄: ['Mitral stenosis', 'I05.0', '多由风湿热引起，瓣口变窄使左心房压力升高，出现劳力性呼吸困难。'],
  急性心包炎: [
    'Acute pericarditis',
    'I30.9',
    '心包的急性炎症，胸痛随呼吸和体位变化，心电图可见广泛的 ST 段抬高。',
  ],
  支气管哮喘: ['Bronchial asthma', 'J45.9', '以慢性气道炎症和可变的气流受限为特征，喘息和咳嗽常在夜间加重。'],
  慢性阻塞性肺疾病: [
    'Chronic obstructive pulmonary disease',
    'J44.9',
    '持续存在的气流受限，多与吸烟有关，确诊依靠肺功能检查。',
  ],
  肺栓塞: [
    'Pulmonary embolism',
    'I26.9',
    '栓子阻塞肺动脉，多来自下肢深静脉，可表现为突发的呼吸困难、胸痛或晕厥。',
  ],
  主动脉夹层: ['Aortic dissection', 'I71.0', '血液经内膜破口进入主动脉中层，多有突发的撕裂样胸背痛。'],
  过敏性休克: ['Anaphylactic shock', 'T78.2', '接触过敏原后迅速发生的循环衰竭，首选肌内注射肾上腺素。'],
  热射病: ['Heat stroke', 'T67.0', '核心体温显著升高并伴意识障碍，快速降温是救治的第一步。'],
  一氧化碳中毒: [
    'Carbon monoxide poisoning',
    'T58',
    '一氧化碳与血红蛋白结合导致组织缺氧，应立即脱离现场并吸氧。',
  ],
  帕金森病: ["Parkinson's disease", 'G20', '以运动迟缓、静止性震颤和肌强直为主要表现的神经退行性疾病。'],
  偏头痛: ['Migraine', 'G43.9', '反复发作的中重度搏动性头痛，常伴恶心、畏光和畏声。'],
  癫痫: ['Epilepsy', 'G40.9', '脑神经元异常放电引起的反复发作，诊断依靠病史和脑电图。'],
  胆囊结石: ['Cholecystolithiasis', 'K80.2', '多数没有症状，结石嵌顿时出现右上腹绞痛，首选超声检查。'],
  腹股沟疝: ['Inguinal hernia', 'K40.9', '腹腔内容物经腹股沟区突出，站立时明显，不能回纳时要警惕嵌顿。'],
  结肠息肉: ['Colonic polyp', 'K63.5', '结肠黏膜的隆起性病变，腺瘤有癌变的可能，宜在内镜下切除。'],
  手足口病: [
    'Hand, foot and mouth disease',
    'B08.4',
    '肠道病毒引起的儿童传染病，表现为发热和手、足、口腔的疱疹。',
  ],
  热性惊厥: ['Febrile convulsion', 'R56.0', '婴幼儿在发热初期出现的惊厥，诊断前须排除颅内感染。'],
  异位妊娠: ['Ectopic pregnancy', 'O00.9', '受精卵在宫腔以外着床，表现为停经、腹痛和阴道流血。'],
  子宫肌瘤: ['Uterine leiomyoma', 'D25.9', '最常见的妇科良性肿瘤，可引起经量增多和压迫症状。'],
  妊娠期高血压: [
    'Gestational hypertension',
    'O13',
    '妊娠二十周后首次出现的高血压，需要监测是否进展为子痫前期。',
  ],
};

/**
 * With the summary that `diseaseEntry` puts in front, these six make seven tabs. `check` is the
 * one section with pictures, and `prognosis` has a title but an empty text, so its tab appears in
 * `tab_list` with nothing to read.
 */
const INFARCTION: Section[] = [
  [
    'cause',
    '病因',
    '多因冠状动脉粥样斑块破裂或侵蚀，继发血栓形成。吸烟、高血压、糖尿病和血脂异常是主要的危险因素。',
  ],
  [
    'symptom',
    '临床表现',
    '胸骨后或心前区疼痛持续二十分钟以上，可向左臂、下颌放射，常伴大汗和恶心。老年人和糖尿病患者的症状可不典型。',
  ],
  [
    'check',
    '检查',
    '首次接触患者后十分钟内完成心电图，并动态复查。肌钙蛋白先升后降；超声心动图可见节段性室壁运动异常。',
    [pictures.ecg, pictures.xray, pictures.ultrasound, pictures.chestCt],
  ],
  ['differential', '鉴别诊断', '主动脉夹层、肺栓塞、急性心包炎、气胸和急腹症。'],
  [
    'treatment',
    '治疗',
    '心电监护，抗血小板、抗凝，尽早再灌注。不能及时介入而又没有禁忌证时，考虑静脉溶栓后转运。',
  ],
  ['prognosis', '预后', ''],
];

/**
 * Filler for the diseases without texts of their own. With the summary in front, such an entry has
 * three tabs: `summarize`, `diagnosis` and `treatment`.
 */
const usualSections = (name: string): Section[] => [
  ['diagnosis', '诊断', `结合病史、体格检查和有针对性的辅助检查诊断${name}，并排除表现相近的疾病。`],
  ['treatment', '治疗', `先评估${name}的严重程度和合并症，再与患者商定方案，治疗中定期复评。`],
];

/**
 * The spread of the sections comes last, so their keys win over the plain fields. `summarize` is
 * set in both places on purpose of the result: the entry `withoutSections` gets an empty
 * `tab_list`, yet keeps its summary from the plain field.
 */
function diseaseEntry(id: number, name: string, facts?: Facts, departmentId?: number) {
  // Without facts the empty list leaves `e_name` and `ICD` undefined, while `summarize` falls back
  // to an empty text.
  const [e_name, ICD, summarize = ''] = facts ?? [];
  const further = name === '急性心肌梗死' ? INFARCTION : usualSections(name);
  // An entry counts as 急症 by its name or by its department: 急性阑尾炎 does so through its first two
  // characters, whichever department it has. Without a department, `cate_ancestry` is undefined
  // and the name alone decides.
  return {
    id,
    c_name: name,
    e_name,
    ICD,
    summarize,
    is_medicine: 0,
    cate_ancestry: entryDepartments.find((department) => department.id === departmentId),
    category: { name: name.startsWith('急性') || departmentId === circle.emergency ? '急症' : '常见病' },
    ...withSections(id === entryIds.withoutSections ? [] : [['summarize', '概述', summarize], ...further]),
  };
}

/**
 * Looks the relation up backwards, since `diseasesOf` leads from a department to its diseases. The
 * result is undefined when no department lists the disease.
 */
const departmentOf = (diseaseId: number) =>
  entryDepartments.find(({ id }) => diseasesOf(id).some((disease) => disease.id === diseaseId))?.id;

/**
 * The last entry is written by hand, with its own facts and no department. Its name does not begin
 * with 急性, so its category is 常见病.
 */
export const diseaseEntries = [
  ...diseases.map(({ id, c_name }) => diseaseEntry(id, c_name, FACTS[c_name], departmentOf(id))),
  diseaseEntry(entryIds.unnamed, '缺铁性贫血', [
    'Iron deficiency anemia',
    'D50.9',
    '体内贮存铁耗尽引起的小细胞低色素性贫血，补铁的同时要查明缺铁的原因。',
  ]),
];
