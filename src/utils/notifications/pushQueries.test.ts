/*
 * Checks that a query told before anybody listens goes to the first listener and is then
 * forgotten.
 */
import { homePushQuery, messagesPushQuery, questionsPushQuery } from './pushQueries';

test.each([homePushQuery, questionsPushQuery, messagesPushQuery])(
  'a page that comes up late still gets $name, and only once',
  (event) => {
    const [late, reopened] = [jest.fn(), jest.fn()];
    event.tell({ postId: '5' });
    // Hearing delivers the kept query at once, before the listener is stopped.
    event.hear(late)();
    event.hear(reopened)();
    expect(late.mock.calls).toEqual([[{ postId: '5' }]]);
    expect(reopened).not.toHaveBeenCalled();
  },
);
