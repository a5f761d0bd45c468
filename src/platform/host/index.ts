export { AlbumImageView } from './AlbumImageView';
export { host, photoAccess, transfers } from './calls';
export { hostEvents, type HostEventName } from './hostEvents';
export type * from './types';
export { anyOf, askHostedScreen, onceHostEvent, type Waiting } from './waiting';
