// The one module that reads the environment. The bundler writes the values in at build, and only where a
// variable is spelt out in full. README.md lists them.

/** In the preview one origin serves the app, the backend and the site. A phone has no such address. */
const previewOrigin = globalThis.location?.origin ?? '';
const previewUpload = `${previewOrigin}/storage/upload`;

export const settings = {
  rootName: process.env.EXPO_PUBLIC_ROOT_NAME || 'Vesko',
  serverHost: process.env.EXPO_PUBLIC_SERVER_HOST || previewOrigin,
  siteHost: process.env.EXPO_PUBLIC_SITE_HOST || previewOrigin,
  /** Where the links in the app's QR codes point. */
  linkHost: process.env.EXPO_PUBLIC_LINK_HOST || previewOrigin,
  /** Where the object storage serves what was uploaded. */
  fileCdn: process.env.EXPO_PUBLIC_FILE_CDN || `${previewOrigin}/storage`,
  /** By region of the object storage. The app uploads to the first. */
  uploadAddresses: {
    ECN: process.env.EXPO_PUBLIC_UPLOAD_ECN || previewUpload,
    NCN: process.env.EXPO_PUBLIC_UPLOAD_NCN || previewUpload,
    SCN: process.env.EXPO_PUBLIC_UPLOAD_SCN || previewUpload,
    NA: process.env.EXPO_PUBLIC_UPLOAD_NA || previewUpload,
    ASG: process.env.EXPO_PUBLIC_UPLOAD_ASG || previewUpload,
  },
  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID || '',
  appleAppId: process.env.EXPO_PUBLIC_APPLE_APP_ID || '',
  /** The app's pages in the stores; an Android market finds it by its package id. */
  appStoreAddress: process.env.EXPO_PUBLIC_APP_STORE_ADDRESS || '',
  webMarketAddress: process.env.EXPO_PUBLIC_WEB_MARKET_ADDRESS || '',
  androidPackage: process.env.EXPO_PUBLIC_ANDROID_PACKAGE || '',
  developerToken: process.env.EXPO_PUBLIC_DEVELOPER_TOKEN || '',
  /** The check-in station of a post that names none. */
  defaultStationName: process.env.EXPO_PUBLIC_DEFAULT_STATION_NAME || '医学生自习室',
  /** The circle in a check-in line when the opening page names none. */
  defaultCircleName: process.env.EXPO_PUBLIC_DEFAULT_CIRCLE_NAME || 'Vesko',
  /** The circle and the group of labels of an experience or a question whose opener names none. */
  defaultCircleId: process.env.EXPO_PUBLIC_DEFAULT_CIRCLE_ID || '7',
  defaultLabelGroup: process.env.EXPO_PUBLIC_DEFAULT_LABEL_GROUP || '2',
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
    add: process.env.EXPO_PUBLIC_MARK_ADD || '',
    remove: process.env.EXPO_PUBLIC_MARK_REMOVE || '',
    keyword: process.env.EXPO_PUBLIC_MARK_KEYWORD || '',
  },
  tagline: process.env.EXPO_PUBLIC_TAGLINE || '医务工作者的社区',
  /** Where the SMS code goes when its page is opened without a number. */
  fallbackPhone: process.env.EXPO_PUBLIC_FALLBACK_PHONE || '',
  /** The small picture of a shared invitation. */
  inviteThumbnail: process.env.EXPO_PUBLIC_INVITE_THUMBNAIL || `${previewOrigin}/storage/hospital.jpg`,
  /** What a page takes when its address names nothing. */
  defaultIds: {
    post: process.env.EXPO_PUBLIC_DEFAULT_POST_ID || '0',
    question: process.env.EXPO_PUBLIC_DEFAULT_QUESTION_ID || '260386',
    case: process.env.EXPO_PUBLIC_DEFAULT_CASE_ID || '260675',
    article: process.env.EXPO_PUBLIC_DEFAULT_ARTICLE_ID || '6',
    department: process.env.EXPO_PUBLIC_DEFAULT_DEPARTMENT_ID || '8',
  },
  /** Whom the source of an article adds on WeChat to reach us. */
  serviceWechatId: process.env.EXPO_PUBLIC_SERVICE_WECHAT_ID || 'vesko-service',
  /** The number that the server gives an account which has yet to name its own. */
  placeholderMobile: process.env.EXPO_PUBLIC_PLACEHOLDER_MOBILE || '',
  /** The page that plays a live room. */
  livePlayerPage: process.env.EXPO_PUBLIC_LIVE_PLAYER_PAGE || '',
  /** The picture behind the card that invites to answer. */
  inviteCardPicture: process.env.EXPO_PUBLIC_INVITE_CARD_PICTURE || '',
  tabIconFolder: process.env.EXPO_PUBLIC_TAB_ICON_FOLDER || '',
};

export const AppConfig = {
  appId: settings.wechatAppId,
  appleAppId: settings.appleAppId,
  version: '2.0.168',
  serverHost: settings.serverHost,
  /** Keeps the stored session apart from that of a release build. */
  debug: false,
};
