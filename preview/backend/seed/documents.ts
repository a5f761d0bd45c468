/*
 * Fills the document library from rows written by hand and from rows made by combining subjects
 * with forms. A row needs only an id, a title, an ext and categories. seedDocuments gives the
 * remaining fields a default, varied by the row's index where that is useful, and then lays the
 * row's own extras over them. A row so states just what is special about it, while its position
 * decides the rest.
 */
import { accounts } from '../../accounts';
import type { LibraryDocument } from '../world/documents';
import { DAY } from '../world/time';
import { circleIds as circle, documentIds as ids } from './ids';
import { pdf } from './media';
import { colleagueAt } from './members';

/**
 * Numbers the names upwards: 201 with two names gives 201 and 202. The rows below refer to these
 * ids as plain numbers, so a name inserted in the middle would move documents to another category.
 */
const named = (firstId: number, ...names: string[]) =>
  names.map((name, index) => ({ id: firstId + index, name }));

/** The first holds no documents of its own: its children are the library's recommended topics. */
export const documentCategories = [
  { id: 1, name: '推荐', children: named(101, '心电图图谱', '病历书写', '合理用药') },
  { id: 2, name: '内科', children: named(201, '心血管', '呼吸重症') },
  { id: 3, name: '外科', children: named(301, '围手术期') },
  { id: 4, name: '妇儿', children: [] },
  { id: 5, name: '医技', children: [] },
];

/**
 * The category ids mix both levels: [2, 101, 201] puts a document under "内科", under the topic
 * "心电图图谱" and under "心血管". Nothing here derives a parent from its child, so each must be listed.
 */
type Row = [id: number, title: string, ext: string, categoryIds: number[], more?: Partial<LibraryDocument>];

const me = accounts.certified.id;
/**
 * The priced rows all get their price through this, which keeps the price and the security level 2
 * together.
 */
const paid = (price: number) => ({ price, securityLevel: 2 });
/**
 * The extras come last, so that a row can replace the 0 downloads, as the one with 214 does.
 */
const own = (more: Partial<LibraryDocument>) => ({ uploaderId: me, downloads: 0, ...more });

/**
 * The ext is passed on as written, once in capitals and once empty, so code that reads it has to
 * cope with both. Two rows set the uploader to 0, which replaces the colleague they would get by
 * default.
 */
const ROWS: Row[] = [
  [
    ids.locked,
    '急诊抗菌药物使用速查表',
    'pdf',
    [2, 103],
    { circleId: circle.nightShift, size: 1_572_864, pages: 12, uploaderId: 3 },
  ],
  [ids.priced, '酸碱失衡判读六步法', 'pptx', [2, 202], { ...paid(6), circleId: circle.nightShift }],
  [ids.withoutGroup, '入院记录书写模板（内科）', 'docx', [2, 102], { pages: 2 }],
  [
    ids.shared,
    '常见心律失常图谱',
    'pdf',
    [2, 101, 201],
    { circleId: circle.ecg, sharedBy: [me], downloadedBy: [me], collectedBy: [me] },
  ],
  [ids.withoutPreview, '补液量计算表', 'xlsx', [3, 301], { pages: 0, circleId: circle.nightShift }],
  [ids.brokenPreview, '换药操作要点', 'pdf', [3, 301], { circleId: circle.surgicalSkills }],
  [ids.bought, '儿童常用药物剂量换算', 'xls', [4, 103], { ...paid(3), boughtBy: [me], downloadedBy: [me] }],
  [8008, '胸部 CT 读片入门', 'ppt', [5], { circleId: circle.imaging, collectedBy: [me] }],
  [8009, '术前谈话要点清单', 'doc', [3, 102, 301], { circleId: circle.surgicalSkills, collectedBy: [me] }],
  [8010, '危急值处理流程', 'PDF', [5], { circleId: circle.nightShift }],
  [8011, '科室排班表模板', 'csv', [2], { circleId: circle.nightShift, uploaderId: 0 }],
  [8012, '规培出科考核提纲', '', [2, 102], { circleId: circle.station }],
  [8013, '宽 QRS 心动过速鉴别课件', 'pptx', [2, 101], { ...paid(5), circleId: circle.ecg }],
  [8014, '心电图报告书写规范', 'docx', [2, 101, 102], { circleId: circle.ecg }],
  [8015, '校正 QT 间期换算表', 'xlsx', [2, 101], { circleId: circle.ecg, uploaderId: 0 }],

  [ids.own, '心内科值班手册', 'pdf', [2, 201], own({ circleId: circle.ecg, downloads: 214 })],
  [ids.ownPriced, '起搏心电图二十例', 'pptx', [2, 101], own({ ...paid(5), downloads: 37 })],
  [ids.ownPrivate, '门诊随访登记表', 'xlsx', [2], own({ securityLevel: 1 })],
  [ids.ownUnderReview, '心衰患者出院宣教', 'docx', [2, 201], own({ status: -1 })],
  [
    ids.ownRejected,
    '胸痛中心 Q&A',
    'pdf',
    [2],
    own({ status: -2, reason: '第3页 Q&A 中含有患者姓名，请100%隐去个人信息后重新提交。' }),
  ],
];

/**
 * A circle of 0 means that the document belongs to no circle, the same as the default in
 * seedDocuments.
 */
const SUBJECTS: [subject: string, categoryIds: number[], circleId: number][] = [
  ['急性冠脉综合征', [2, 201], circle.ecg],
  ['心房颤动', [2, 101, 201], circle.ecg],
  ['慢性心力衰竭', [2, 201], circle.cardiology],
  ['高血压', [2, 103, 201], circle.cardiology],
  ['慢阻肺急性加重', [2, 202], circle.respiratory],
  ['肺栓塞', [2, 202], circle.nightShift],
  ['糖尿病酮症酸中毒', [2, 103], circle.endocrinology],
  ['缺血性脑卒中', [2], circle.neurology],
  ['上消化道出血', [2], 0],
  ['急性阑尾炎', [3, 301], circle.surgery],
  ['胆石症', [3, 301], 0],
  ['产后出血', [4], circle.gynaecology],
  ['新生儿黄疸', [4], circle.paediatrics],
  ['肺结节', [5], circle.imaging],
];

/**
 * Six forms for fourteen subjects make 84 documents with the ids 8101 to 8184. The second form and
 * the third subject give 8101 + 1 * 14 + 2 = 8117, titled "慢性心力衰竭教学查房课件". A subject added to the
 * table would shift the ids of all later forms.
 */
const FORMS = [
  ['诊治流程图', 'pdf'],
  ['教学查房课件', 'pptx'],
  ['病例讨论记录', 'docx'],
  ['随访登记表', 'xlsx'],
  ['患者宣教手册', 'pdf'],
  ['考点归纳', 'pdf'],
] as const;

/** Enough for a second page of the library and of "内科". */
const FURTHER_ROWS = FORMS.flatMap(([form, ext], round) =>
  SUBJECTS.map(([subject, categoryIds, circleId], index): Row => [
    8101 + round * SUBJECTS.length + index,
    subject + form,
    ext,
    categoryIds,
    { circleId },
  ]),
);

/**
 * The row at index 1 gets a size of 620,000, 11 pages, 1782 downloads and an age of 38 days. The
 * remainders keep sizes, pages and ages within bounds however many rows there are; ages run from 1
 * to 101 days. The extras must be spread last, or the defaults would overwrite them. Whatever its
 * ext, each document has the address of the same PDF.
 */
export const seedDocuments = (now: number) =>
  [...ROWS, ...FURTHER_ROWS].map(([id, title, ext, categoryIds, more], index): LibraryDocument => ({
    id,
    title,
    ext,
    categoryIds,
    circleId: 0,
    uploaderId: colleagueAt(index),
    url: pdf.url,
    size: 310_000 * ((index % 17) + 1),
    pages: 6 + ((index * 5) % 23),
    price: 0,
    securityLevel: 0,
    status: 0,
    reason: '',
    downloads: Math.round(23_160 / (10 + index * 3)),
    createdAt: now - (((index * 37) % 101) + 1) * DAY,
    lastDownloadAt: now - (((index * 11) % 53) + 1) * DAY,
    collectedBy: [],
    sharedBy: [],
    boughtBy: [],
    downloadedBy: [],
    ...more,
  }));
