import type { Handlers } from '../frame/handlers';

export const testPractice: Handlers = {};
