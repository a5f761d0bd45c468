import type { Handlers } from '../frame/handlers';

export const groups: Handlers = {};
