import { expect, type Page } from '@playwright/test';

/** A toast is gone in a moment, sooner than a busy machine may look. So the page notes each one that it shows. */
export async function followToasts(page: Page) {
  const shown: string[] = [];
  await page.exposeFunction('noteToast', (words: string) => void shown.push(words));
  await page.addInitScript(() => {
    let showing: string[] = [];
    new MutationObserver(() => {
      const before = showing;
      showing = [...document.querySelectorAll('[role=alert], [role=status], [data-testid="notice:loading"]')]
        .filter((view) => view.checkVisibility({ visibilityProperty: true }))
        .map((view) => view.textContent);
      for (const words of showing) if (!before.includes(words)) Reflect.get(window, 'noteToast')(words);
    }).observe(document, { subtree: true, childList: true, characterData: true });
  });

  /** Waits until a toast or a loading overlay with these words has shown, later than the one that was expected last. */
  return async function expectToast(words: string) {
    await expect.poll(() => shown, { message: 'the toasts shown', intervals: [25] }).toContain(words);
    shown.splice(0, shown.indexOf(words) + 1);
  };
}
