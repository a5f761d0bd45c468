/*
 * Tells a browser test how to bring each page up with something on it. Three partial tables, keyed
 * by page path, hold the query, the account and the steps. A path that is absent from them gets no
 * query, the default account and a single step that opens it. The sweep groups `checkedPages` by
 * `sampleAccount`, walks the steps from `wayTo`, and turns each `open` step into an address
 * through `sampleAddress`. Ids come from the local backend's seed, so a query names records by the
 * same constants. The origin is passed in, because some queries point at files which that backend
 * serves.
 */
import { pages } from '@/app/pages';
import { plainDate } from '@/base/time';
import { asAddress, pageAddress, type PagePath, type QueryValues } from '@/platform/navigation/address';
import { type AccountKey, accounts, DEFAULT_ACCOUNT } from '@preview/accounts';
import { chapterIds, courseIds, lessonIds } from '@preview/backend/seed/courses';
import {
  bankIds,
  chapterIds as testChapterIds,
  circleIds,
  documentIds,
  entryIds,
  examIds,
  generatedIds,
  groupTypes,
  postIds,
  testQuestionIds,
  topicIds,
} from '@preview/backend/seed/ids';
import { STUDENT_ID } from '@preview/backend/seed/members';
import { FIRST_TRIAL_ID } from '@preview/backend/seed/trials';

/**
 * Query value for `/pages/create/home-select-circle`, whose `params` takes the whole draft as one
 * JSON text, so the object has to be stringified before it goes into the query. `checkResult` and
 * `item` below follow the same rule, and `item` holds a second JSON text inside it, in
 * `images_id`. This one can be made once, when the module loads, since it depends on nothing that
 * changes. The table around it is built anew on each call of `sampleAddress`, because it needs the
 * origin and today's date.
 */
const draft = JSON.stringify({ type: 1, title: '', content: '今天的查房笔记', medias: [], topics: [] });

/** What a page needs to have something to show. Any other is opened without a query. */
const queriesAt = (origin: string): { [Path in PagePath]?: QueryValues<Path> } => ({
  '/pages/advanced-web-view/index': { url: `${origin}/site/activity` },
  '/pages/web-view/index': { url: `${origin}/site/rules` },

  '/pages/login/input-sms': { phone: accounts.certified.mobile, type: 1 },
  '/pages/login/agreement': { main: 1 },
  '/pages/login/private': { main: 1 },
  '/pages/invite-code/wechat-login': { nickname: '林知远', code: '123456' },
  '/pages/edit/log/list': { date: plainDate(new Date()) },
  '/pages/profession/detail': { userId: accounts.certified.id },

  '/pages/post/index': { postId: postIds.experience },
  '/pages/post/user-question': { postId: postIds.question },
  '/pages/post/long-video': { postId: postIds.courseVideo },
  '/pages/post/video-feed': { postId: postIds.shortVideo },
  '/pages/post/illness-case': { id: postIds.flatCase },
  '/pages/post/illness-case-new': { id: postIds.structuredCase },

  '/pages/create/new-index': {
    pageType: 3,
    type: 2,
    testId: testQuestionIds.id,
    chapterId: testQuestionIds.chapterId,
  },
  '/pages/create/question-successed': { postId: postIds.ownQuestion },
  '/pages/create/add-case': { id: circleIds.cardiology },
  '/pages/create/add-case2': { id: circleIds.cardiology, topicId: topicIds.rareCases },
  '/pages/create/index': { isDaka: 1, dakaType: circleIds.ecg, circleId: circleIds.ecg },
  '/pages/create/new-create': { createType: 1, circleId: circleIds.ecg, circleName: '心电图', dakaDays: 3 },
  '/pages/create/home-create': { createType: 1 },
  '/pages/create/home-select-circle': { type: 1, params: draft },
  '/pages/create/home-create-finished': { circleId: circleIds.ecg },
  '/pages/create/select-circle': { topicId: topicIds.ecg },
  '/pages/create/select-illness': { id: circleIds.cardiology },
  '/pages/create/opinion': { id: postIds.flatCase },
  '/pages/create/discuss': { id: postIds.structuredCase, sort: 0 },
  '/pages/group/noticeCreate': { dakaType: circleIds.ecg },

  // Circles
  '/pages/circle/index': { topicType: circleIds.ecg },
  '/pages/circle/question-answer': { id: circleIds.ecg },
  '/pages/circle/old-index': { topicType: circleIds.generalPractice },
  '/pages/circle/topic-detail-list': { topicId: topicIds.askTheTeacher, circleId: circleIds.ecg },
  '/pages/station/index': { topicType: circleIds.residents },
  '/pages/station/old-index': { topicType: circleIds.licence },
  '/pages/circle/invite-answer': { postId: postIds.unansweredQuestion },

  // Groups
  '/pages/group/data': { topicType: circleIds.ecg },
  '/pages/group/edit': { topicType: circleIds.ecg },
  '/pages/group/searchMember': { topicType: circleIds.ecg },
  '/pages/group/medicalData': { topicType: circleIds.ecg },
  '/pages/group/noticeList': { circleId: circleIds.ecg },
  '/pages/group/userGroup': { userId: accounts.main.id },
  '/pages/topic/index': { topicId: topicIds.ecg },
  '/pages/topic/rule': { url: `${origin}/storage/poster-cases.svg` },
  '/pages/topic/detail': { topicId: topicIds.drawnNotes },

  // Test practice
  '/pages/test-bank/index': { testType: 11_100, topicType: bankIds.resident, isUnitCircle: true },
  '/pages/test-bank/choose-test-bank': { testType: 11_100, isUnitCircle: true },
  '/pages/test-bank/unit': { type: groupTypes.systems, title: '按系统练习', topicType: bankIds.licence },
  '/pages/test-bank/answer': { chapterId: testChapterIds.circulation, mode: 0, topicType: bankIds.licence },
  '/pages/test-bank/test-answer': { chapterId: testChapterIds.circulation, mode: 2 },
  '/pages/test-bank/wrong-reform': { chapterId: testChapterIds.begun, mode: 0 },
  '/pages/test-bank/analyze': { chapterId: testChapterIds.circulation, mode: 0 },
  '/pages/test-bank/single-analyze': { testId: testQuestionIds.id, isShowNext: 0 },
  '/pages/test-bank-new/index': { topicType: bankIds.licence, isChoose: true },

  // Test records
  '/pages/test-bank/result': { chapterId: testChapterIds.finished },
  '/pages/test-bank/card': { chapterId: testChapterIds.begun, mode: 0, isSingle: 1 },
  '/pages/test-bank/fault': { type: bankIds.licence },
  '/pages/test-bank/faultPdf': { url: `${origin}/storage/guide.pdf` },
  '/pages/test-bank/collect': { topicType: bankIds.licence },
  '/pages/test-bank/daily-record': { topicType: bankIds.licence },
  '/pages/test-bank/select-test': { isTeam: 1, topicType: bankIds.licence, yearId: groupTypes.years },
  '/pages/test-bank/select-config': { type: 'directory', systemId: groupTypes.systems },
  '/pages/test-bank/smart-test-result': { pageType: 1, isTeam: 1, chapterId: generatedIds.team },
  '/pages/test-bank/test-page': { isMockTest: true, chapterId: examIds.oneUnit },
  '/pages/test-bank/mock-test': { topicType: bankIds.licence },
  '/pages/test-bank/mock-test-unit': { testId: examIds.partlyAnswered },
  '/pages/test-bank/mock-test-result': { testId: examIds.answered },
  '/pages/test-bank/mock-test-card': { testId: examIds.unitOf(examIds.answered, 0) },
  '/pages/test-bank/help': { testBankId: bankIds.licence },
  '/pages/test-game/result': {
    checkResult: JSON.stringify({
      titleType: 2,
      score_num: 80,
      time_string: '1分12秒',
      correct_count: 4,
      correct_rate: '80%',
      user_game_integral: 80,
      user_count: 24,
      user_rank: 7,
    }),
  },

  // Documents
  '/pages/clinic/class-data': { type: 2, title: '内科资料' },
  '/pages/clinic/mock-data': { type: 101, title: '心电图图谱' },
  '/pages/clinic/medicalDetails': { id: documentIds.locked },
  '/pages/clinic/my-source': { tabId: 3 },
  '/pages/clinic/guideSelect': { type: 1 },
  '/pages/clinic/IOSLocalDocumentPreview': { url: `${origin}/storage/guide.pdf` },
  '/pages/upload-medicalData/uploadSetting': { editId: documentIds.ownPriced },
  '/pages/upload-medicalData/checkAdvice': {
    reason: '请隐去患者姓名后重新提交。',
    id: documentIds.ownRejected,
  },
  '/pages/upload-medicalData/iosPreviewLocalFile': { url: `${origin}/storage/guide.pdf` },
  '/pages/illness/details': { disease_id: entryIds.shared },

  // Personal space
  '/pages/person/mineDetails': { userId: 1 },
  '/pages/person/daka-list': { enterType: 4 },
  '/pages/messages/system/list': { type: 6 },
  '/pages/messages/c2c-message': { userId: 1, showName: '周明远' },
  '/pages/feedback/index': { userId: 1 },
  '/pages/wallet/withdraw': { amount: '36.50' },

  // Courses
  '/pages/course/courseIntro': { courseId: courseIds.forSale },
  '/pages/course/myCourse': { type: 1, title: '心血管内科考点精讲' },
  '/pages/course/courseDetail': { lessonId: lessonIds.begun, chapterId: chapterIds.heartFailure },
  '/pages/course/trialClass': { chapterId: chapterIds.bloodGas, title: '血气分析', navTitle: '精讲,习题' },
  '/pages/course/paySuccess': { type: 1, title: '心血管内科考点精讲' },
  '/pages/course/chapterDetail': { chapterId: chapterIds.heartFailure, title: '心力衰竭' },

  // Recruitment
  '/pages/recruit/detail': { id: FIRST_TRIAL_ID, user_code: 'DR000107' },
  '/pages/recruit/place': { id: FIRST_TRIAL_ID },
  '/pages/recruit/problem': { id: 2 },
  '/pages/recruit/helper': { nickName: '高维安' },
  '/pages/recruit/information': { userId: STUDENT_ID },
  '/pages/recruit/patient': {
    item: JSON.stringify({
      name: '王建国',
      age: 58,
      phone: '13800000201',
      disease_name: '非小细胞肺癌',
      address: '云陵省云川市',
      disease_intro: '一线靶向治疗十四个月后进展，体力状况良好。',
      images_id: '["chest-ct.jpg"]',
    }),
  },

  // Search
  '/pages/search/search-detail': { content: '心电图' },
  '/pages/search/search-circle-data': { id: circleIds.ecg },
});

/** The pages that have nothing for the certified account, or are closed to it. */
const otherAccounts: { [Path in PagePath]?: AccountKey } = {
  '/pages/edit/multi-account/index': 'main',
  '/pages/edit/search-user/index': 'main',
  '/pages/edit/log/index': 'main',
  '/pages/edit/log/list': 'main',
  '/pages/recruit/helper': 'main',
  '/pages/recruit/status': 'main',
  '/pages/recruit/dr-list': 'main',
  '/pages/recruit/information': 'main',
  // The way to it ends the swipe tip, which the certified account has yet to see.
  '/pages/test-bank/remain': 'main',
};

/**
 * The sweep compares this result with each account key, so a page is tested under one account
 * alone, and that account's pages are then cut into runs: 32 pages would give runs of 15, 15 and
 * 2. Only the page aimed at is looked up. Pages passed on its way open under the same account
 * whatever their own entry says: the way to `/pages/edit/log/list` goes through
 * `/pages/wallet/index`, which has no entry here, yet it is opened as `main`. An account chosen
 * for a page must therefore also suit every earlier step in `ways`.
 */
export const sampleAccount = (path: PagePath) => otherAccounts[path] ?? DEFAULT_ACCOUNT;

/** A page to open with its sample, a text or label to tap, a switch to turn, or a text to type into a box. */
export type Step = { open: PagePath } | string | { toggle: string } | { box: string; text: string };

/**
 * Shared start of three ways; the spreads below copy it, so a changed label here alters all three.
 * Order matters beyond the tapping: `splitWay` in the sweep takes as opener the step that opens
 * the path itself, or else the last step. For `/pages/profession/form` no step opens that path, so
 * the opener is index 2, the tap on 下一步（1/2）, and the two steps before it run while the backend
 * still answers. For `/pages/profession/list` it is index 3, 科室. A tap added after the one that
 * leads to the page would be taken for the opener.
 */
const toProfessionForm: Step[] = [{ open: '/pages/profession/index' }, '医生', '下一步（1/2）'];

/** The ways to pages that no query fills: they draw what their opener has left behind, or begin with a chooser. */
const ways: { [Path in PagePath]?: Step[] } = {
  '/pages/tabbar/case': [{ open: '/pages/tabbar/case' }, '心内科', '完成'],
  '/pages/clinic/clinic-answer': [{ open: '/pages/clinic/clinic-answer' }, '完成'],
  '/pages/test-bank/remain': [{ open: '/pages/test-bank/test-answer' }, '我知道啦', '剩余25题'],
  '/pages/test-bank/single-answer': [{ open: '/pages/test-bank/card' }, '第7题 未作答'],
  '/pages/test-bank/skill': [{ open: '/pages/circle/skill' }, '病例分析'],
  '/pages/profession/form': toProfessionForm,
  '/pages/profession/list': [...toProfessionForm, '科室'],
  '/pages/profession/search': [...toProfessionForm, '所在医院'],
  '/pages/recruit/select-item': [
    { open: '/pages/recruit/authentication' },
    { box: '请输入姓名', text: '李思齐' },
    { box: '请输入身份证号', text: '990101199003070011' },
    '去实名认证',
    '所在科室',
  ],
  '/pages/edit/log/list': [
    { open: '/pages/edit/log/index' },
    { toggle: '是否启动网络日志' },
    { open: '/pages/wallet/index' },
    { open: '/pages/edit/log/list' },
  ],
};

/** How a page is reached so that it has something to show. */
export const wayTo = (path: PagePath) => ways[path] ?? [{ open: path }];

/** The address at which the sweep and the phone run open a page. `origin` is the local backend's. */
export const sampleAddress = (path: PagePath, origin: string) =>
  pageAddress(asAddress(path), queriesAt(origin)[path]);

/**
 * Read once, when the module loads. With `PAGES` unset the split still gives one piece, not an
 * empty list, and every name contains that piece, so `isChosen` holds for all.
 * `recruit/,post/index` gives two pieces: `/pages/recruit/detail` contains the first,
 * `/pages/post/index` the second, and `/pages/wallet/index` neither. Pieces are compared as they
 * stand, with case and spaces, so a space after a comma becomes part of the next piece, and a
 * comma at the end chooses everything again. An account left without chosen pages gets no runs,
 * since `inRuns` makes none from an empty list.
 */
const chosenParts: string[] = (process.env.PAGES ?? '').split(',');

/** Whether a page or hosted screen is checked: all are, unless `PAGES=recruit/,post/index` names parts of some. */
export const isChosen = (name: string) => chosenParts.some((part) => name.includes(part));

/** The pages that the sweep and the phone run open. */
export const checkedPages = (Object.keys(pages) as PagePath[]).filter(isChosen);
