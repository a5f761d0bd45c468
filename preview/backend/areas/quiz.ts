import type { Handlers } from '../frame/handlers';

export const quiz: Handlers = {};
