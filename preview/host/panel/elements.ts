/**
 * Builds the panel's DOM nodes, with `element` as the base of the other helpers. Properties are
 * assigned to the node itself, so they bear DOM names such as `className`, and an `onclick`
 * function becomes the handler directly. Text children are appended as text nodes, so markup in
 * them shows as written. A menu turns its option values into strings, so an option given as 1
 * reads back as "1". Text fields use their label both as accessible name and as placeholder.
 */
type Child = Node | string;

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  ...children: Child[]
): HTMLElementTagNameMap[Tag] {
  const made = Object.assign(document.createElement(tag), properties);
  made.append(...children);
  return made;
}

export const card = (title: string, ...children: Child[]) =>
  element('section', { ariaLabel: title }, element('h2', {}, title), ...children);

export const button = (label: string, onclick: () => unknown) =>
  element('button', { type: 'button', onclick }, label);

export const buttons = (...children: Child[]) => element('div', { className: 'buttons' }, ...children);

export const row = (...children: Child[]) => element('div', { className: 'row' }, ...children);

export const labelled = (label: string, control: HTMLElement) =>
  element('label', { className: 'row' }, element('span', {}, label), control);

export const textField = (label: string, value = '') =>
  element('input', { type: 'text', ariaLabel: label, placeholder: label, value, spellcheck: false });

export const menu = (options: readonly (readonly [value: string | number, label: string])[]) =>
  element('select', {}, ...options.map(([value, label]) => new Option(label, String(value))));

export const checkbox = (checked = false) => element('input', { type: 'checkbox', checked });

export const listItems = (texts: string[]) => texts.map((text) => element('li', {}, text));
