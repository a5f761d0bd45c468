/** A native view as React commits it. It is never changed afterwards; an update is a clone with the same tag. */
export interface NativeView {
  tag: number;
  type: string;
  /** The entries of its style lie flat among the other properties. */
  props: Record<string, unknown>;
  children: NativeView[];
}

export const display = { width: 390, height: 844, scale: 3, fontScale: 1 };

export const isTextBox = (view: NativeView) => view.type.includes('TextInput');

export const isPlayer = (view: NativeView) => view.type.includes('ExpoVideo');

export const isText = (view: NativeView) => view.type === 'RCTText';

export const isString = (view: NativeView) => view.type === 'RCTRawText';

export const wordsOf = (view: NativeView): string =>
  isString(view) ? String(view.props.text) : view.children.map(wordsOf).join('');

/** Whether a member would call the view by these words: its text, or its label for a screen reader. */
export const isNamed = (view: NativeView, words: string) =>
  view.props.accessibilityLabel === words || (isText(view) && wordsOf(view) === words);

export function flatten(views: readonly NativeView[], into: NativeView[] = []) {
  for (const view of views) {
    into.push(view);
    flatten(view.children, into);
  }
  return into;
}
