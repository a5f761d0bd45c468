/*
 * Expands a compact table of sixteen short cases into full case drafts. The table is grouped by
 * circle; it is flattened to one row per case with its circle id, and a single index then runs
 * across all departments. That index decides author, age, likes, flags, topic and which of the two
 * case forms is used, while `sectionsOf` builds the clinical sections from the row's story. A row
 * inserted in the middle therefore changes those values for the rows after it, even in other
 * circles. Adding at the end leaves the existing ones alone.
 */
import type { Media } from '../../world/media';
import { PostType } from '../../world/posts';
import { circleIds, topicIds } from '../ids';
import { pictures } from '../media';
import type { Draft } from './draft';

/**
 * Short names, so that a row of the table can give its picture in one word.
 */
const { chestCt, ecg, headCt, notes, pressure, suture, ultrasound, xray } = pictures;

/** Its story is "patient|complaint|examination|diagnosis|treatment", the patient as in "男58". */
type Row = [title: string, picture: Media, story: string];

/** More than a page of them in cardiology, and none in gynaecology. */
const CASES: [circleId: number, rows: Row[]][] = [
  [
    circleIds.cardiology,
    [
      [
        '感冒一周后胸闷的大学生',
        ecg,
        '男21|胸闷、乏力三天|肌钙蛋白升高，冠脉未见狭窄|病毒性心肌炎|卧床、监护，两周后复查正常',
      ],
      [
        '三种降压药都压不住，查了一次血钾',
        pressure,
        '女46|血压控制不佳两年|血钾偏低，左肾上腺结节|原发性醛固酮增多症|腹腔镜切除，术后停用两种降压药',
      ],
      [
        '拔牙后发热一个月',
        ultrasound,
        '男39|间断发热一个月|新出现心脏杂音，二尖瓣见赘生物|感染性心内膜炎|按药敏抗感染六周，择期修复瓣膜',
      ],
      [
        '反复晕倒的老人，脉搏只有三十八次',
        ecg,
        '女79|一周内晕厥两次|P 波与 QRS 波群无关|三度房室传导阻滞|植入双腔起搏器',
      ],
      [
        '前倾坐位才能缓解的胸痛',
        ecg,
        '男33|胸痛两天，深吸气加重|广泛 ST 段弓背向下抬高|急性心包炎|抗炎治疗，一周后症状消失',
      ],
      [
        '打篮球时眼前发黑',
        ultrasound,
        '男19|运动中黑矇三次|室间隔厚 21 毫米|肥厚型心肌病|药物控制心率，并筛查一级亲属',
      ],
      [
        '心慌、消瘦，房颤背后的甲亢',
        notes,
        '女52|心悸、体重下降两个月|心律绝对不齐，促甲状腺激素测不出|甲亢合并心房颤动|控制甲亢后恢复窦性心律',
      ],
      [
        '突发突止的心悸，十年后才抓到图',
        ecg,
        '女36|阵发心悸十年|PR 间期缩短，可见预激波|预激综合征|射频消融，随访一年未复发',
      ],
      [
        '一走快就牙痛',
        ecg,
        '男61|活动后下颌痛三个月|运动试验阳性，前降支重度狭窄|稳定型心绞痛|介入治疗后牙痛未再发',
      ],
      [
        '产后两个月，躺不平了',
        xray,
        '女31|气促、下肢水肿两周|心影增大，射血分数 32%|围产期心肌病|抗心衰治疗，半年后心功能恢复',
      ],
      [
        '声音嘶哑查到了心脏',
        xray,
        '女57|声嘶、活动后气短半年|左心房明显增大，心尖区隆隆样杂音|二尖瓣狭窄|瓣膜置换，声音逐渐恢复',
      ],
    ],
  ],
  [
    circleIds.respiratory,
    [
      [
        '长途车后气短，胸片却是干净的',
        chestCt,
        '女48|突发气短一天|D-二聚体升高，右肺动脉充盈缺损|肺栓塞|抗凝三个月',
      ],
      [
        '只咳不喘的哮喘',
        xray,
        '男28|夜间干咳两个月|支气管激发试验阳性|咳嗽变异性哮喘|吸入激素，两周后不再咳嗽',
      ],
    ],
  ],
  [
    circleIds.emergency,
    [
      [
        '两侧血压差了四十',
        chestCt,
        '男55|撕裂样背痛一小时|主动脉内见内膜片|主动脉夹层|控制血压、心率后腔内修复',
      ],
    ],
  ],
  [
    circleIds.neurology,
    [
      [
        '老人变懒了，两个月前摔过一跤',
        headCt,
        '男76|反应迟钝三周|左侧额顶部新月形低密度影|慢性硬膜下血肿|钻孔引流，次日即能对答',
      ],
    ],
  ],
  [
    circleIds.surgery,
    [
      [
        '肠梗阻别忘了摸腹股沟',
        suture,
        '女82|腹痛、呕吐一天|右侧腹股沟韧带下方包块|嵌顿性股疝|急诊手术，肠管得以保留',
      ],
    ],
  ],
];

/**
 * Turns a story into the `extend` of a case. Both forms share the patient, examination, diagnosis
 * and treatment; the rest depends on `isStructured`, which the caller sets for indexes 1, 4, 7, 10
 * and 13. The newer form gets introductions made from the complaint and diagnosis, the older one a
 * chief complaint and a history that joins complaint and examination.
 */
function sectionsOf(story: string, isStructured: boolean) {
  // The five parts are told apart by position alone. A story needs exactly four bars and none
  // inside a text; a part left off the end would be `undefined` and appear as that word in the
  // sentences built below.
  const [patient = '', complaint, examination, diagnosis, treatment] = story.split('|');
  // For "女46" the first character is not 男, so the gender is 0, and the remainder gives the age
  // 46. Ages are whole years, since the unit is fixed at 0. Anything but digits after the first
  // character would make the age `NaN`.
  return {
    patient_gender: patient.startsWith('男') ? 1 : 0,
    patient_age: Number(patient.slice(1)),
    patient_age_unit: 0,
    see_doctor_time: '2025-10-16',
    examination,
    diagnosis,
    treatment_and_medication: treatment,
    ...(isStructured
      ? {
          specificity_introduction: `以${complaint}起病，最终诊断为${diagnosis}。`,
          symptom_char: complaint,
          general_introduction: `因${complaint}就诊。`,
          treatment,
        }
      : { chief_complaint: complaint, history_present_illness: `因${complaint}就诊，${examination}。` }),
  };
}

/** Every third is of the newer form, and every second takes part in the case collection. */
export const departmentCases: Draft[] = CASES.flatMap(([circleId, rows]) =>
  rows.map((row) => ({ circleId, row })),
).map(({ circleId, row: [title, picture, story] }, index) => ({
  type: PostType.case,
  by: 7 + index,
  hoursAgo: 600 + index * 20,
  likes: (index * 4 + 3) % 10,
  flags: index % 4 === 0 ? ['choice_recommend'] : [],
  circleId,
  title,
  media: [picture],
  topicIds: index % 2 === 0 ? [topicIds.caseCollection] : [],
  extend: sectionsOf(story, index % 3 === 1),
}));
