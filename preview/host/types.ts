import type { HostedScreenName, HostedScreenProps, HostEventName } from '@/platform/host';

import type { HostSettings, Memory, TextStore } from './memory';

export interface HostCall {
  name: string;
  args: unknown[];
}

/** How a person at the panel, a journey or a test plays the phone. */
export interface HostStandIn {
  settings(): HostSettings;
  set(changes: Partial<HostSettings>): void;
  /** What the app has asked of the host since it started, oldest first. */
  readonly calls: readonly HostCall[];
  /** The arguments of each call of that name. */
  callsOf(name: string): unknown[][];
  emit(name: HostEventName, payload?: unknown): void;
  /** A tap on a push notification; a text stands for its `path`. */
  push(notification: string | { path?: string; ext?: string }): void;
  /** WeChat opens the app at that page address. */
  openFromWechat(address: string): void;
  pressBackKey(): void;
  /** The member goes to another app, or comes back from it. */
  leaveApp(): void;
  returnToApp(): void;
  /** The hosted screens being shown, the topmost last. */
  hostedScreens(): HostedScreenName[];
  /** Shows a hosted screen on the host's own initiative. */
  showScreen(name: HostedScreenName, props?: HostedScreenProps): void;
  /** A chat message for whoever is logged in to the chat; false when nobody is. */
  receiveMessage(message: { from: string; fromName: string; text: string }): boolean;
  /** Gives whoever is logged in to the chat this many further conversations; false when nobody is. */
  addConversations(count: number): boolean;
  /** Deletes the downloaded and picked files, as a phone short of room does. */
  clearFiles(): Promise<void>;
  relaunch(): void;
  /** How long a request may stay unanswered, until the app is loaded anew; 30 s without a value. */
  setRequestTimeLimit(ms?: number): void;
}

declare global {
  var hostStandIn: HostStandIn;
}

/** All that differs between the stand-in in a browser and in a unit test. */
export interface Surroundings {
  store: TextStore;
  /** Milliseconds that another app takes to answer; a step of a transfer takes a third of it. */
  pace: number;
  /** Where the backend's stand-in serves its pictures. */
  origin: string;
  /** Draws a hosted screen, and gives what removes it. */
  drawScreen(name: HostedScreenName, props: HostedScreenProps): () => void;
  /** Stands for what a phone would show outside the app. */
  notify(text: string): void;
  relaunch(): void;
  exit(): void;
  readFile(path: string): Promise<Blob | undefined>;
  previewImages(urls: string[], currentUrl: string): void;
  rotateImage(base64: string, degrees: number): Promise<string>;
  pickDocument(): Promise<{ filePath: string; fileName: string } | undefined>;
}

/** What the parts of the stand-in work with. */
export interface PlayedPhone extends Surroundings {
  memory: Memory;
  emit(name: HostEventName, payload?: unknown): void;
  /** Waits, by default for `pace`; for good once another stand-in has been installed. */
  pause(milliseconds?: number): Promise<void>;
}
