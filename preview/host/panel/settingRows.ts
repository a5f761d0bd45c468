/*
 * Builds labelled inputs that write one host setting each as soon as they change. A choice also
 * follows changes made elsewhere, while a toggle or text reads its setting once, when it is built.
 */
import type { HostSettings } from '../memory';
import { checkbox, labelled, menu, textField } from './elements';
import { keepFresh, memory } from './phone';

/**
 * The keys whose setting fits T; the others map to never and drop out of the union, so a toggle
 * cannot be given a text setting.
 */
type KeysOf<T> = {
  [Key in keyof HostSettings]: HostSettings[Key] extends T ? Key : never;
}[keyof HostSettings];

export function choice<Key extends KeysOf<string | number>>(
  label: string,
  key: Key,
  options: readonly (readonly [HostSettings[Key], string])[],
  afterChange?: () => void,
) {
  const select = menu(options);
  select.addEventListener('change', () => {
    // The value comes from the options by position, since the menu's own value is text and a
    // number would lose its type.
    memory.set({ [key]: options[select.selectedIndex]?.[0] });
    afterChange?.();
  });
  keepFresh(() => {
    const value = String(memory.settings()[key]);
    if (select.value !== value) select.value = value;
  });
  return labelled(label, select);
}

export function toggle(label: string, key: KeysOf<boolean>) {
  const box = checkbox(memory.settings()[key]);
  box.addEventListener('change', () => memory.set({ [key]: box.checked }));
  return labelled(label, box);
}

export function text(label: string, key: 'clientVersion' | 'clientChannel' | 'unregisteredChatUser') {
  const field = textField(label, memory.settings()[key]);
  field.addEventListener('input', () => memory.set({ [key]: field.value.trim() }));
  return labelled(label, field);
}
