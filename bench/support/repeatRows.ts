import type { Phone } from './bench';

/** Makes the first page of a paged operation repeat its seeded rows until it holds `count`. Later pages are empty. */
export const repeatRows = ({ page }: Phone, operation: RegExp, count: number) =>
  page.route(operation, async (route) => {
    const body = await (await route.fetch()).json();
    const seeded: object[] = body.data.data;
    const length = body.data.current_page === 1 ? count : 0;
    const data = Array.from({ length }, (_, index) => ({ ...seeded[index % seeded.length], id: index + 1 }));
    await route.fulfill({ json: { ...body, data: { data } } });
  });
