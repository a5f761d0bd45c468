import type { Handlers } from '../frame/handlers';

export const recruitment: Handlers = {};
