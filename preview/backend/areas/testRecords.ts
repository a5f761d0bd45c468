import type { Handlers } from '../frame/handlers';

export const testRecords: Handlers = {};
