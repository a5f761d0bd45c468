/**
 * Describes the professions a member can choose and the forms each one fills in for certification
 * and for a history entry. Small builders make the form items; a tree item carries its options
 * with it, while a search item only names the path to ask. Options take their ids from one counter
 * while the module loads, so the order of the declarations decides the ids. Item groups such as
 * `workplace` and `studies` are built once and shared between forms, so changing such an object
 * would show in each form that uses it.
 */
export type Option = { id: number; name: string; sons?: Option[] };

/** One item of a form, under the server's own keys. */
export type FormItem = {
  name: string;
  label: string;
  type: number;
  api?: string;
  /**
   * Set on tree items only; the ids inside are unique across the options built in this module.
   */
  data_list?: Option[];
  placeholder?: string;
};

export const itemTypes = { text: 1, tree: 4, search: 12, mobile: 13, period: 14, longText: 15, hidden: 16 };

/**
 * Raised before use, so ids start at 1. Hospitals take 1 to 51 and schools 52 to 63; adding a name
 * shifts the ids of everything built later.
 */
let lastOptionId = 0;

/**
 * Splits at single spaces, so a name cannot contain one and a doubled space would make an option
 * without a name.
 */
const leaves = (names: string): Option[] => names.split(' ').map((name) => ({ id: ++lastOptionId, name }));

/**
 * Arguments are evaluated first, so a branch has a higher id than its sons: the eight wards of
 * '内科' take 64 to 71 and the branch itself 72.
 */
const branch = (name: string, sons: Option[]): Option => ({ id: ++lastOptionId, name, sons });

/**
 * Goes through the places in the outer round, so one city's names stay together: seven cities with
 * seven kinds give 49 hospitals in blocks of seven.
 */
const eachWithEach = (places: string, kinds: string) =>
  places.split(' ').flatMap((place) => leaves(kinds.replaceAll('*', place)));

/** "医院" finds three pages of them. */
export const hospitals = [
  ...leaves('云川医科大学附属医院 青禾县人民医院'),
  ...eachWithEach(
    '临江市 南屏市 青澜市 云川市 望海市 松原岭市 白沙洲市',
    '*第一人民医院 *第二人民医院 *中心医院 *中医医院 *儿童医院 *肿瘤医院 *妇幼保健院',
  ),
];

export const schools = eachWithEach('云川 临江 南屏 青澜', '*医科大学 *中医药大学 *卫生职业学院');

const departments = [
  branch('临床科室', [
    branch('内科', leaves('心内科 呼吸内科 消化内科 神经内科 内分泌科 肾内科 感染科 肿瘤科')),
    branch('外科', leaves('普外科 骨科 神经外科 胸外科 泌尿外科 麻醉科')),
    ...leaves('儿科 妇产科 急诊科 重症医学科 全科 中医科 皮肤科'),
  ]),
  branch('医技科室', leaves('影像科 超声科 检验科 病理科 药剂科')),
  ...leaves('内科住院医师规范化培训基地'),
];

const text = (name: string, label: string): FormItem => ({ name, label, type: itemTypes.text });

const tree = (name: string, label: string, options: Option[]): FormItem => ({
  name,
  label,
  type: itemTypes.tree,
  data_list: options,
});

const search = (name: string, label: string, api: string): FormItem => ({
  name,
  label,
  type: itemTypes.search,
  api,
});

const realName = text('real_name', '真实姓名');
const mobile: FormItem = { name: 'phone', label: '手机号', type: itemTypes.mobile };
const position = text('hospital_job', '职位');

/**
 * Shared by the four hospital professions, so a department has the same id in each of them.
 */
const workplace = [
  search('hospital_id', '所在医院', '/api/1.0/hospitals'),
  tree('department_id', '科室', departments),
];

const studies = [
  search('school_id', '学校', '/api/1.0/schools'),
  tree('faculty_id', '专业', leaves('临床医学 口腔医学 护理学 药学 医学影像学 预防医学 中医学')),
  tree('education_id', '学历', leaves('大专 本科 硕士 博士')),
];

const company = [text('company_name', '单位名称'), position];

/**
 * Adds the same three closing items after whatever a profession asks for.
 */
const historyForm = (items: FormItem[], placeholder: string): FormItem[] => [
  ...items,
  { name: 'period', label: '起止时间', type: itemTypes.period },
  { name: 'description', label: '经历描述', type: itemTypes.longText, placeholder },
  { name: 'source', label: '来源', type: itemTypes.hidden },
];

const workForm = (items: FormItem[]) => historyForm(items, '负责的工作、擅长的方向');

export type RoleType = {
  id: number;
  name: string;
  icon: string;
  certification: FormItem[];
  history: FormItem[];
  /** Its certifications wait for a review that never comes. */
  staysUnreviewed?: boolean;
};

/**
 * The job titles are built anew at each call, so they get separate ids per profession, unlike the
 * departments.
 */
const inHospital = (id: number, name: string, icon: string, titles: string): RoleType => ({
  id,
  name,
  icon,
  certification: [...workplace, tree('job_id', '职称', leaves(titles)), realName, mobile],
  history: workForm([...workplace, position]),
});

/**
 * These ids are written by hand and have nothing to do with the option counter.
 */
export const roleTypes: RoleType[] = [
  inHospital(1, '医生', 'stethoscope', '住院医师 主治医师 副主任医师 主任医师'),
  inHospital(2, '护士', 'heartbeat', '护士 护师 主管护师 副主任护师 主任护师'),
  inHospital(3, '药师', 'pill', '药士 药师 主管药师 副主任药师 主任药师'),
  {
    id: 4,
    name: '医学生',
    icon: 'graduation-cap',
    certification: [...studies, realName, mobile],
    history: historyForm(studies, '研究方向、获得的奖项'),
  },
  inHospital(5, '医技', 'test-tube', '技士 技师 主管技师 副主任技师 主任技师'),
  {
    id: 6,
    name: '其他医务工作者',
    icon: 'briefcase',
    certification: [realName, ...company, mobile],
    history: workForm(company),
    staysUnreviewed: true,
  },
];
