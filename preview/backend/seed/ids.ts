/** The seeded records that a journey or a picture may ask for by id. "Own" means of the certified account. */
export const postIds = {
  /** Pinned on the home feed; one picture, a topic, three pages of comments. */
  experience: 1001,
  /** Twelve answers and a long text. */
  question: 1002,
  /** The first of those twelve. */
  answer: 1003,
  /** Three pictures, two topics, the twelfth check-in in its circle. */
  plain: 1004,
  /** Its document has the same id as the post `plain`. */
  document: 1005,
  /** With every section, attachments, and discussions that differ by order. */
  structuredCase: 1006,
  flatCase: 1007,
  videoCase: 1008,
  anonymous: 1009,
  photos: 1010,
  unansweredQuestion: 1011,
  questionWithTwelveImages: 1012,
  questionWithTest: 1013,
  answerWithTest: 1014,
  officialQuestion: 1015,
  courseVideo: 1016,
  knowledgeVideo: 1017,
  featuredKnowledgeVideo: 1018,
  /** The first of twelve in its circle. Its author is followed, the second's is not, the third is an own. */
  shortVideo: 1019,
  /** One of only two in its circle. */
  shortVideoOfTwo: 1020,
  audio: 1021,
  notice: 1022,
  activity1: 1023,
  activity2: 1024,
  longImage: 1025,
  wideImage: 1026,
  sizelessImage: 1027,
  failingThumbnail: 1028,
  twoImages: 1029,
  fourImages: 1030,
  disease: 1031,
  medicine: 1032,
  /** No pictures, topics, circle, likes or comments. */
  bare: 1033,
  /** A member's first like of it earns a reward, and so does their first comment. */
  rewarding: 1034,
  ownPost: 1035,
  ownQuestion: 1036,
  ownCase: 1037,
} as const;

export const articleIds = {
  /** Shown when an address names none. Two pictures in its text, 300 and 200 pixels wide; four rewards. */
  bloodPressure: 6,
  coverOnly: 7,
  twoImages: 8,
  fiveImages: 9,
  /** Neither cover nor pictures. */
  bare: 10,
} as const;

export const commentIds = {
  /** The newest of the post `experience`. Of its three replies the last answers the first. */
  withReplies: 5001,
  own: 5002,
  /** These two discuss `structuredCase`. */
  opinion: 5003,
  withPictures: 5004,
} as const;

export const circleIds = {
  station: 1,
  /** The topics of cases lie here. */
  cases: 3,
  postgraduate: 4,
  licence: 7,
  cardiology: 8,
  respiratory: 9,
  emergency: 10,
  neurology: 11,
  surgery: 12,
  paediatrics: 13,
  gynaecology: 14,
  endocrinology: 15,
  /** Created by the certified account. */
  ecg: 21,
  /** The day's first post here also earns a speed card. */
  nightShift: 22,
  nursing: 23,
  imaging: 24,
  surgicalSkills: 25,
  /** Has two members. */
  tiny: 26,
  /** Refuses whoever wants to join. */
  closed: 27,
  /** On the station home, with four tabs. The day's first post earns a speed card. */
  residents: 41,
  /** On the station home, with two tabs. */
  morningReading: 42,
  /** On the older circle home. */
  generalPractice: 43,
  /** On the older station home. The day's first post earns a speed card. */
  english: 44,
  /** Listed, but not open yet. */
  comingSoon: 45,
} as const;

export const topicIds = {
  caseNotes: 131,
  interviews: 132,
  supper: 133,
  ecg: 134,
  reading: 135,
  /** A question board. */
  askTheTeacher: 136,
  rareCases: 137,
  lessonsLearnt: 138,
  firstYear: 139,
  medication: 140,
  homeVisits: 141,
  chronicCare: 142,
  /** Collects cases under a tall poster. */
  caseCollection: 146,
  /** These three make up the activity. The first has a poster too. */
  nightKit: 264,
  drawnNotes: 276,
  wardWindow: 300,
} as const;

/** The certified account has practised in the first bank alone. The skill banks have the ids 12 to 14. */
export const bankIds = {
  licence: 1,
  /** Has no years. */
  assistant: 2,
  hidden: 3,
  postgraduate: 5,
  /** Of the bank type 11100. */
  resident: 1101,
  /** Of the bank type 11101. */
  attending: 1111,
  /** Of the bank type 12000. */
  thirdYear: 1201,
} as const;

/** Two directory groups of the bank `licence`. */
export const groupTypes = { systems: 101, years: 102 } as const;

/** Directories and chapters of the bank `licence`. */
export const chapterIds = {
  /** The directory of the next five. */
  internalMedicine: 29,
  /** 25 questions, none of them answered. */
  circulation: 701,
  /** Six of its eight questions are answered, three of them wrongly. */
  begun: 111,
  finished: 703,
  empty: 704,
  /** 300 questions. */
  long: 705,
  /** A directory without chapters. */
  surgery: 30,
  /** Handed in twice; most of the wrong-question book comes from here. */
  lastYear: 31,
  /** Today's daily test of any bank. */
  daily: (bankId: number) => 8000 + bankId,
} as const;

/** The newest of twelve past daily practices and team tests in the bank `licence`; older ones count up. */
export const generatedIds = { daily: 24_001, team: 25_001 } as const;

/** Mock exams, as the certified account finds them. A unit has four questions. */
export const examIds = {
  threeUnits: 26_010,
  oneUnit: 26_020,
  /** The first of its three units is answered. */
  partlyAnswered: 26_030,
  answered: 26_040,
  withoutUnits: 26_050,
  /** Opens two minutes after the backend's start. */
  upcoming: 26_060,
  /** Opens in a week. */
  bought: 26_070,
  /** These two are of the bank `postgraduate`; the first is answered. */
  scored: 26_080,
  postgraduate: 26_090,
  unitOf: (examId: number, position: number) => examId + position + 1,
} as const;

/** The levels of the quiz's first theme. The right letters of `open` are C, B, A, D, B. */
export const levelIds = { open: 935, daily: 936, done: 937, unplayed: 938 } as const;

/** The first question of the chapter `circulation`. Members have asked about it. */
export const testQuestionIds = { id: 70001, chapterId: 701 } as const;

/** The library's documents, as the certified account finds them. */
export const documentIds = {
  /** Free, but to be shared first. The post `document` holds it. */
  locked: postIds.plain,
  priced: 8002,
  withoutGroup: 8003,
  /** Free, shared and collected. */
  shared: 8004,
  withoutPreview: 8005,
  /** Its first page has no size, and its second does not load. */
  brokenPreview: 8006,
  bought: 8007,
  own: 8021,
  ownPriced: 8022,
  ownPrivate: 8023,
  ownUnderReview: 8024,
  ownRejected: 8025,
} as const;

/** `unnamed` is shown when an address names none; `large` is too large for WeChat. */
export const guidelineIds = { unnamed: 2192, large: 2193, sameAsDocument: documentIds.shared } as const;

export const pathwayIds = { unnamed: 3, sameAsDocument: documentIds.shared } as const;

export const entryIds = {
  /** A disease with seven sections, pictures and a circle, and also a medicine. */
  shared: 803,
  withoutSections: 801,
  /** Shown when an address names none. It has no department. */
  unnamed: 3064,
} as const;

/** Every operation that sends a mail refuses this address. */
export const REFUSED_EMAIL = 'refused@example.com';

/** The one invitation code that the backend knows. */
export const INVITE_CODE = 'Vk26';
