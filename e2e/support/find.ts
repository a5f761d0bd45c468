import type { Locator, Page } from '@playwright/test';

export type Words = string | RegExp;

const exact = { exact: true };

/** Covered pages and other tabs stay in the document, hidden; these find only what shows. A text counts whole. */
export function find(page: Page) {
  const showing = (all: Locator) => all.filter({ visible: true });
  const text = (words: Words) => showing(page.getByText(words, exact));
  const labelled = (words: Words) => showing(page.getByLabel(words, exact));

  return {
    text,
    labelled,
    role: (role: Parameters<Page['getByRole']>[0], name?: Words) =>
      page.getByRole(role, { name, exact: true }),
    button: (name: Words) => page.getByRole('button', { name, exact: true }),

    /** A text box, by its placeholder or its label. */
    field: (words: Words) =>
      showing(
        page.getByPlaceholder(words, exact).or(page.getByRole('textbox', { name: words, exact: true })),
      ),

    shown: (testID: string) => showing(page.getByTestId(testID)),

    /** The view of the page with this path, while it shows. */
    pageAt: (path: string) => showing(page.getByTestId(`page:${path}`)),

    /** The first thing with this text or label that a finger can reach: in a sheet, not under it. */
    async reachable(words: Words) {
      const all = text(words)
        .or(labelled(words))
        .or(showing(page.getByPlaceholder(words, exact)));
      await all
        .first()
        .waitFor()
        .catch((cause: unknown) => {
          throw new Error(`Nothing on the screen reads "${words}".`, { cause });
        });
      const index = await all.evaluateAll((views) =>
        views.findIndex((view) => {
          const { x, y, width, height } = view.getBoundingClientRect();
          const touched = document.elementFromPoint(x + width / 2, y + height / 2);
          return view.contains(touched);
        }),
      );
      // None is in reach while the sheet that holds it still slides in, and sheets come last.
      return index >= 0 ? all.nth(index) : all.last();
    },
  };
}
