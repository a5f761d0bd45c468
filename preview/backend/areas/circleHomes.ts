import type { Handlers } from '../frame/handlers';

export const circleHomes: Handlers = {};
