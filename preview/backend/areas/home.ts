/*
 * Supplies what the home page is made of: banners, the grid of entries, tabs and the live room.
 * Most of it is constant and only shaped into records here. The live room depends on two switches
 * read from the world, and the tabs fall back on `tabsOfHome` when no fixed set fits the request.
 */
import { accept, type Handlers } from '../frame/handlers';
import { defineSwitch } from '../frame/switches';
import { tabRecords } from '../records/tabs';
import { flag } from '../records/user';
import { GROUP_BANNERS } from '../seed/groups';
import { iconAddress } from '../storage/icons';
import { addressOfKey } from '../world/media';
import { tabsOfHome } from './circleHomes';
import { QaList } from './feeds';

const isLiveAnnounced = defineSwitch('liveAnnounced', '有即将开始的直播');
const isLiveStarted = defineSwitch('liveStarted', '直播已经开始');

const BANNERS = [
  { url: addressOfKey('banner-skills.jpg'), page: '/pages/circle/skill' },
  { url: addressOfKey('banner-reading.jpg'), page: '/site/activity#rules' },
  { url: addressOfKey('banner-cases.jpg'), page: '/site/activity?from=home&month=12#cases' },
];

/**
 * The badge may be left out; the handler then sends an empty `mini_icon`, so the field is present
 * in each item.
 */
const GRID: [title: string, icon: string, page: string, badge?: string][] = [
  ['拍照搜题', 'camera', '/pages/search-question-by-pic/index'],
  ['医学资料', 'books', '/pages/clinic/medicalData', addressOfKey('badge-new.svg')],
  ['临床指南', 'stethoscope', '/pages/clinic/guideIndex'],
  ['疾病用药', 'pill', '/pages/illness/index'],
  ['视频课', 'graduation-cap', '/pages/course/course'],
  ['临床路径', 'path', '/pages/clinic/pathIndex'],
  ['受试招募', 'test-tube', '/pages/recruit/list'],
  ['用药助手', 'prescription', '/pages/illness/index?queryType=2'],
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

export const home: Handlers = {
  'GET /home/banner': () => ({ top: BANNERS, check_info: GROUP_BANNERS }),

  'GET /config/home-items': () => ({
    list: GRID.map(([title, icon, page, badge = '']) => ({
      title,
      icon: iconAddress(icon),
      mini_icon: badge,
      page,
    })),
  }),

  'GET /config/tab': (call) => {
    // Types 1 and 3 have fixed tabs. The numbers for type 3 come from `QaList`, the same ones
    // `circle/qa-posts` compares with, so the two stay in step.
    const tabs = TABS[call.input.number('type')];
    return tabs ? tabRecords(tabs) : tabsOfHome(call);
  },

  'GET /live/rooms': ({ world }) =>
    isLiveAnnounced(world) || isLiveStarted(world)
      ? [{ roomid: 61, show_img: addressOfKey('live.jpg'), start: flag(isLiveStarted(world)) }]
      : [],

  'POST /subscription/room': accept,
};
