import type { Handlers } from '../frame/handlers';

export const personal: Handlers = {};
