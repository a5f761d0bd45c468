import { accept, type Handlers } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineSwitch } from '../frame/switches';
import { flag, userRecord } from '../records/user';
import { pdf, pictures } from '../seed/media';
import { iconAddress } from '../storage/icons';
import { addressOfKey } from '../world/media';
import { findMember } from '../world/members';
import { QaList } from './feeds';

const isLiveAnnounced = defineSwitch('liveAnnounced', '有即将开始的直播');
const isLiveStarted = defineSwitch('liveStarted', '直播已经开始');

const BANNERS = [
  { url: addressOfKey('banner-skills.jpg'), page: '/pages/test-bank/skill' },
  { url: addressOfKey('banner-reading.jpg'), page: '/site/activity#rules' },
  { url: addressOfKey('banner-cases.jpg'), page: '/site/activity?from=home&month=12#cases' },
];

const GRID: [title: string, icon: string, page: string, badge?: string][] = [
  ['拍照搜题', 'camera', '/pages/search-question-by-pic/index'],
  ['医学资料', 'books', '/pages/clinic/medicalData', addressOfKey('badge-new.svg')],
  ['临床指南', 'stethoscope', '/pages/clinic/guideIndex'],
  ['疾病用药', 'pill', '/pages/illness/index'],
  ['视频课', 'graduation-cap', '/pages/course/course'],
  ['临床路径', 'path', '/pages/clinic/pathIndex'],
  ['受试招募', 'test-tube', '/pages/recruit/list'],
];

/** By the `type` of `config/tab`. */
const TABS: Record<number, [title: string, type: number][]> = {
  1: [
    ['关注', 8],
    ['推荐', 0],
  ],
  3: [
    ['全部', QaList.all],
    ['热门', QaList.popular],
    ['待回答', QaList.helpWanted],
  ],
};

const DOCUMENTS: [title: string, ext: string][] = [
  ['急诊抗菌药物使用速查表', 'pdf'],
  ['酸碱失衡判读六步法', 'pptx'],
  ['入院记录书写模板（内科）', 'docx'],
  ['常见心律失常图谱', 'pdf'],
  ['补液量计算表', 'xlsx'],
  ['换药操作要点', 'pdf'],
  ['儿童常用药物剂量换算', 'xls'],
  ['胸部 CT 读片入门', 'ppt'],
  ['术前谈话要点清单', 'doc'],
  ['危急值处理流程', 'PDF'],
  ['科室排班表模板', 'csv'],
  ['规培出科考核提纲', ''],
];

const documents = DOCUMENTS.map(([title, ext], index) => ({
  id: 8001 + index,
  user_id: index + 1,
  title,
  ext,
  size: 300_000 * (index + 1),
  views: 2316 - 187 * index,
  download_url: pdf.url,
  preview_images: index % 4 === 3 ? [] : [pictures.notes],
}));

export const home: Handlers = {
  'GET /home/banner': () => ({ top: BANNERS, check_info: BANNERS.slice(1) }),

  'GET /config/home-items': () => ({
    list: GRID.map(([title, icon, page, badge = '']) => ({
      title,
      icon: iconAddress(icon),
      mini_icon: badge,
      page,
    })),
  }),

  'GET /config/tab': ({ input }) =>
    TABS[input.number('type')]?.map(([message, type], index) => ({
      message,
      type,
      default: flag(index === 0),
    })),

  'GET /datum/index': (call) =>
    pageOf(
      documents,
      call.input,
      (document) => ({ ...document, user: userRecord(call, findMember(call.world, document.user_id)) }),
      documents.length,
    ),

  'GET /live/rooms': ({ world }) =>
    isLiveAnnounced(world) || isLiveStarted(world)
      ? [{ roomid: 61, show_img: addressOfKey('live.jpg'), start: flag(isLiveStarted(world)) }]
      : [],

  'POST /subscription/room': accept,
};
