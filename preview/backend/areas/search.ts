import type { Handlers } from '../frame/handlers';

export const search: Handlers = {};
