import { pages } from '@/app/pages';
import { asAddress, pageAddress, type PagePath, type QueryValues } from '@/platform/navigation/address';
import { accounts } from '@preview/accounts';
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

const draft = JSON.stringify({ type: 1, title: '', content: '今天的查房笔记', medias: [], topics: [] });

/** What a page needs to have something to show. Any other is opened without a query. */
const queriesAt = (origin: string): { [Path in PagePath]?: QueryValues<Path> } => ({
  '/pages/advanced-web-view/index': { url: `${origin}/site/activity` },
  '/pages/web-view/index': { url: `${origin}/site/rules` },

  '/pages/login/input-sms': { phone: accounts.certified.mobile, type: 1 },
  '/pages/login/agreement': { main: 1 },
  '/pages/login/private': { main: 1 },
  '/pages/invite-code/wechat-login': { nickname: '林知远', code: '123456' },
  '/pages/profession/detail': { userId: accounts.certified.id },

  '/pages/post/index': { postId: postIds.experience },
  '/pages/post/user-question': { postId: postIds.question },
  '/pages/post/long-video': { postId: postIds.courseVideo },
  '/pages/post/video-feed': { postId: postIds.shortVideo },
  '/pages/post/illness-case': { id: postIds.flatCase },
  '/pages/post/illness-case-new': { id: postIds.structuredCase },

  '/pages/create/new-index': { pageType: 2, id: circleIds.licence, type: 2, pid: 5 },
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
  '/pages/test-bank/analyze': { chapterId: testChapterIds.begun, mode: 0 },
  '/pages/test-bank/single-analyze': { testId: testQuestionIds.id, isShowNext: 0 },
  '/pages/test-bank-new/index': { topicType: bankIds.licence, isChoose: true },

  // Test records
  '/pages/test-bank/result': { chapterId: testChapterIds.finished },
  '/pages/test-bank/card': { chapterId: testChapterIds.begun, mode: 0 },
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
  '/pages/test-game/result': { checkResult: '{"titleType":2,"score_num":80,"correct_rate":"80%"}' },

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
    item: JSON.stringify({ name: '王建国', age: 58, images_id: '["chest-ct.jpg"]' }),
  },

  // Search
  '/pages/search/search-detail': { content: '心电图' },
  '/pages/search/search-circle-data': { id: circleIds.ecg },
});

/** The address at which the sweep and the phone run open a page. `origin` is the local backend's. */
export const sampleAddress = (path: PagePath, origin: string) =>
  pageAddress(asAddress(path), queriesAt(origin)[path]);

const chosenParts: string[] = (process.env.PAGES ?? '').split(',');

/** Whether a page or hosted screen is checked: all are, unless `PAGES=recruit/,post/index` names parts of some. */
export const isChosen = (name: string) => chosenParts.some((part) => name.includes(part));

/** The pages that the sweep and the phone run open. */
export const checkedPages = (Object.keys(pages) as PagePath[]).filter(isChosen);
