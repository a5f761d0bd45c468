import { motion } from '@/base/tokens';

import type { Undo } from './events';
import { observed } from './observed';
import { isServerAsked } from './serverWait';

// Toasts, the loading overlay and dialogs. There is one state for all React roots; the topmost root draws it.

/** Toast and loading overlay share one place: showing either takes the other away. */
export interface Notice {
  kind: 'text' | 'success' | 'loading';
  text: string;
  /** Takes every touch while it shows. */
  mask: boolean;
}

export interface DialogOptions {
  title?: string;
  content?: string;
  confirmText?: string;
  /** `null` for a dialog with one button. */
  cancelText?: string | null;
  /** The act cannot be undone. */
  destructive?: boolean;
  confirmColor?: string;
}

export interface SheetRow {
  label: string;
  destructive?: boolean;
}

/** The view calls `settle` once it has closed, so that the next move never races its animation. */
export type Dialog = { id: number } & (
  | ({ kind: 'dialog'; settle: (confirmed: boolean) => void } & DialogOptions)
  | { kind: 'sheet'; rows: readonly SheetRow[]; settle: (index: number | undefined) => void }
);

export const notice = observed<Notice | undefined>(undefined);
export const openDialog = observed<Dialog | undefined>(undefined);

let frontPage: () => string | undefined = () => undefined;
let loadingOwner: string | undefined;
let dialogOwner: string | undefined;
let toastTimer: ReturnType<typeof setTimeout> | undefined;
let failureTimer: ReturnType<typeof setTimeout> | undefined;
let lastDialogId = 0;

function show(next: Notice): Undo {
  clearTimeout(toastTimer);
  notice.set(next);
  return () => {
    if (notice.get() === next) notice.set(undefined);
  };
}

interface ToastOptions {
  duration?: number;
  mask?: boolean;
}

const toastOf =
  (kind: 'text' | 'success') =>
  (text: string, { duration = motion.toast, mask = false }: ToastOptions = {}) => {
    if (!text) return;
    clearTimeout(failureTimer);
    toastTimer = setTimeout(show({ kind, text, mask }), duration);
  };

/** Words alone: for hints and for every failure. An empty text shows nothing. */
export const toast = toastOf('text');

/** Words under a tick: only for what has really succeeded. */
export const toastSuccess = toastOf('success');

/** A toast for a failure, unless its page has words of its own and shows them at once. */
export function toastUnlessTold(text: string) {
  clearTimeout(failureTimer);
  failureTimer = setTimeout(() => toast(text), 0);
}

/** Resolves once no toast shows: for what would lie under it. */
export function toastEnded() {
  return new Promise<void>((resolve) => {
    const stopHearing = notice.subscribe(check);
    function check() {
      const { kind = 'loading' } = notice.get() ?? {};
      if (kind !== 'loading') return;
      stopHearing();
      resolve();
    }
    check();
  });
}

interface LoadingOptions {
  text?: string;
  mask?: boolean;
  /** The key of the page that it goes with; the one in front when left out. */
  owner?: string;
}

/** Stays until it is taken away, replaced, or its page is left. Its undo never removes a later notice. */
export function showLoading({ text = '加载中', mask = false, owner }: LoadingOptions = {}): Undo {
  loadingOwner = owner ?? frontPage();
  return show({ kind: 'loading', text, mask });
}

/** Shows the loading overlay until `work` has ended, however it ends. */
export function withLoading<T>(work: Promise<T>, options?: LoadingOptions): Promise<T> {
  return work.finally(showLoading(options));
}

const SLOW_MS = 500;

/**
 * Shows the loading overlay while `work` keeps the member waiting for the server, unless the page shows something else
 * or is no longer in front.
 */
export function withLoadingWhenSlow<T>(work: Promise<T>): Promise<T> {
  const owner = frontPage();
  let hide = () => {};
  const clock = setInterval(() => {
    if (!isServerAsked() || openDialog.get()) hide();
    else if (!notice.get() && frontPage() === owner) hide = showLoading();
  }, SLOW_MS);
  return work.finally(() => {
    clearInterval(clock);
    hide();
  });
}

/** One dialog at a time: a second one, which is nearly always a double tap, counts as declined. */
function ask<T>(declined: T, make: (id: number, settle: (value: T) => void) => Dialog) {
  if (openDialog.get()) return Promise.resolve(declined);
  return new Promise<T>((resolve) => {
    const id = ++lastDialogId;
    dialogOwner = frontPage();
    openDialog.set(
      make(id, (value) => {
        if (openDialog.get()?.id === id) openDialog.set(undefined);
        resolve(value);
      }),
    );
  });
}

export const confirm = (options: DialogOptions) =>
  ask<boolean>(false, (id, settle) => ({ id, kind: 'dialog', ...options, settle }));

/** Resolves with the chosen row, or with `undefined` for "取消". */
export async function actionSheet<Row extends SheetRow>(rows: readonly Row[]): Promise<Row | undefined> {
  const index = await ask<number | undefined>(undefined, (id, settle) => ({
    id,
    kind: 'sheet',
    rows,
    settle,
  }));
  return index === undefined ? undefined : rows[index];
}

/** For the page framework: says how to tell which page is in front. */
export function tieDialogsToPages(whichPage: () => string | undefined) {
  frontPage = whichPage;
}

/** For the page framework: the overlay and the dialog of a page go when the page is left. */
export function dismissDialogsOf(page: string) {
  if (notice.get()?.kind === 'loading' && loadingOwner === page) notice.set(undefined);
  const open = openDialog.get();
  if (!open || dialogOwner !== page) return;
  if (open.kind === 'dialog') open.settle(false);
  else open.settle(undefined);
}
