import { wholePath } from './handlers';

export const troubleLabels = {
  refused: '拒绝请求',
  html: '返回网页',
  slow: '响应缓慢',
  halfway: '中途断开',
  silent: '没有响应',
};

export type TroubleKind = keyof typeof troubleLabels;

export const isTroubleKind = (text: string): text is TroubleKind => Object.hasOwn(troubleLabels, text);

export type TroubleOptions = {
  /** With or without "/api/1.0", and with a method in front where a path has two. All paths when left out. */
  path?: string;
  /** Strikes the next call only; otherwise it lasts until it is ended. */
  once?: boolean;
  /** What "refused" says, and its `code`: 401 on every path is a dead token. */
  message?: string;
  code?: number;
  /** How many milliseconds "slow" takes. */
  delay?: number;
};

export type Trouble = TroubleOptions & { kind: TroubleKind };

export const BUSY_MESSAGE = '系统繁忙，请稍后再试';

const USUAL_DELAY = 3000;

type Running = { trouble: Trouble; ended: Promise<undefined>; end: () => void };

export type Troubles = ReturnType<typeof createTroubles>;

export function createTroubles() {
  /** Newest first. */
  let waiting: Running[] = [];
  const unended = new Set<Running>();

  function withdraw(running: Running) {
    waiting = waiting.filter((other) => other !== running);
  }

  return {
    /** Gives the function that ends the trouble. The calls that "slow" or "silent" holds are answered then. */
    set(kind: TroubleKind, options: TroubleOptions = {}) {
      let release = () => {};
      const running: Running = {
        trouble: { kind, ...options },
        ended: new Promise((resolve) => (release = () => resolve(undefined))),
        end() {
          withdraw(running);
          unended.delete(running);
          release();
        },
      };
      waiting = [running, ...waiting];
      unended.add(running);
      return running.end;
    },

    clear() {
      for (const running of unended) running.end();
    },

    list: () => waiting.map(({ trouble }) => trouble),

    /** Answers a call: with what `respond` gives, unless a trouble strikes. */
    async answer(method: string, path: string, respond: () => Promise<Response>) {
      const running = waiting.find(({ trouble }) => concerns(trouble, method, path));
      if (!running) return respond();
      if (running.trouble.once) withdraw(running);
      return spoil(running, respond);
    },
  };
}

function concerns(trouble: Trouble, method: string, path: string) {
  if (!trouble.path) return true;
  const [ownPath = '', ownMethod = method] = trouble.path.split(' ').reverse();
  return ownMethod === method && (ownPath === path || wholePath(ownPath) === path);
}

async function spoil({ trouble, ended }: Running, respond: () => Promise<Response>): Promise<Response> {
  switch (trouble.kind) {
    case 'refused':
      return Response.json({
        code: trouble.code ?? 500,
        message: trouble.message ?? BUSY_MESSAGE,
        data: null,
      });
    case 'html':
      return new Response('<html><body><h1>502 Bad Gateway</h1></body></html>', {
        status: 502,
        headers: { 'content-type': 'text/html' },
      });
    case 'halfway':
      // The backend has done what it was asked for, and only its answer is lost.
      await respond();
      return new Response('{"code":200,"message":"","data":{"da', {
        headers: { 'content-type': 'application/json' },
      });
    case 'slow': {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const over = new Promise((resolve) => (timer = setTimeout(resolve, trouble.delay ?? USUAL_DELAY)));
      await Promise.race([over, ended]);
      clearTimeout(timer);
      return respond();
    }
    case 'silent':
      await ended;
      return respond();
  }
}
