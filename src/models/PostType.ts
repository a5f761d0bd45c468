/** The server's codes for the kinds of post: the `type` of a record, and what a composer sends. */
export const PostType = {
  plain: 1,
  question: 2,
  answer: 3,
  signIn: 4,
  checkIn: 5,
  anonymous: 7,
  knowledge: 8,
  /** A member's analysis of a test question. */
  testAnalysis: 10,
  photos: 12,
  disease: 13,
  medicine: 14,
  audio: 15,
  illnessCase: 16,
  experience: 17,
  /** "今日工作", and any post written inside a circle. */
  todaysWork: 18,
  lessonAnswer: 21,
  document: 24,
  circleNotice: 25,
} as const;

/** The server has two further codes for a question, which the app treats alike. */
export const QUESTION_TYPES: readonly number[] = [PostType.question, 19, 20];
