import { defineEvent } from '@/platform/events';

/** The member picked the question with this id among the remaining ones; the exam turns to it. */
export const testAnswerChoose = defineEvent<string>('testAnswerChoose');
