/*
 * Makes the clinical trials with the lists that go with them: diseases, provinces, common
 * questions and explanations of the screening steps. `seedTrials` joins each row of `TRIALS` to
 * its disease by id and to a run of hospitals by position, and works out status, dates and amounts
 * from the row's index. Dates are relative to the `now` passed in, so a trial meant to be open or
 * ended is so whenever the seed is made.
 */
import { DAY, dayText, timeText } from '../world/time';
import { pictures } from './media';

/**
 * Splits on single spaces and numbers the names from 1, so a name cannot contain a space. Ids
 * follow the order: 2型糖尿病 is 2 because it stands second, and putting a name before it would change
 * what the trials refer to.
 */
const named = (names: string) => names.split(' ').map((name, index) => ({ id: index + 1, name }));

export const trialDiseases = named(
  '非小细胞肺癌 2型糖尿病 高血压 慢性乙肝 类风湿关节炎 特应性皮炎 胃癌 慢性阻塞性肺疾病急性加重',
);

/** More than the filter's panel shows at once. */
export const provinces = named(
  '青岚省 云陵省 临浦省 海屿省 北川省 松原省 白沙省 望江省 南屏省 西岭省 东湾省 平野省 长汀省 玉泉省 丹霞省 金沙省 苍梧省 兰溪省 雁山省 星湖省 明州市',
);

/**
 * One for each province, matched by position. The two lists must keep the same length and order,
 * or a hospital's name would contain `undefined`.
 */
const CITIES =
  '青澜 云川 临江 望海 北岭 松岗 沙洲 江口 南屏 岭西 湾里 平川 汀南 泉城 霞浦 金川 梧桐 溪口 雁北 湖心 明州'.split(
    ' ',
  );
const HOSPITAL_KINDS = ['第二医院', '肿瘤医院', '大学附属医院', '中心医院'];

/** One in each province. Every fourth has no logo. */
const trialPlaces = provinces.map(({ id, name }, index) => ({
  hospital_name: `${CITIES[index]}市${HOSPITAL_KINDS[index % HOSPITAL_KINDS.length]}`,
  province_id: id,
  province: name,
  city: `${CITIES[index]}市`,
  logo: index % 4 === 3 ? undefined : pictures.hospital,
}));

/** A disease of 0 is none. */
type Trial = [disease: number, name: string, indication: string, medicine: string];

/**
 * The leading number is an id in `trialDiseases`, counted from 1. Row order matters too, as the
 * index sets the trial's id, status, deadline and hospitals. In the medicine, what follows the
 * first full-width comma is the dosage, which the introduction leaves out.
 */
const TRIALS: Trial[] = [
  [
    1,
    '口服靶向药对比含铂化疗，用于一线治疗后进展的晚期患者',
    'EGFR 敏感突变阳性的局部晚期或转移性非小细胞肺癌',
    'VK-0217 片，每日一次',
  ],
  [2, '每周一次皮下注射制剂联合二甲双胍的有效性与安全性', '二甲双胍控制不佳的2型糖尿病', 'VK-1106 注射液'],
  [3, '单片复方制剂用于轻中度原发性高血压', '原发性高血压', 'VK-0903 片'],
  [0, '健康成年人单次给药的耐受性与药代动力学研究', '18 至 45 岁的健康志愿者', 'VK-3301 胶囊'],
  [4, '衣壳抑制剂联合核苷类似物的二期研究', '病毒学应答不完全的慢性乙型肝炎', 'VK-0452 片，每日两次'],
  [5, '口服小分子药物用于甲氨蝶呤应答不足的患者', '中重度活动性类风湿关节炎', 'VK-0731 缓释片'],
  [6, '外用乳膏治疗青少年及成人患者的三期研究', '轻中度特应性皮炎', 'VK-2208 乳膏，每日两次'],
  [7, '双特异性抗体联合化疗的一线治疗研究', '不可切除的局部晚期或转移性胃腺癌', 'VK-1520 注射液，每三周一次'],
  [8, '雾化吸入制剂缩短住院时间的随机对照研究', '因急性加重住院的慢性阻塞性肺疾病', 'VK-0619 吸入溶液'],
  [1, '术后辅助免疫治疗对比观察随访', '完全切除的 II 至 IIIA 期非小细胞肺癌', 'VK-1842 注射液'],
  [2, '口服降糖新药用于合并肾功能不全的患者', '合并慢性肾脏病 3 期的2型糖尿病', 'VK-1133 片'],
  [3, '每半年给药一次的长效降压制剂剂量探索', '两种药物仍未达标的高血压', 'VK-0958 注射液'],
  [4, '小干扰核酸药物追求功能性治愈的研究', '表面抗原低水平的慢性乙型肝炎', 'VK-0477 注射液'],
  [5, '皮下注射单抗的长期安全性随访', '已完成前期研究的类风湿关节炎', 'VK-0765 预充针'],
  [6, '每四周一次的生物制剂对比安慰剂', '外用药控制不佳的中重度特应性皮炎', 'VK-2240 注射液'],
  [7, '抗体偶联药物用于二线及以上治疗', 'HER2 表达的晚期胃癌', 'VK-1566 冻干粉针'],
  [1, '脑转移患者口服靶向药的颅内疗效研究', '伴无症状脑转移的 ALK 阳性非小细胞肺癌', 'VK-0290 胶囊'],
  [2, '基础胰岛素周制剂对比日制剂', '需要起始胰岛素治疗的2型糖尿病', 'VK-1180 注射液'],
  [3, '老年患者晨峰血压控制的多中心研究', '65 岁以上的单纯收缩期高血压', 'VK-0921 控释片'],
  [8, '三联吸入制剂预防再次急性加重', '一年内两次以上急性加重的慢性阻塞性肺疾病', 'VK-0640 吸入粉雾剂'],
  [1, '新辅助免疫联合化疗的病理缓解研究', '可切除的 III 期非小细胞肺癌', 'VK-1850 注射液'],
  [4, '治疗性疫苗用于核苷类似物经治患者', '病毒持续抑制的慢性乙型肝炎', 'VK-0490 注射液'],
  [5, '早期患者达标治疗策略的对照研究', '病程一年以内的类风湿关节炎', 'VK-0702 片'],
  [2, '初诊患者早期联合用药的血糖缓解研究', '确诊半年以内的2型糖尿病', 'VK-1150 片'],
  [7, '围手术期口服化疗方案的优化研究', '局部进展期胃癌', 'VK-1509 胶囊'],
];

/** The server's editors write in two kinds of markup: paragraphs, or lines with breaks. */
const inParagraphs = (lines: string[]) => lines.map((line) => `<p style="margin:0">${line}</p>`).join('');
/**
 * Lines go in as they stand, which is what lets the `&nbsp;` in the criteria work as markup.
 */
const withBreaks = (lines: string[]) => lines.join('<br/>');

/**
 * The 25 trials take the ids 501 to 525 in table order.
 */
export const FIRST_TRIAL_ID = 501;

/** Under the server's own keys. The first has four hospitals, the second no deadline, and every fifth has ended. */
export const seedTrials = (now: number) =>
  TRIALS.map(([disease, name, indication, medicine], index) => {
    // True for indexes 4, 9, 14, 19 and 24. It drives both the status and the deadline, so an
    // ended trial does not get a deadline still to come.
    const hasEnded = index % 5 === 4;
    // Open trials close from 90 days ahead onwards, index 2 at 104; ended ones closed more than 20
    // days ago, index 4 at 24. It is computed even where the trial shows no deadline, because the
    // project's end is set 30 days after it.
    const deadline = now + (hasEnded ? -20 - index : 90 + index * 7) * DAY;
    // Alternates, so both kinds of markup occur among the trials.
    const markup = index % 2 ? withBreaks : inParagraphs;
    // Wraps after the 21 places, so the trial at index 21 starts again from the first. The slice
    // that follows does not wrap: index 20 asks for two hospitals from the last place and gets
    // one.
    const firstPlace = index % trialPlaces.length;
    return {
      id: FIRST_TRIAL_ID + index,
      project_name: name,
      disease: trialDiseases.filter(({ id }) => id === disease),
      indication,
      medicine,
      hospital: trialPlaces.slice(firstPlace, firstPlace + (index === 0 ? 4 : 1 + ((index - 1) % 3))),
      recruit_status: hasEnded ? -1 : 1,
      deadline: index % 6 === 1 ? null : dayText(deadline),
      project_end_date: dayText(deadline + 30 * DAY),
      number: 240 - index * 8,
      price: 3000 - (index % 6) * 400,
      introduction: markup([
        `多中心、随机、对照研究，评价 ${medicine.split('，')[0]}的有效性和安全性。`,
        '入组后每六周随访一次，主要终点由独立委员会判读。',
      ]),
      standard: markup([
        '1.&nbsp;年满 18 周岁，自愿签署知情同意书；',
        `2.&nbsp;符合：${indication}；`,
        '3.&nbsp;肝肾功能和血常规达到方案要求；',
        '4.&nbsp;近四周未参加其他临床试验。',
      ]),
      created_at: timeText(now - (120 + index * 3) * DAY),
      updated_at: timeText(now - (5 + index) * DAY),
    };
  });

/**
 * Pairs of question and answer, given ids from 1 in the order listed.
 */
export const commonProblems = [
  [
    '患者参加试验需要自己付费吗',
    '试验用药和方案规定的检查由申办方承担，往返交通按次补贴；与试验无关的治疗仍按平时结算。',
  ],
  [
    '怎样把项目推荐给患者',
    '开通招募权限后，在招募助手里打开项目，点“分享给患者”。患者在网页上填写病情并提交，运营人员会在两个工作日内联系，之后的每一步都能在患者状态数据里看到。',
  ],
  ['患者中途可以退出吗', '可以。受试者在任何阶段都有权退出，不需要说明理由，也不影响今后的正常诊疗。'],
].map(([title, content], index) => ({ id: index + 1, title, content }));

/** By the `type` that asks for them, counted from 1. */
export const screeningExplanations = [
  '患者报名后，运营人员根据病历和检查报告，初步核对是否符合项目的主要入选条件。这一步不需要患者到院。',
  '常见原因有：诊断或分期与方案不符，既往用过方案禁止的药物，资料不全且无法补充，或患者本人放弃。',
  '患者到研究中心签署知情同意书，完成方案规定的检查，由研究医生逐条核对入选和排除标准。',
  '常见原因有：筛选期的化验或影像结果未达到方案要求，发现了需要排除的合并症，或患者撤回了知情同意。',
  '通过正式筛选的患者由系统随机分到试验组或对照组，随后开始用药，并按方案定期随访。',
];
