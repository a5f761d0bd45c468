/*
 * Holds one row per page, keyed by its path: the settings of its frame, the query keys that it
 * takes and a function that imports it. The helpers before the table build those settings by
 * copying, and the shared key lists keep related pages in step. The declaration at the end passes
 * the literal types of the table on to the navigation module. A page's code is not imported until
 * its `load` is called. The order of rows follows the route configuration, main package first.
 */
import type { PageConfig, PageRow } from '@/platform/navigation/registry';

/** The page draws its own bar and scrolls its own lists. */
const fixed: PageConfig = { navigationStyle: 'custom', disableScroll: true };

/** The page draws its own bar and stands in a scroll container. */
const scrolling: PageConfig = { navigationStyle: 'custom' };

/** With a title alone, the page gets the framework's header and scroll container. */
const titled = (title: string, config?: PageConfig): PageConfig => ({
  ...config,
  navigationBarTitleText: title,
});

/**
 * Returns a copy, because `fixed` and `scrolling` are shared by many rows. Setting the flag on the
 * object itself would turn it on for all of them.
 */
const pulled = (config: PageConfig): PageConfig => ({ ...config, enablePullDownRefresh: true });

/**
 * `as const` keeps the exact key names in the type; a plain array would be `string[]` and lose
 * them. Three post pages use this list, so a key added here is added to all three.
 */
const postKeys = ['postId', 'scene', 'inPerson', 'lessonId'] as const;

/**
 * Both case forms share this list. `isHome` here and `inHome` in `composerKeys` are two different
 * keys, so the lists cannot be merged by treating them as one.
 */
const caseFormKeys = ['id', 'type', 'topicId', 'isHome'] as const;

// prettier-ignore
const composerKeys = [
  'type', 'topicId', 'topicType', 'questionId', 'lessonId', 'photosId', 'circleId', 'dakaType', 'disease_id',
  'illnessName', 'illnessCaseName', 'inCircle', 'inHome', 'isCircle', 'isDaka', 'isSignin', 'isQuestion',
  'isHideQuestion', 'isDebunkType', 'isKnowledgeType', 'isPhotosType', 'isIllnessType', 'isNewToDayWorkType',
  'isBroadcaseTopic', 'isMedicine', 'isDeskCircle',
] as const;

// prettier-ignore
const questionFormKeys = [
  'id', 'type', 'pid', 'pageType', 'selectedLabel', 'topicId', 'testId', 'chapterId', 'lessonId', 'lessonType',
  'questionId', 'from', 'isQATabbar', 'inCircle',
] as const;

/**
 * Every page of the app. The first nine are the main package; each folder after them is a sub-package.
 * A title changes nothing on a page that draws its own bar (`fixed`, `scrolling`), nor does `pulled` on one without
 * a scroll container (`fixed`).
 */
export const pages = {
  '/pages/tabbar/home': {
    config: titled('Vesko', fixed),
    query: [
      'type',
      'id',
      'tp',
      'ty',
      'circleId',
      'tabType',
      'unitCircleId',
      'userId',
      'topicType',
      'queryType',
      'isMedicine',
      'isUnitCircle',
      'testType',
    ],
    closedToLinks: false,
    // The path is written out as a literal because the bundler collects dynamic imports at build
    // time and could not follow one put together from the row's key. The page is the module's
    // default export. leaving.test.tsx mocks this very module path, so a move of the module has to
    // be made there too.
    load: () => import('@/pages/tabbar/home'),
  },
  '/pages/tabbar/issued': { config: scrolling, load: () => import('@/pages/tabbar/issued') },
  '/pages/tabbar/question-answer': {
    config: titled('问答', fixed),
    // `/pages/circle/question-answer` ends in the same word. The two names still differ, since a
    // page's name is built from its whole path and not from the last part.
    load: () => import('@/pages/tabbar/question-answer'),
  },
  '/pages/tabbar/minefather': {
    config: scrolling,
    placesScroll: true,
    // `scrolling` leaves out `disableScroll`, so the page draws its own bar but is scrolled by the
    // framework's container.
    load: () => import('@/pages/tabbar/minefather'),
  },
  '/pages/tabbar/messages': {
    config: pulled(titled('消息')),
    placesScroll: true,
    // The helpers work from the inside out: `titled` gives the title alone, then `pulled` adds
    // `enablePullDownRefresh: true`. With no `navigationStyle` and no `disableScroll`, the page
    // gets the framework's header and a container that can be pulled.
    load: () => import('@/pages/tabbar/messages'),
  },
  '/pages/tabbar/group': {
    config: titled('小组', fixed),
    query: ['defaultPage'],
    closedToLinks: false,
    load: () => import('@/pages/tabbar/group'),
  },
  '/pages/tabbar/case': { config: fixed, reports: 'none', load: () => import('@/pages/tabbar/case') },
  '/pages/tabbar/add-case-choose-desk': {
    config: fixed,
    reports: 'none',
    // `/pages/create/add-case-choose-desk` is a separate page with a module of its own. On this
    // one a push asks before it drops a changed desk, while a desk tapped twice counts as
    // unchanged.
    load: () => import('@/pages/tabbar/add-case-choose-desk'),
  },
  '/pages/test-bank/index': {
    config: fixed,
    query: ['testType', 'topicType', 'isUnitCircle'],
    closedToLinks: false,
    // The ninth and last row of the main package, though the other pages of its folder are in a
    // sub-package further down. Moving it next to them would break the order that pages.test.ts
    // expects.
    load: () => import('@/pages/test-bank/index'),
  },

  '/pages/login/hint': { config: scrolling, closedToLinks: true, load: () => import('@/pages/login/hint') },
  '/pages/login/index': {
    config: fixed,
    query: ['endedFor'],
    entrance: true,
    closedToLinks: true,
    // The one row with `entrance`. In pages.test.ts, opening this page on top of itself adds no
    // second copy, and a restart at it leaves no tab below. The host also shows it, as
    // `LoginIndex`.
    load: () => import('@/pages/login/index'),
  },
  '/pages/login/input-phone': {
    config: scrolling,
    query: ['type', 'backIcon'],
    placesScroll: true,
    closedToLinks: true,
    // The host knows this page as `LoginInputPhone`. hostedScreens.ts repeats the path, so a
    // renamed path has to be changed in both tables.
    load: () => import('@/pages/login/input-phone'),
  },
  '/pages/login/input-sms': {
    config: scrolling,
    query: ['phone', 'type'],
    placesScroll: true,
    closedToLinks: true,
    // Takes `phone` next to the `type` that the phone page takes too. Hosted as `LoginInputSms`,
    // it stands in a React root of its own, apart from the app's stack.
    load: () => import('@/pages/login/input-sms'),
  },
  '/pages/login/user-setting': {
    config: scrolling,
    placesScroll: true,
    closedToLinks: true,
    // Takes no query but still states `closedToLinks`, like the other login rows without keys.
    // Hosted as `LoginUserSetting`.
    load: () => import('@/pages/login/user-setting'),
  },
  '/pages/login/private': {
    config: scrolling,
    query: ['main'],
    placesScroll: true,
    closedToLinks: false,
    // This row and the agreement are the two in the login folder marked `closedToLinks: false`;
    // the other login rows are marked true.
    load: () => import('@/pages/login/private'),
  },
  '/pages/login/agreement': {
    config: scrolling,
    query: ['main'],
    placesScroll: true,
    closedToLinks: false,
    // Has the same shape as the row for `private`, including the `main` key, so a change to one
    // probably concerns the other. Hosted as `LoginAgreement`.
    load: () => import('@/pages/login/agreement'),
  },
  '/pages/login/weapp-user': {
    config: scrolling,
    placesScroll: true,
    closedToLinks: true,
    // Hosted as `LoginWeappUser`, with the kind `page` and not `prompt`.
    load: () => import('@/pages/login/weapp-user'),
  },
  '/pages/login/set-user-info': {
    config: scrolling,
    placesScroll: true,
    closedToLinks: true,
    // Not among the hosted screens, unlike the other login pages, so it is reached through the
    // app's own stack. With a nickname typed in, both the back key and a push ask before leaving.
    load: () => import('@/pages/login/set-user-info'),
  },

  '/pages/circle/index': {
    config: fixed,
    query: ['topicType', 'tabId'],
    closedToLinks: false,
    load: () => import('@/pages/circle/index'),
  },
  '/pages/circle/doctor-circle': {
    config: titled('科室', scrolling),
    placesScroll: true,
    load: () => import('@/pages/circle/doctor-circle'),
  },
  '/pages/circle/circle': {
    config: titled('小组'),
    // With a title and no other setting, the framework draws its header: the title goes through
    // `Header` in frame.tsx to the navigation bar.
    load: () => import('@/pages/circle/circle'),
  },
  '/pages/circle/question-answer': {
    config: titled('问答', fixed),
    query: ['id', 'pageTitle'],
    closedToLinks: false,
    load: () => import('@/pages/circle/question-answer'),
  },
  '/pages/circle/skill': {
    config: titled('实践技能', fixed),
    load: () => import('@/pages/circle/skill'),
  },
  '/pages/circle/invite-answer': {
    config: titled('邀您回答', fixed),
    query: ['circleId', 'tabId', 'initPage', 'postId'],
    closedToLinks: false,
    // Lists `postId` on top of the three keys that `/pages/case-discussion/index` takes. Both
    // pages carry the same title, so tell them apart by path.
    load: () => import('@/pages/circle/invite-answer'),
  },
  '/pages/circle/old-index': {
    config: scrolling,
    query: ['topicType'],
    placesScroll: true,
    closedToLinks: false,
    // Uses `scrolling`, while the old index in the station folder uses `fixed`. The two rows look
    // alike but lay out their content differently, so their settings are not interchangeable.
    load: () => import('@/pages/circle/old-index'),
  },
  '/pages/circle/topic-detail-list': {
    config: fixed,
    query: ['topicId', 'circleId'],
    closedToLinks: false,
    load: () => import('@/pages/circle/topic-detail-list'),
  },

  '/pages/station/index': {
    config: fixed,
    query: ['topicType', 'tabId'],
    closedToLinks: false,
    load: () => import('@/pages/station/index'),
  },
  '/pages/station/old-index': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: false,
    load: () => import('@/pages/station/old-index'),
  },
  '/pages/station/open-course': {
    config: pulled(fixed),
    query: ['topicType', 'switchTab'],
    closedToLinks: false,
    load: () => import('@/pages/station/open-course'),
  },
  '/pages/station/friends': {
    config: pulled(titled('好友请求')),
    placesScroll: true,
    // The title alone leaves the scroll container in place, which is what gives the pull something
    // to act on.
    load: () => import('@/pages/station/friends'),
  },
  '/pages/station/debunk': {
    config: fixed,
    query: ['tabIndex'],
    closedToLinks: false,
    load: () => import('@/pages/station/debunk'),
  },

  '/pages/post/index': {
    config: pulled(fixed),
    query: [...postKeys, 'isComment'],
    closedToLinks: false,
    // The spread keeps the literal types, so the list reads `postId`, `scene`, `inPerson`,
    // `lessonId`, `isComment`. The extra key belongs to this page and must not move into
    // `postKeys`, or the two other post rows would list it too.
    load: () => import('@/pages/post/index'),
  },
  '/pages/post/long-video': {
    config: scrolling,
    query: postKeys,
    placesScroll: true,
    closedToLinks: false,
    // Takes the shared post keys in a scroll container, where the other two rows with `postKeys`
    // are `fixed`.
    load: () => import('@/pages/post/long-video'),
  },
  '/pages/post/user-question': {
    config: fixed,
    query: postKeys,
    closedToLinks: false,
    load: () => import('@/pages/post/user-question'),
  },
  '/pages/post/illness-case': {
    config: fixed,
    query: ['id', 'inPerson'],
    closedToLinks: false,
    load: () => import('@/pages/post/illness-case'),
  },
  '/pages/post/illness-case-new': {
    config: fixed,
    query: ['id', 'inPerson'],
    closedToLinks: false,
    // Lists the same keys as `/pages/post/illness-case`, so a query written for one fits the
    // other. Both call the record `id`, not `postId` as the post pages do.
    load: () => import('@/pages/post/illness-case-new'),
  },
  '/pages/post/article-details': {
    config: titled('病例详情', scrolling),
    query: ['id'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/post/article-details'),
  },
  '/pages/post/video-feed': {
    config: fixed,
    query: ['postId', 'inPerson', 'uri'],
    closedToLinks: false,
    // Has its own list because it shares just `postId` and `inPerson` with `postKeys`. `scene` and
    // `lessonId` are not keys of this page, and `uri` is not one of the shared keys.
    load: () => import('@/pages/post/video-feed'),
  },

  '/pages/illness/index': {
    config: fixed,
    query: ['queryType', 'illnessCaseId'],
    closedToLinks: false,
    load: () => import('@/pages/illness/index'),
  },
  '/pages/illness/details': {
    config: fixed,
    query: ['disease_id', 'isMedicine'],
    closedToLinks: false,
    // `disease_id` is spelled with an underscore here and in `composerKeys`. A query key is
    // matched by its exact text, so `diseaseId` would be another key.
    load: () => import('@/pages/illness/details'),
  },
  '/pages/illness/searchHistory': { config: {}, load: () => import('@/pages/illness/searchHistory') },

  '/pages/create/new-index': {
    config: fixed,
    query: questionFormKeys,
    closedToLinks: true,
    // leaving.test.tsx opens this page with `pageType=2`, and also by a push. So `closedToLinks:
    // true` does not keep a notification from opening it. Half-written text asks on each of the
    // four ways out that the test tries.
    load: () => import('@/pages/create/new-index'),
  },
  '/pages/create/question-successed': {
    config: fixed,
    query: ['postId'],
    reports: 'none',
    closedToLinks: true,
    // The odd spelling appears in the key and in the import. It has to match the route
    // configuration and the module's own path, so it cannot be corrected in this row alone.
    load: () => import('@/pages/create/question-successed'),
  },
  '/pages/create/question-finished': {
    config: fixed,
    reports: 'none',
    // A page of its own next to `question-successed`; this one takes no query, so a post id cannot
    // be handed to it by a listed key.
    load: () => import('@/pages/create/question-finished'),
  },
  '/pages/create/add-case': {
    config: fixed,
    query: caseFormKeys,
    closedToLinks: true,
    // Unsaved text asks on the arrow, the back key and a push, while the cancel button leaves at
    // once. leaving.test.tsx fixes both halves of this.
    load: () => import('@/pages/create/add-case'),
  },
  '/pages/create/add-case2': {
    config: fixed,
    query: caseFormKeys,
    closedToLinks: true,
    // The digit stays attached in the page's name, `pagesCreateAddCase2`, as pages.test.ts
    // expects. The ways of leaving behave as on `add-case`.
    load: () => import('@/pages/create/add-case2'),
  },
  '/pages/create/add-case-choose-desk': {
    config: fixed,
    load: () => import('@/pages/create/add-case-choose-desk'),
  },
  '/pages/create/add-keyword': {
    config: scrolling,
    reports: 'none',
    placesScroll: true,
    // Here just a push asks about unsaved text. Cancel and the back key leave without a question,
    // and leaving.test.tsx has a case for either.
    load: () => import('@/pages/create/add-keyword'),
  },
  '/pages/create/index': {
    config: titled('发布动态', fixed),
    query: composerKeys,
    closedToLinks: true,
    // An address such as `/pages/create/index?isNewToDayWorkType=1&inHome=1` uses two of the
    // shared composer keys. Cancel and a push ask about unsaved text here, but the back key does
    // not, which differs from `new-create` and `home-create`.
    load: () => import('@/pages/create/index'),
  },
  '/pages/create/select-illness': {
    config: fixed,
    query: ['id', 'hide'],
    closedToLinks: false,
    load: () => import('@/pages/create/select-illness'),
  },
  '/pages/create/opinion': {
    config: scrolling,
    query: ['id'],
    placesScroll: true,
    closedToLinks: true,
    // Opened with an `id`, as in `/pages/create/opinion?id=1`. Cancel, arrow, back key and push
    // all ask while the text is unsaved, and none does once it is erased.
    load: () => import('@/pages/create/opinion'),
  },
  '/pages/create/select-user': {
    config: fixed,
    query: ['isComment'],
    reports: 'none',
    closedToLinks: false,
    load: () => import('@/pages/create/select-user'),
  },
  '/pages/create/select-circle': {
    config: fixed,
    query: ['topicId'],
    reports: 'none',
    closedToLinks: false,
    load: () => import('@/pages/create/select-circle'),
  },
  '/pages/create/select-topic': {
    config: fixed,
    query: ['circleId', 'groupId'],
    closedToLinks: false,
    // `circleId` and `groupId` are spelled as on `new-create`, so both values can be passed
    // between the two pages unchanged.
    load: () => import('@/pages/create/select-topic'),
  },
  '/pages/create/new-create': {
    config: titled('发布动态', fixed),
    query: [
      'createType',
      'circleId',
      'groupId',
      'circleName',
      'dakaDays',
      'activityId',
      'topicId',
      'topicTitle',
    ],
    closedToLinks: true,
    // Has its own list instead of `composerKeys`. A key added to the shared list does not reach
    // this page, and `createType` or `dakaDays` are not in the shared list.
    load: () => import('@/pages/create/new-create'),
  },
  '/pages/create/home-create': {
    config: titled('发布动态', fixed),
    query: ['createType', 'circleId'],
    closedToLinks: false,
    // Takes two of the keys of `new-create` but is marked `closedToLinks: false` where that row
    // says true. Keep the difference in mind when copying settings from one composer to another.
    load: () => import('@/pages/create/home-create'),
  },
  '/pages/create/home-select-circle': {
    config: titled('选择小组', fixed),
    query: ['type', 'params'],
    reports: 'none',
    closedToLinks: true,
    load: () => import('@/pages/create/home-select-circle'),
  },
  '/pages/create/home-create-finished': {
    config: fixed,
    query: ['circleId'],
    reports: 'none',
    closedToLinks: false,
    // A post from `home-create` can end here. Going back then lands on the page that lay below the
    // composer, and not in the composer with its published text.
    load: () => import('@/pages/create/home-create-finished'),
  },
  '/pages/create/home-create-qtype': {
    config: fixed,
    reports: 'none',
    // choices.test.tsx covers this page with another, announces a change and returns; the picked
    // question type must still be marked afterwards.
    load: () => import('@/pages/create/home-create-qtype'),
  },
  '/pages/create/discuss': {
    config: fixed,
    query: ['id', 'sort'],
    closedToLinks: true,
    // The answer page of most tests in leaving.test.tsx. A push that comes during the publishing
    // waits: if the post is accepted the move goes on, and if it is refused the page asks first.
    load: () => import('@/pages/create/discuss'),
  },

  '/pages/person/mineDetails': {
    config: fixed,
    query: ['userId', 'tabIndex'],
    closedToLinks: false,
    // The tab is chosen by `tabIndex` here and on `/pages/station/debunk`, while pages such as
    // `/pages/person/qa` use `tabId`. A wrong one of the two is simply not a key of the page.
    load: () => import('@/pages/person/mineDetails'),
  },
  '/pages/person/follow-list': {
    config: pulled(titled('关注')),
    query: ['userId'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/person/follow-list'),
  },
  '/pages/person/fans-list': {
    config: pulled(titled('粉丝')),
    query: ['userId'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/person/fans-list'),
  },
  '/pages/person/friend-list': {
    config: pulled(titled('好友')),
    query: ['userId'],
    placesScroll: true,
    closedToLinks: false,
    // The follow, fans and friend lists have rows of the same shape and differ in title and
    // module. Change a setting in all three if the lists are to keep behaving alike.
    load: () => import('@/pages/person/friend-list'),
  },
  '/pages/person/daka-list': {
    config: pulled(scrolling),
    query: ['enterType', 'userId', 'topicType'],
    placesScroll: true,
    closedToLinks: false,
    // Evaluates to `navigationStyle: 'custom'` with `enablePullDownRefresh: true`. The page draws
    // its own bar yet keeps the container, so the pull still works.
    load: () => import('@/pages/person/daka-list'),
  },
  '/pages/person/settings': {
    config: scrolling,
    placesScroll: true,
    // The logout stands on this page. It has to ask about unsaved text on pages lower in the
    // stack, and a refusal keeps the member signed in.
    load: () => import('@/pages/person/settings'),
  },
  '/pages/person/qa': {
    config: fixed,
    query: ['tabId'],
    closedToLinks: false,
    load: () => import('@/pages/person/qa'),
  },

  '/pages/test-bank-new/index': {
    config: scrolling,
    query: ['testType', 'topicType', 'isChoose', 'isUnitCircle'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/test-bank-new/index'),
  },
  '/pages/test-bank-new/choose-text-bank': {
    config: fixed,
    query: ['testType', 'isUnitCircle'],
    closedToLinks: false,
    // Differs from `/pages/test-bank/choose-test-bank` by the folder and by one letter, `text`
    // against `test`. Both take the same keys, so a mixed-up path would still come with a fitting
    // query.
    load: () => import('@/pages/test-bank-new/choose-text-bank'),
  },
  '/pages/test-bank-new/chapter': {
    config: fixed,
    query: ['testId'],
    closedToLinks: false,
    // `/pages/test-bank/chapter` is another page, which takes `topicType` and `chapterNumName`
    // besides `testId`.
    load: () => import('@/pages/test-bank-new/chapter'),
  },

  '/pages/invite-code/index': {
    config: scrolling,
    placesScroll: true,
    load: () => import('@/pages/invite-code/index'),
  },
  '/pages/invite-code/wechat-login': {
    config: scrolling,
    query: ['nickname', 'avatar', 'code'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/invite-code/wechat-login'),
  },
  '/pages/invite-code/set-username': {
    config: scrolling,
    placesScroll: true,
    closedToLinks: true,
    // Marked closed to links even though it takes no query, unlike `my-invite` below, which leaves
    // the setting out.
    load: () => import('@/pages/invite-code/set-username'),
  },
  '/pages/invite-code/my-invite': { config: fixed, load: () => import('@/pages/invite-code/my-invite') },

  '/pages/search-question-by-pic/index': {
    config: fixed,
    load: () => import('@/pages/search-question-by-pic/index'),
  },
  '/pages/search-question-by-pic/search-detail': {
    config: fixed,
    query: ['uri', 'isAlbum'],
    closedToLinks: false,
    // `/pages/search/search-detail` ends in the same words but expects `content`; this page works
    // from `uri`.
    load: () => import('@/pages/search-question-by-pic/search-detail'),
  },

  '/pages/feedback/index': {
    config: fixed,
    query: ['userId'],
    closedToLinks: true,
    // An example address is `/pages/feedback/index?userId=12`. Text typed here asks on the arrow,
    // the back key and a push.
    load: () => import('@/pages/feedback/index'),
  },

  '/pages/test-bank/contents': {
    config: fixed,
    query: ['testId', 'topicType'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/contents'),
  },
  '/pages/test-bank/chapter': {
    config: fixed,
    query: ['testId', 'topicType', 'chapterNumName'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/chapter'),
  },
  '/pages/test-bank/answer': {
    config: fixed,
    query: [
      'chapterId',
      'mode',
      'topicType',
      'isDaily',
      'isTeam',
      'isMockTest',
      'type',
      'falseType',
      'falseTagId',
    ],
    closedToLinks: false,
    // Flags such as `isDaily` and `isMockTest` are separate keys and not values of `mode`, so an
    // address can carry several of them at once.
    load: () => import('@/pages/test-bank/answer'),
  },
  '/pages/test-bank/analyze': {
    config: fixed,
    query: ['type', 'chapterId', 'mode', 'timeId', 'isFalseTest', 'testId', 'postId', 'isDaily'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/analyze'),
  },
  '/pages/test-bank/result': {
    config: fixed,
    query: ['reportType', 'chapterId', 'mode'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/result'),
  },
  '/pages/test-bank/card': {
    config: scrolling,
    query: [
      'chapterId',
      'isDaily',
      'topicType',
      'isShowWrong',
      'isShowWrongModeBtn',
      'mode',
      'isSingle',
      'leftover',
    ],
    placesScroll: true,
    closedToLinks: true,
    // Marked `closedToLinks: true`, while `mock-test-card` further down is marked false and takes
    // just a `testId`. The two cards are not set up alike.
    load: () => import('@/pages/test-bank/card'),
  },
  '/pages/test-bank/remain': {
    config: fixed,
    query: ['isTest', 'mode', 'isDaily'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/remain'),
  },
  '/pages/test-bank/fault': {
    config: fixed,
    query: ['type', 'name', 'gameType'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/fault'),
  },
  '/pages/test-bank/collect': {
    config: pulled(scrolling),
    query: ['topicType'],
    placesScroll: true,
    closedToLinks: false,
    // As on the other rows that combine `pulled` with `scrolling`, the page has its own bar and
    // can still be pulled, because the container stays.
    load: () => import('@/pages/test-bank/collect'),
  },
  '/pages/test-bank/checklist': { config: scrolling, load: () => import('@/pages/test-bank/checklist') },
  '/pages/test-bank/choose-test-bank': {
    config: fixed,
    query: ['testType', 'isUnitCircle'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/choose-test-bank'),
  },
  '/pages/test-bank/wrong-reform': {
    config: fixed,
    query: ['chapterId', 'mode'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/wrong-reform'),
  },
  '/pages/test-bank/single-answer': {
    config: fixed,
    query: ['chapterId', 'testId'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/single-answer'),
  },
  '/pages/test-bank/single-analyze': {
    config: fixed,
    query: ['testId', 'chapterId', 'isShowNext'],
    closedToLinks: false,
    // Takes the two keys of `single-answer` in another order, and `isShowNext` besides. A query
    // from the answer page therefore fits here without change.
    load: () => import('@/pages/test-bank/single-analyze'),
  },
  '/pages/test-bank/test-answer': {
    config: fixed,
    query: ['chapterId', 'mode'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/test-answer'),
  },
  '/pages/test-bank/skill': {
    config: fixed,
    query: ['testType', 'isUnitCircle'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/skill'),
  },
  '/pages/test-bank/unit': {
    config: fixed,
    query: ['type', 'title', 'topicType'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/unit'),
  },
  '/pages/test-bank/faultPdf': {
    config: fixed,
    query: ['url', 'uuid', 'name'],
    closedToLinks: true,
    load: () => import('@/pages/test-bank/faultPdf'),
  },
  '/pages/test-bank/daily-record': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/daily-record'),
  },
  '/pages/test-bank/select-test': {
    config: fixed,
    query: ['isTeam', 'isDaily', 'topicType', 'systemId', 'yearId', 'type'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/select-test'),
  },
  '/pages/test-bank/select-config': {
    config: fixed,
    query: ['type', 'topicType', 'isTeam', 'isDaily', 'systemId', 'yearId'],
    closedToLinks: false,
    // Lists the same six keys as `select-test`, in another order. A key added to one has to be
    // added to the other if a query is to pass between them whole.
    load: () => import('@/pages/test-bank/select-config'),
  },
  '/pages/test-bank/smart-test-result': {
    config: fixed,
    query: ['reportType', 'pageType', 'chapterId', 'isTeam', 'userId'],
    closedToLinks: false,
    // Shares `reportType` and `chapterId` with `/pages/test-bank/result` but has no `mode`, so it
    // cannot simply stand in for that page.
    load: () => import('@/pages/test-bank/smart-test-result'),
  },
  '/pages/test-bank/test-page': {
    config: fixed,
    query: ['chapterId', 'isMockTest', 'topicType', 'isTeam', 'isDaily'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/test-page'),
  },
  '/pages/test-bank/mock-test': {
    config: fixed,
    query: ['topicType', 'title'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/mock-test'),
  },
  '/pages/test-bank/mock-test-unit': {
    config: fixed,
    query: ['testId'],
    closedToLinks: false,
    load: () => import('@/pages/test-bank/mock-test-unit'),
  },
  '/pages/test-bank/mock-test-result': {
    config: fixed,
    query: ['testId', 'unitId'],
    closedToLinks: false,
    // Needs `unitId` next to the `testId` that the unit page takes, since both are listed as keys
    // of a result.
    load: () => import('@/pages/test-bank/mock-test-result'),
  },
  '/pages/test-bank/mock-test-card': {
    config: scrolling,
    reports: 'shows',
    query: ['testId'],
    placesScroll: true,
    closedToLinks: false,
    // One of two rows with `reports: 'shows'`; the other is `/pages/recruit/authentication`.
    load: () => import('@/pages/test-bank/mock-test-card'),
  },
  '/pages/test-bank/help': {
    config: fixed,
    reports: 'none',
    query: ['testBankId', 'selectedIndex'],
    closedToLinks: false,
    // pages.test.ts uses this page as an ordinary one that is no tab: a restart at it from the
    // login page gives home with this page on top.
    load: () => import('@/pages/test-bank/help'),
  },

  '/pages/test-game/selectTheme': {
    config: scrolling,
    placesScroll: true,
    // The host opens this page as `TestGameSelectTheme`. Five pages of this folder are listed in
    // hostedScreens.ts by path, so renaming one here leaves its hosted row pointing at the old
    // path.
    load: () => import('@/pages/test-game/selectTheme'),
  },
  '/pages/test-game/index': {
    config: scrolling,
    query: ['themeType', 'topicType'],
    placesScroll: true,
    closedToLinks: false,
    // Hosted as `TestGameIndex`. A hosted screen has its own React root, so it cannot rely on
    // context provided by the app's root.
    load: () => import('@/pages/test-game/index'),
  },
  '/pages/test-game/rank': {
    config: fixed,
    query: ['themeType', 'directory_id', 'isListOfDay', 'isRim'],
    closedToLinks: false,
    // `directory_id` has an underscore amid camel-case neighbours, and has to be written exactly
    // so by callers. Hosted as `TestGameRank`.
    load: () => import('@/pages/test-game/rank'),
  },
  '/pages/test-game/answer': {
    config: scrolling,
    query: ['id', 'nowItem'],
    closedToLinks: true,
    placesScroll: true,
    // Hosted as `TestGameAnswer`. This row and the result are the two in the folder marked
    // `closedToLinks: true`.
    load: () => import('@/pages/test-game/answer'),
  },
  '/pages/test-game/result': {
    config: scrolling,
    query: ['checkResult'],
    closedToLinks: true,
    placesScroll: true,
    load: () => import('@/pages/test-game/result'),
  },
  '/pages/test-game/rim': {
    config: scrolling,
    placesScroll: true,
    // Not in hostedScreens.ts, and neither is `winner`, so the host has no name by which to show
    // either page.
    load: () => import('@/pages/test-game/rim'),
  },
  '/pages/test-game/winner': {
    config: fixed,
    query: ['themeType'],
    closedToLinks: false,
    load: () => import('@/pages/test-game/winner'),
  },

  '/pages/edit/index': { config: titled('编辑资料'), load: () => import('@/pages/edit/index') },
  '/pages/edit/edit-name/index': {
    config: titled('设置名称'),
    reports: 'none',
    // The part after the folder holds a slash of its own. The test joins root and page with a
    // slash, so `pages/edit` and `edit-name/index` give this path without its leading slash.
    load: () => import('@/pages/edit/edit-name/index'),
  },
  '/pages/edit/edit-intro/index': {
    config: titled('设置个人签名'),
    reports: 'none',
    load: () => import('@/pages/edit/edit-intro/index'),
  },
  '/pages/edit/edit-avatar/index': {
    config: titled('个人头像'),
    reports: 'none',
    load: () => import('@/pages/edit/edit-avatar/index'),
  },
  '/pages/edit/edit-desc/index': {
    config: titled('设置个人简介'),
    reports: 'none',
    // Text in the introduction box asks on the arrow, the back key and a push; once it is erased,
    // the back key leaves at once.
    load: () => import('@/pages/edit/edit-desc/index'),
  },
  '/pages/edit/multi-account/index': {
    config: titled('多账号管理'),
    reports: 'none',
    placesScroll: true,
    // Sets `placesScroll`, which the four edit pages just above do not, although all of them have
    // the framework's header and container.
    load: () => import('@/pages/edit/multi-account/index'),
  },
  '/pages/edit/search-user/index': {
    config: titled('搜索用户'),
    reports: 'none',
    placesScroll: true,
    load: () => import('@/pages/edit/search-user/index'),
  },
  '/pages/edit/log/index': {
    config: scrolling,
    placesScroll: true,
    load: () => import('@/pages/edit/log/index'),
  },
  '/pages/edit/log/list': {
    config: scrolling,
    query: ['date'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/edit/log/list'),
  },

  '/pages/profession/detail': {
    config: pulled(titled('背景经历')),
    query: ['userId'],
    closedToLinks: false,
    load: () => import('@/pages/profession/detail'),
  },
  '/pages/profession/add-work': {
    config: titled('添加工作经历'),
    query: ['experienceId'],
    placesScroll: true,
    closedToLinks: true,
    // The counterpart of `add-edu`: both take `experienceId` and have the same settings, so the
    // titles and modules are what sets them apart.
    load: () => import('@/pages/profession/add-work'),
  },
  '/pages/profession/list': { config: {}, load: () => import('@/pages/profession/list') },
  '/pages/profession/search': {
    config: {},
    placesScroll: true,
    // An empty config turns nothing off, so the framework's header and scroll container both
    // apply, with no title given in this row.
    load: () => import('@/pages/profession/search'),
  },
  '/pages/profession/add-edu': {
    config: titled('添加教育经历'),
    query: ['experienceId'],
    placesScroll: true,
    closedToLinks: true,
    // Unsaved text asks on the arrow, the back key and a push. The test does not try a cancel
    // button here.
    load: () => import('@/pages/profession/add-edu'),
  },
  '/pages/profession/index': {
    config: titled('创建名片'),
    placesScroll: true,
    // The chosen profession is a radio and must stay checked when the list is fetched again.
    // `/pages/profession/form` has the same title, so the title does not tell which of the two is
    // open.
    load: () => import('@/pages/profession/index'),
  },
  '/pages/profession/form': {
    config: titled('创建名片'),
    placesScroll: true,
    load: () => import('@/pages/profession/form'),
  },

  '/pages/messages/index': {
    config: scrolling,
    query: ['type'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/messages/index'),
  },
  '/pages/messages/system/list': {
    config: fixed,
    reports: 'none',
    query: ['type'],
    closedToLinks: false,
    load: () => import('@/pages/messages/system/list'),
  },
  '/pages/messages/c2c-message': {
    config: pulled(fixed),
    query: ['userId', 'showName'],
    closedToLinks: true,
    // The name of this page is `pagesMessagesC2CMessage`: the letter after the digit becomes a
    // capital. pages.test.ts guards this, since a different rule for names would give another
    // result here.
    load: () => import('@/pages/messages/c2c-message'),
  },

  '/pages/clinic/mock-data': {
    config: fixed,
    query: ['type', 'title'],
    closedToLinks: false,
    load: () => import('@/pages/clinic/mock-data'),
  },
  '/pages/clinic/medicalData': {
    config: pulled(fixed),
    query: ['tabId'],
    closedToLinks: false,
    // `/pages/group/medicalData` has the same last part but takes `topicType` where this page
    // takes `tabId`.
    load: () => import('@/pages/clinic/medicalData'),
  },
  '/pages/clinic/guideIndex': { config: fixed, load: () => import('@/pages/clinic/guideIndex') },
  '/pages/clinic/guideDetails': {
    config: fixed,
    query: ['id'],
    closedToLinks: false,
    load: () => import('@/pages/clinic/guideDetails'),
  },
  '/pages/clinic/pathIndex': { config: fixed, load: () => import('@/pages/clinic/pathIndex') },
  '/pages/clinic/pathDetails': {
    config: fixed,
    query: ['id'],
    closedToLinks: false,
    load: () => import('@/pages/clinic/pathDetails'),
  },
  '/pages/clinic/pathSelect': {
    config: fixed,
    query: ['id'],
    closedToLinks: false,
    load: () => import('@/pages/clinic/pathSelect'),
  },
  '/pages/clinic/class-data': {
    config: fixed,
    query: ['type', 'title'],
    closedToLinks: false,
    // Takes `type` and `title` just as `mock-data` does, so the path alone decides which of the
    // two pages opens.
    load: () => import('@/pages/clinic/class-data'),
  },
  '/pages/clinic/medicalDetails': {
    config: fixed,
    query: ['id', 'inPerson', 'localItem'],
    closedToLinks: false,
    load: () => import('@/pages/clinic/medicalDetails'),
  },
  '/pages/clinic/guideSelect': {
    config: {},
    query: ['type', 'id', 'rule'],
    placesScroll: true,
    closedToLinks: false,
    // Unlike `pathSelect`, which is `fixed` and takes an `id`, this page uses the framework's
    // header and container and also takes `type` and `rule`.
    load: () => import('@/pages/clinic/guideSelect'),
  },
  '/pages/clinic/my-source': {
    config: fixed,
    query: ['tabId'],
    closedToLinks: false,
    load: () => import('@/pages/clinic/my-source'),
  },
  '/pages/clinic/clinic-answer': {
    config: scrolling,
    placesScroll: true,
    load: () => import('@/pages/clinic/clinic-answer'),
  },
  '/pages/clinic/choose-desk': {
    config: scrolling,
    placesScroll: true,
    load: () => import('@/pages/clinic/choose-desk'),
  },
  '/pages/clinic/IOSLocalDocumentPreview': {
    config: fixed,
    query: ['url'],
    closedToLinks: false,
    // The run of capitals is folded in the name, giving `pagesClinicIosLocalDocumentPreview`,
    // while path and import keep `IOS`. File systems may tell case apart, so the import has to
    // match the module exactly.
    load: () => import('@/pages/clinic/IOSLocalDocumentPreview'),
  },

  '/pages/articles/index': { config: fixed, load: () => import('@/pages/articles/index') },

  '/pages/signin/redPacket': {
    config: scrolling,
    placesScroll: true,
    load: () => import('@/pages/signin/redPacket'),
  },

  '/pages/wallet/index': { config: fixed, load: () => import('@/pages/wallet/index') },
  '/pages/wallet/withdraw': {
    config: fixed,
    query: ['amount'],
    closedToLinks: false,
    load: () => import('@/pages/wallet/withdraw'),
  },
  '/pages/wallet/certification': { config: fixed, load: () => import('@/pages/wallet/certification') },
  '/pages/wallet/setAccount': { config: fixed, load: () => import('@/pages/wallet/setAccount') },

  '/pages/official/index': { config: {}, load: () => import('@/pages/official/index') },

  '/pages/search/index': {
    config: titled('搜索'),
    placesScroll: true,
    // The title without `fixed` gives this page the framework's header; the other search pages are
    // `fixed` and draw their own bar.
    load: () => import('@/pages/search/index'),
  },
  '/pages/search/search': {
    config: fixed,
    query: ['type', 'showHistory'],
    closedToLinks: false,
    load: () => import('@/pages/search/search'),
  },
  '/pages/search/search-detail': {
    config: fixed,
    query: ['content', 'type', 'showHistory'],
    closedToLinks: false,
    // Takes the keys of `/pages/search/search` and also `content`.
    load: () => import('@/pages/search/search-detail'),
  },
  '/pages/search/search-group': {
    config: fixed,
    reports: 'none',
    query: ['content', 'showHistory'],
    closedToLinks: false,
    load: () => import('@/pages/search/search-group'),
  },
  '/pages/search/search-case': {
    config: fixed,
    reports: 'none',
    query: ['content', 'showHistory'],
    closedToLinks: false,
    load: () => import('@/pages/search/search-case'),
  },
  '/pages/search/search-circle-data': {
    config: fixed,
    reports: 'none',
    query: ['id', 'content', 'showHistory'],
    closedToLinks: false,
    // Needs `id` besides the `content` and `showHistory` that the group and case searches take.
    load: () => import('@/pages/search/search-circle-data'),
  },

  '/pages/topic/index': {
    config: scrolling,
    query: ['topicId', 'scene'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/topic/index'),
  },
  '/pages/topic/case-index': {
    config: fixed,
    query: ['id'],
    closedToLinks: false,
    // Calls its subject `id`, while `/pages/topic/index` and `/pages/topic/detail` call it
    // `topicId`. A query cannot be passed from one to the other unchanged.
    load: () => import('@/pages/topic/case-index'),
  },
  '/pages/topic/rule': {
    config: titled('规则', scrolling),
    query: ['url'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/topic/rule'),
  },
  '/pages/topic/detail': {
    config: fixed,
    query: ['topicId', 'activityId'],
    reports: 'none',
    closedToLinks: false,
    load: () => import('@/pages/topic/detail'),
  },
  '/pages/topic/activity': {
    config: fixed,
    reports: 'none',
    query: ['topics', 'activityId'],
    closedToLinks: false,
    // Shares `activityId` with `/pages/topic/detail`, but takes the plural `topics` where that
    // page takes one `topicId`.
    load: () => import('@/pages/topic/activity'),
  },

  '/pages/case-discussion/choose-likedesk': {
    config: scrolling,
    placesScroll: true,
    // Just a push is tested to ask here, and that for a changed choice alone: picking a desk and
    // tapping it again leaves nothing to ask about.
    load: () => import('@/pages/case-discussion/choose-likedesk'),
  },
  '/pages/case-discussion/choose-firstdesk': {
    config: scrolling,
    placesScroll: true,
    // Two tests rely on this page: the marked desk has to survive a new fetch of the list, and a
    // changed desk has to be asked about on a push.
    load: () => import('@/pages/case-discussion/choose-firstdesk'),
  },
  '/pages/case-discussion/index': {
    config: titled('邀您回答', fixed),
    query: ['tabId', 'initPage', 'circleId'],
    closedToLinks: false,
    load: () => import('@/pages/case-discussion/index'),
  },

  '/pages/advanced-web-view/index': {
    config: pulled(fixed),
    query: ['url'],
    closedToLinks: false,
    load: () => import('@/pages/advanced-web-view/index'),
  },

  '/pages/web-view/index': {
    config: {},
    query: ['url'],
    placesScroll: true,
    closedToLinks: false,
    // Shows the framework's header and container, where `advanced-web-view` draws its own bar.
    // Both take `url`, so the choice between them is a choice of frame.
    load: () => import('@/pages/web-view/index'),
  },

  '/pages/group/data': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: false,
    load: () => import('@/pages/group/data'),
  },
  '/pages/group/edit': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: false,
    // Covered by both test files: a chosen skill stays marked after a refresh, and a half-written
    // group name asks on the arrow, the back key and a push.
    load: () => import('@/pages/group/edit'),
  },
  '/pages/group/searchMember': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: true,
    load: () => import('@/pages/group/searchMember'),
  },
  '/pages/group/medicalData': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: false,
    load: () => import('@/pages/group/medicalData'),
  },
  '/pages/group/noticeList': {
    config: fixed,
    query: ['circleId'],
    closedToLinks: false,
    load: () => import('@/pages/group/noticeList'),
  },
  '/pages/group/noticeCreate': {
    config: fixed,
    query: composerKeys,
    closedToLinks: true,
    // The second user of `composerKeys`, next to `/pages/create/index`. A key added for that page
    // is therefore listed here as well.
    load: () => import('@/pages/group/noticeCreate'),
  },
  '/pages/group/userGroup': {
    config: fixed,
    query: ['userId'],
    closedToLinks: false,
    load: () => import('@/pages/group/userGroup'),
  },

  '/pages/upload-medicalData/upload': {
    config: fixed,
    query: ['topicType'],
    closedToLinks: true,
    load: () => import('@/pages/upload-medicalData/upload'),
  },
  '/pages/upload-medicalData/uploadSetting': {
    config: fixed,
    query: ['query', 'editId', 'topicType'],
    closedToLinks: true,
    // The first entry is a key that happens to be called `query`, as in `?query=...`; it has
    // nothing to do with the row's field of the same name. A changed title asks on the arrow, the
    // back key and a push.
    load: () => import('@/pages/upload-medicalData/uploadSetting'),
  },
  '/pages/upload-medicalData/checkAdvice': {
    config: fixed,
    query: ['reason', 'id'],
    closedToLinks: false,
    load: () => import('@/pages/upload-medicalData/checkAdvice'),
  },
  '/pages/upload-medicalData/checkSuccess': {
    config: fixed,
    query: ['type', 'topicType'],
    closedToLinks: false,
    load: () => import('@/pages/upload-medicalData/checkSuccess'),
  },
  '/pages/upload-medicalData/iosPreviewLocalFile': {
    config: fixed,
    query: ['url'],
    closedToLinks: false,
    // Has the same settings and the same `url` key as `/pages/clinic/IOSLocalDocumentPreview`, but
    // loads a module of its own.
    load: () => import('@/pages/upload-medicalData/iosPreviewLocalFile'),
  },

  '/pages/course/course': { config: fixed, load: () => import('@/pages/course/course') },
  '/pages/course/courseIntro': {
    config: fixed,
    query: ['courseId'],
    closedToLinks: false,
    load: () => import('@/pages/course/courseIntro'),
  },
  '/pages/course/myCourse': {
    config: fixed,
    query: ['type', 'title'],
    closedToLinks: false,
    load: () => import('@/pages/course/myCourse'),
  },
  '/pages/course/courseDetail': {
    config: fixed,
    query: ['lessonId', 'liveLink', 'chapterId'],
    closedToLinks: false,
    // The course pages name their subject at different levels: `courseId` for the introduction,
    // `lessonId` here, and `chapterId` for the chapter detail. The ids are not interchangeable.
    load: () => import('@/pages/course/courseDetail'),
  },
  '/pages/course/timetable': { config: fixed, load: () => import('@/pages/course/timetable') },
  '/pages/course/trialClass': {
    config: fixed,
    query: ['chapterId', 'title', 'navTitle'],
    closedToLinks: false,
    // `title` and `navTitle` are separate keys, so a value given for one does not fill the other.
    load: () => import('@/pages/course/trialClass'),
  },
  '/pages/course/paySuccess': {
    config: fixed,
    query: ['type', 'title', 'contactTeacherUrl'],
    closedToLinks: true,
    load: () => import('@/pages/course/paySuccess'),
  },
  '/pages/course/allTrialClass': {
    config: fixed,
    query: ['type'],
    closedToLinks: false,
    load: () => import('@/pages/course/allTrialClass'),
  },
  '/pages/course/chapterDetail': {
    config: fixed,
    query: ['chapterId', 'title'],
    closedToLinks: false,
    load: () => import('@/pages/course/chapterDetail'),
  },

  '/pages/scan/index': { config: fixed, load: () => import('@/pages/scan/index') },

  '/pages/recruit/open': {
    config: fixed,
    reports: 'none',
    query: ['isRecruit'],
    closedToLinks: false,
    load: () => import('@/pages/recruit/open'),
  },
  '/pages/recruit/list': {
    config: fixed,
    reports: 'none',
    query: ['isRecruit'],
    closedToLinks: false,
    load: () => import('@/pages/recruit/list'),
  },
  '/pages/recruit/detail': {
    config: fixed,
    reports: 'none',
    query: ['id', 'hide', 'user_code'],
    closedToLinks: false,
    // `user_code` keeps its underscore, unlike the keys of the neighbouring rows. Callers have to
    // spell it the same way.
    load: () => import('@/pages/recruit/detail'),
  },
  '/pages/recruit/place': {
    config: fixed,
    reports: 'none',
    query: ['id'],
    closedToLinks: false,
    load: () => import('@/pages/recruit/place'),
  },
  '/pages/recruit/problem': {
    config: fixed,
    reports: 'none',
    query: ['id', 'qaTitle'],
    closedToLinks: false,
    load: () => import('@/pages/recruit/problem'),
  },
  '/pages/recruit/helper': {
    config: fixed,
    reports: 'none',
    query: ['avatar', 'userSource', 'nickName', 'drId'],
    closedToLinks: false,
    load: () => import('@/pages/recruit/helper'),
  },
  '/pages/recruit/status': {
    config: titled('患者状态数据', { disableScroll: true }),
    reports: 'hides',
    query: ['drId'],
    closedToLinks: false,
    // Without `navigationStyle: 'custom'` the framework draws the header and its title, while
    // `disableScroll` leaves out the container. So the page has to scroll its own content, which
    // neither `fixed` nor a title alone would give.
    load: () => import('@/pages/recruit/status'),
  },
  '/pages/recruit/dr-list': {
    config: titled('招募助手', { disableScroll: true }),
    reports: 'none',
    load: () => import('@/pages/recruit/dr-list'),
  },
  '/pages/recruit/apply': { config: fixed, reports: 'hides', load: () => import('@/pages/recruit/apply') },
  '/pages/recruit/authentication': {
    config: fixed,
    reports: 'shows',
    // A half-written name asks on the arrow, the back key and a push, and leaving is free again
    // once the box is empty.
    load: () => import('@/pages/recruit/authentication'),
  },
  '/pages/recruit/select-hospital': {
    config: {},
    placesScroll: true,
    load: () => import('@/pages/recruit/select-hospital'),
  },
  '/pages/recruit/select-item': {
    config: {},
    query: ['type'],
    closedToLinks: false,
    // Has an empty config like `select-hospital` but does not set `placesScroll`, so the two
    // pickers are not set up quite alike.
    load: () => import('@/pages/recruit/select-item'),
  },
  '/pages/recruit/auth-tips': {
    config: titled('医生认证', { disableScroll: true }),
    reports: 'none',
    load: () => import('@/pages/recruit/auth-tips'),
  },
  '/pages/recruit/information': {
    config: titled('认证信息', { disableScroll: true }),
    reports: 'hides',
    query: ['userId'],
    closedToLinks: false,
    // Combines the framework's header with scrolling of its own, as `status` does, and like that
    // row has `reports: 'hides'`.
    load: () => import('@/pages/recruit/information'),
  },
  '/pages/recruit/patient': {
    config: scrolling,
    reports: 'none',
    query: ['item'],
    placesScroll: true,
    closedToLinks: false,
    load: () => import('@/pages/recruit/patient'),
  },
} as const satisfies Record<string, PageRow>;

/**
 * Merges into the navigation module's own types and adds nothing at run time. `as const satisfies`
 * above checks the rows without widening them; an annotation as `Record<string, PageRow>` would
 * reduce the paths to `string` here.
 */
declare module '@/platform/navigation/address' {
  // Has to stay an interface, because TypeScript merges interfaces of one name across declarations
  // but rejects a second type alias.
  interface KnownPages {
    /**
     * Follows the table by itself: a new row or query key changes this type without an edit here.
     */
    rows: typeof pages;
  }
}
