import type { Handlers } from '../frame/handlers';

export const documents: Handlers = {};
