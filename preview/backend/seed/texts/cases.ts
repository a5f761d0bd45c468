/*
 * Builds six clinical case posts, newest at 6 hours and oldest at 200, as drafts whose ages count
 * back from when the seed is made. `patient` supplies the four patient fields that each `extend`
 * opens with, and the entry then adds its own sections. Those sections come in two shapes, a long
 * structured one and a shorter flat one. The exported list is the drafts with the case post type
 * stamped on, so the entries themselves carry no type. Four are tied to `postIds`, which lets
 * other seed texts, such as the comment threads, point at them.
 */
import { accounts } from '../../../accounts';
import { PostType } from '../../world/posts';
import { diseasesNamed } from '../diseases';
import { circleIds, postIds, topicIds } from '../ids';
import { pictures, videos } from '../media';
import type { Draft } from './draft';

/**
 * Gives the patient part of a case in the keys that `extend` uses. Gender becomes a number, 1 for
 * 男 and 0 for 女, so `patient('女', 67, ...)` yields gender 0 and age 67. The age unit is 0, meaning
 * years, unless the caller overrides it after spreading the result.
 */
const patient = (gender: '男' | '女', age: number, day: string) => ({
  patient_gender: gender === '男' ? 1 : 0,
  patient_age: age,
  patient_age_unit: 0,
  see_doctor_time: day,
});

/**
 * The age unit for an infant. It has to be written after `...patient(...)`, because the later key
 * wins. Placed before the spread it would be replaced by 0, and the nine-month-old with 川崎病 would
 * become nine years old.
 */
const MONTHS = 1;

/**
 * Two entries, the 肺隔离症 and the stroke case, use the structured sections such as
 * `general_introduction` and `differential_diagnosis`. The other four use `chief_complaint`,
 * `history_present_illness` and `past_medical_history`. Keep one entry to one shape. `diagnosis`
 * differs between them: in the structured entries it tells how the diagnosis was made, for example
 * by CT, while in the flat ones it names the disease. The stroke and thyroid entries have no fixed
 * id, so nothing here can refer to them.
 */
const drafts: Draft[] = [
  {
    id: postIds.structuredCase,
    by: 2,
    hoursAgo: 6,
    likes: 218,
    flags: ['institution_recommend'],
    circleId: circleIds.respiratory,
    title: '以反复咯血首诊的肺隔离症一例，外院按支气管扩张治疗两年',
    media: [pictures.chestCt, pictures.xray],
    topicIds: [topicIds.rareCases],
    extend: {
      ...patient('男', 34, '2026-02-11'),
      specificity_introduction: '罕见病；增强 CT 见体循环供血动脉后才确诊，易误诊为支气管扩张合并感染。',
      symptom_char: '间断咯鲜血，每次约10毫升，左下肺固定湿啰音',
      diagnosis: '胸部增强 CT 与血管三维重建',
      treatment_and_medication: '胸腔镜下左下肺病变切除，先断供血动脉',
      treatment_cycles: '住院11天',
      patient_outcome: '术后三个月复查，未再咯血',
      patient_outcome_status: ['痊愈'],
      general_introduction:
        '反复咯血两年，每年冬季加重，多次抗感染后缓解。不吸烟，无结核接触史。本次因三天内咯血四次入院。',
      examination:
        '体温 37.4℃，左下肺可闻及湿啰音。白细胞轻度升高，痰找抗酸杆菌三次阴性。\n增强 CT：左下肺后基底段囊实性病灶，一支异常动脉自降主动脉发出。',
      differential_diagnosis:
        '叶内型肺隔离症。病灶位置固定，且有体循环供血，可与支气管扩张、肺脓肿和先天性肺囊肿鉴别。',
      treatment: '控制感染一周后手术。术中在下肺韧带内游离出供血动脉，直径约0.6厘米，离断后切除病变。',
      treatment_attachments: [pictures.suture, pictures.chestCt],
      treatment_outcome: '术后第三天拔除胸管，病理与诊断相符。随访三个月，已恢复工作。',
      discussion_inspiration:
        '同一部位反复感染或咯血的年轻人，应当想到先天性病变。平扫只看得见病灶，看不见血管，该做增强时不要犹豫。',
      more_attachments: [pictures.notes],
    },
    more: {
      post_diseases: diseasesNamed('肺隔离症', '支气管扩张'),
      department_relation: [
        { id: circleIds.respiratory, name: '呼吸内科' },
        { id: circleIds.surgery, name: '普外科' },
      ],
      case_keywords: [{ keyword: '咯血' }, { keyword: '体循环供血' }, { keyword: '胸腔镜' }],
    },
  },
  {
    id: postIds.flatCase,
    by: 3,
    hoursAgo: 8,
    likes: 134,
    circleId: circleIds.emergency,
    title: '以上腹痛就诊的急性下壁心肌梗死',
    media: [pictures.ecg, pictures.pressure],
    topicIds: [topicIds.caseNotes],
    extend: {
      ...patient('男', 58, '2026-03-02'),
      chief_complaint: '上腹痛伴恶心、出汗两小时',
      history_present_illness:
        '晚饭后出现上腹闷痛，呕吐一次，自服胃药无效。疼痛持续，与体位无关，伴大汗，无胸痛。',
      past_medical_history: '高血压八年，糖尿病五年，吸烟三十年。',
      examination: '血压 98/62 mmHg，心率 52 次/分，腹软无压痛。心电图 II、III、aVF 导联 ST 段抬高。',
      diagnosis: '急性下壁 ST 段抬高型心肌梗死',
      treatment_and_medication: '双联抗血小板后急诊介入，右冠状动脉中段植入支架一枚。',
    },
    more: {
      post_diseases: diseasesNamed('急性心肌梗死', '高血压'),
      department_relation: [{ id: circleIds.emergency, name: '急诊科' }],
    },
  },
  {
    id: postIds.videoCase,
    by: 4,
    hoursAgo: 44,
    likes: 61,
    circleId: circleIds.paediatrics,
    title: '发热六天的婴儿，卡介苗接种处发红',
    media: [videos.secondLesson],
    extend: {
      ...patient('女', 9, '2026-01-19'),
      patient_age_unit: MONTHS,
      chief_complaint: '发热六天，皮疹两天',
      history_present_illness: '持续高热，抗感染治疗无效，双眼发红，口唇皲裂。',
      past_medical_history: '足月顺产，既往体健。',
      examination: '球结膜充血，手足硬肿。超声见左冠状动脉轻度增宽。',
      diagnosis: '川崎病',
      treatment_and_medication: '静脉用丙种球蛋白联合阿司匹林，次日热退。',
    },
    more: { post_diseases: diseasesNamed('川崎病') },
  },
  {
    by: 2,
    hoursAgo: 120,
    likes: 77,
    circleId: circleIds.neurology,
    title: '突发右侧肢体无力，溶栓窗内的抉择',
    media: [pictures.headCt],
    extend: {
      ...patient('女', 67, '2025-12-08'),
      specificity_introduction: '疑难病；合并近期手术史',
      symptom_char: '右侧偏瘫伴失语九十分钟',
      diagnosis: '头颅 CT 与血管成像',
      treatment_and_medication: '未予静脉溶栓，直接机械取栓',
      treatment_cycles: '住院14天',
      patient_outcome: '出院时可扶行，言语部分恢复',
      patient_outcome_status: ['好转'],
      general_introduction: '腹部手术后第八天突然起病，既往有房颤，围手术期停用了抗凝药。',
      examination: '左侧大脑中动脉闭塞，未见出血。',
      differential_diagnosis: '心源性脑栓塞。',
      treatment: '取栓一次，血管再通。',
      treatment_outcome: '三个月后生活基本自理。',
      discussion_inspiration: '停用抗凝药的那一天，就该写明何时恢复。',
    },
    more: { post_diseases: diseasesNamed('急性缺血性脑卒中', '心房颤动') },
  },
  {
    by: 2,
    hoursAgo: 200,
    likes: 39,
    circleId: circleIds.endocrinology,
    title: '体检发现的甲状腺结节，该不该穿刺',
    media: [pictures.ultrasound],
    extend: {
      ...patient('女', 41, '2025-11-20'),
      chief_complaint: '发现甲状腺结节三年',
      history_present_illness: '每年复查，今年由8毫米增至12毫米，无不适。',
      past_medical_history: '无特殊。',
      examination: '右叶低回声实性结节，边界欠清，甲状腺功能正常。',
      diagnosis: '甲状腺结节，性质待定',
      treatment_and_medication: '细针穿刺为良性，继续随访。',
    },
    more: { post_diseases: diseasesNamed('甲状腺结节') },
  },
  {
    id: postIds.ownCase,
    by: accounts.certified.id,
    hoursAgo: 96,
    likes: 45,
    circleId: circleIds.cardiology,
    title: '夜间咳嗽一个月，原来是心衰',
    media: [pictures.xray],
    extend: {
      ...patient('男', 72, '2026-01-06'),
      chief_complaint: '夜间咳嗽、憋醒一个月',
      history_present_illness: '平卧后咳嗽，坐起好转，按支气管炎治疗无效。',
      past_medical_history: '高血压二十年，服药不规律。',
      examination: '双肺底湿啰音，双下肢水肿，射血分数 35%。',
      diagnosis: '慢性心力衰竭',
      treatment_and_medication: '利尿后症状缓解，逐步加用改善预后的药物。',
    },
    more: { post_diseases: diseasesNamed('慢性心力衰竭', '高血压') },
  },
];

/**
 * The type comes after the spread, so it would win over a type written in a draft. Only the top
 * level of each draft is copied; `extend`, `more` and `media` remain the same objects as in
 * `drafts`.
 */
export const cases = drafts.map((draft) => ({ ...draft, type: PostType.case }));
