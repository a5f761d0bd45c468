import type { Handlers } from '../frame/handlers';

export const courses: Handlers = {};
