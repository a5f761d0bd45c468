// The one module that reads the environment. The bundler writes the values in at build, and only where a
// variable is spelt out in full. docs/settings.md lists them.

/** In the preview one origin serves the app, the backend and the site. A phone has no such address. */
const previewOrigin = globalThis.location?.origin ?? '';
const previewUpload = `${previewOrigin}/storage/upload`;

/** Marks a setting that a release can do without. `npm run build` asks for every other one. */
const optional = (value: string | undefined, otherwise = '') => value || otherwise;

export const settings = {
  rootName: optional(process.env.EXPO_PUBLIC_ROOT_NAME, 'Vesko'),
  serverHost: process.env.EXPO_PUBLIC_SERVER_HOST || previewOrigin,
  siteHost: process.env.EXPO_PUBLIC_SITE_HOST || `${previewOrigin}/site`,
  /** Where the links in the app's QR codes point. */
  linkHost: process.env.EXPO_PUBLIC_LINK_HOST || previewOrigin,
  /** Where the object storage serves what was uploaded. */
  fileCdn: process.env.EXPO_PUBLIC_FILE_CDN || `${previewOrigin}/storage`,
  /** Where the pictures of comments are served, if not from `fileCdn`. */
  commentPictureCdn: optional(process.env.EXPO_PUBLIC_COMMENT_PICTURE_CDN),
  /** By region of the object storage. The app uploads to the first. */
  uploadAddresses: {
    ECN: process.env.EXPO_PUBLIC_UPLOAD_ECN || previewUpload,
    NCN: optional(process.env.EXPO_PUBLIC_UPLOAD_NCN, previewUpload),
    SCN: optional(process.env.EXPO_PUBLIC_UPLOAD_SCN, previewUpload),
    NA: optional(process.env.EXPO_PUBLIC_UPLOAD_NA, previewUpload),
    ASG: optional(process.env.EXPO_PUBLIC_UPLOAD_ASG, previewUpload),
  },
  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID || '',
  appleAppId: process.env.EXPO_PUBLIC_APPLE_APP_ID || '',
  /** The app's pages in the stores; an Android market finds it by its package id. */
  appStoreAddress: process.env.EXPO_PUBLIC_APP_STORE_ADDRESS || '',
  webMarketAddress: process.env.EXPO_PUBLIC_WEB_MARKET_ADDRESS || '',
  androidPackage: process.env.EXPO_PUBLIC_ANDROID_PACKAGE || '',
  developerToken: optional(process.env.EXPO_PUBLIC_DEVELOPER_TOKEN),
  /** The check-in station of a post that names none. */
  defaultStationName: optional(process.env.EXPO_PUBLIC_DEFAULT_STATION_NAME, '医学生自习室'),
  /** The circle in a check-in line when the opening page names none. */
  defaultCircleName: optional(process.env.EXPO_PUBLIC_DEFAULT_CIRCLE_NAME, 'Vesko'),
  /** The circle and the group of labels of an experience or a question whose opener names none. */
  defaultCircleId: optional(process.env.EXPO_PUBLIC_DEFAULT_CIRCLE_ID, '7'),
  defaultLabelGroup: optional(process.env.EXPO_PUBLIC_DEFAULT_LABEL_GROUP, '2'),
  /** The pictures on a post's mini-program card. */
  shareThumbnails: {
    experience: process.env.EXPO_PUBLIC_SHARE_THUMB_EXPERIENCE || `${previewOrigin}/storage/notes.jpg`,
    answer: process.env.EXPO_PUBLIC_SHARE_THUMB_ANSWER || `${previewOrigin}/storage/desk.jpg`,
    question: process.env.EXPO_PUBLIC_SHARE_THUMB_QUESTION || `${previewOrigin}/storage/ecg.jpg`,
    case: process.env.EXPO_PUBLIC_SHARE_THUMB_CASE || `${previewOrigin}/storage/xray.jpg`,
    post: process.env.EXPO_PUBLIC_SHARE_THUMB_POST || `${previewOrigin}/storage/hospital.jpg`,
  },
  /** The pictures in the corners of a QR poster. */
  posterOrnaments: {
    upper: process.env.EXPO_PUBLIC_POSTER_UPPER || `${previewOrigin}/site/poster-upper.svg`,
    lower: process.env.EXPO_PUBLIC_POSTER_LOWER || `${previewOrigin}/site/poster-lower.svg`,
  },
  /** Pictures for the small marks of the department chooser and the keyword page. Without one, it is drawn. */
  chooserMarks: {
    add: optional(process.env.EXPO_PUBLIC_MARK_ADD),
    remove: optional(process.env.EXPO_PUBLIC_MARK_REMOVE),
    keyword: optional(process.env.EXPO_PUBLIC_MARK_KEYWORD),
  },
  tagline: optional(process.env.EXPO_PUBLIC_TAGLINE, '医务工作者的社区'),
  /** Where the SMS code goes when its page is opened without a number. */
  fallbackPhone: optional(process.env.EXPO_PUBLIC_FALLBACK_PHONE),
  /** The small picture of a shared invitation. */
  inviteThumbnail: process.env.EXPO_PUBLIC_INVITE_THUMBNAIL || `${previewOrigin}/storage/hospital.jpg`,
  /** The ids that pages fall back on when their query has none. */
  defaultIds: {
    post: optional(process.env.EXPO_PUBLIC_DEFAULT_POST_ID, '0'),
    question: optional(process.env.EXPO_PUBLIC_DEFAULT_QUESTION_ID, '260386'),
    case: optional(process.env.EXPO_PUBLIC_DEFAULT_CASE_ID, '260675'),
    article: optional(process.env.EXPO_PUBLIC_DEFAULT_ARTICLE_ID, '6'),
    department: optional(process.env.EXPO_PUBLIC_DEFAULT_DEPARTMENT_ID, '8'),
  },
  /** Whom the source of an article adds on WeChat to reach us. */
  serviceWechatId: process.env.EXPO_PUBLIC_SERVICE_WECHAT_ID || 'vesko-service',
  /** The number that the server gives an account which has yet to name its own. */
  placeholderMobile: optional(process.env.EXPO_PUBLIC_PLACEHOLDER_MOBILE),
  /** The page that plays a live room. */
  livePlayerPage: optional(process.env.EXPO_PUBLIC_LIVE_PLAYER_PAGE),
  /** The picture behind the card that invites to answer. */
  inviteCardPicture: optional(process.env.EXPO_PUBLIC_INVITE_CARD_PICTURE),
  tabIconFolder: optional(process.env.EXPO_PUBLIC_TAB_ICON_FOLDER),

  // Circles
  /** The picture on the mini-program card of a circle's home. */
  circleShareThumbnail: process.env.EXPO_PUBLIC_SHARE_THUMB_CIRCLE || `${previewOrigin}/storage/hospital.jpg`,
  /** The title of a menu entry of the older station home that opens nothing. */
  inertStationEntry: optional(process.env.EXPO_PUBLIC_INERT_STATION_ENTRY),

  // Test practice
  /** The pictures on a shared test question, and on the mini-program card of a bank. */
  practiceThumbnails: {
    question: process.env.EXPO_PUBLIC_SHARE_THUMB_TEST || `${previewOrigin}/storage/notes.jpg`,
    analysis: process.env.EXPO_PUBLIC_SHARE_THUMB_TEST_ANALYSIS || `${previewOrigin}/storage/desk.jpg`,
    bank: process.env.EXPO_PUBLIC_SHARE_THUMB_BANK || `${previewOrigin}/storage/notes.jpg`,
    secretPaper: process.env.EXPO_PUBLIC_SHARE_THUMB_SECRET_PAPER || `${previewOrigin}/storage/desk.jpg`,
    resident: process.env.EXPO_PUBLIC_SHARE_THUMB_RESIDENT || `${previewOrigin}/storage/hospital.jpg`,
    attending: process.env.EXPO_PUBLIC_SHARE_THUMB_ATTENDING || `${previewOrigin}/storage/ecg.jpg`,
    undergraduate: process.env.EXPO_PUBLIC_SHARE_THUMB_UNDERGRADUATE || `${previewOrigin}/storage/dawn.jpg`,
  },

  // Test records
  /** The pictures on the mini-program cards that invite to a test, where the server gives none. */
  testThumbnails: {
    team: process.env.EXPO_PUBLIC_TEST_THUMB_TEAM || `${previewOrigin}/storage/notes.jpg`,
    mock: process.env.EXPO_PUBLIC_TEST_THUMB_MOCK || `${previewOrigin}/storage/desk.jpg`,
    listedMock: process.env.EXPO_PUBLIC_TEST_THUMB_LISTED_MOCK || `${previewOrigin}/storage/dawn.jpg`,
    units: process.env.EXPO_PUBLIC_TEST_THUMB_UNITS || `${previewOrigin}/storage/banner-reading.jpg`,
  },
  /** How to join the study groups of the mock exams: two QR codes and a whole poster. */
  studyGroups: {
    licenceCode:
      process.env.EXPO_PUBLIC_STUDY_GROUP_LICENCE_QR || `${previewOrigin}/site/qr.svg?text=licence`,
    estimateCode:
      process.env.EXPO_PUBLIC_STUDY_GROUP_ESTIMATE_QR || `${previewOrigin}/site/qr.svg?text=estimate`,
    postgraduatePoster:
      process.env.EXPO_PUBLIC_STUDY_GROUP_POSTER || `${previewOrigin}/site/qr.svg?text=postgraduate`,
  },
  /** Whom the winner of a quiz prize adds on WeChat. */
  prizeContacts: {
    postgraduate: process.env.EXPO_PUBLIC_PRIZE_CONTACT_POSTGRADUATE || 'vesko-kaoyan',
    other: process.env.EXPO_PUBLIC_PRIZE_CONTACT || 'vesko-zhiyi',
  },

  // Documents
  /** The small picture of a shared document. */
  documentThumbnail: process.env.EXPO_PUBLIC_DOCUMENT_THUMBNAIL || `${previewOrigin}/storage/notes.jpg`,
  /** What these pages show when their address names nothing. */
  defaultLibraryIds: {
    guideline: optional(process.env.EXPO_PUBLIC_DEFAULT_GUIDELINE_ID, '2192'),
    pathway: optional(process.env.EXPO_PUBLIC_DEFAULT_PATHWAY_ID, '3'),
    pathwayCategory: optional(process.env.EXPO_PUBLIC_DEFAULT_PATHWAY_CATEGORY_ID, '14'),
    disease: optional(process.env.EXPO_PUBLIC_DEFAULT_DISEASE_ID, '3064'),
  },

  // Personal space
  /** On the shared card of a member who has no avatar. */
  defaultAvatar: process.env.EXPO_PUBLIC_DEFAULT_AVATAR || `${previewOrigin}/storage/avatar-none.jpg`,
  /** The official account's QR code, while the server's configuration names none. */
  officialAccountQr: process.env.EXPO_PUBLIC_OFFICIAL_ACCOUNT_QR || `${previewOrigin}/site/qr.svg?text=Vesko`,
  /** The picture on the daily sign-in's red packet. Without one, it is drawn. */
  signInCover: optional(process.env.EXPO_PUBLIC_SIGN_IN_COVER),
  /** At the foot of the settings page. */
  footerLines: {
    years: optional(process.env.EXPO_PUBLIC_FOOTER_YEARS, 'Copyright © 2026'),
    holder: optional(process.env.EXPO_PUBLIC_FOOTER_HOLDER, 'Vesko 版权所有'),
  },

  // Recruitment
  recruitment: {
    shareThumb: process.env.EXPO_PUBLIC_RECRUIT_SHARE_THUMB || `${previewOrigin}/storage/hospital.jpg`,
    registrationNumber: process.env.EXPO_PUBLIC_RECRUIT_REGISTRATION_NUMBER || 'CTR00000000',
    providerName: process.env.EXPO_PUBLIC_RECRUIT_PROVIDER_NAME || '青澜临研',
    titleSample:
      process.env.EXPO_PUBLIC_RECRUIT_TITLE_SAMPLE || `${previewOrigin}/storage/certificate-title.svg`,
    badgeSample:
      process.env.EXPO_PUBLIC_RECRUIT_BADGE_SAMPLE || `${previewOrigin}/storage/certificate-badge.svg`,
  },
};

export const AppConfig = {
  appId: settings.wechatAppId,
  appleAppId: settings.appleAppId,
  version: '2.0.168',
  serverHost: settings.serverHost,
  /** Keeps the stored session apart from that of a release build. */
  debug: false,
};
