import { setImmediate as promisesSettled } from 'node:timers/promises';

export type Timeline = ReturnType<typeof createTimeline>;

type Callback = (...args: unknown[]) => unknown;

interface Task {
  id: number;
  dueAt: number;
  run: () => unknown;
}

export const FRAME_MS = 16;

/** An app that runs more tasks than this in one wait is taken to be in a loop. */
const MOST_TASKS_IN_A_WAIT = 20_000;

/** The phone's time. It moves only in `wait`, so a run takes the same course however busy the machine is. */
export function createTimeline(onThrow: (error: unknown) => void) {
  /** The task that is due first stands first. */
  let queue: Task[] = [];
  let now = 0;
  let lastId = 0;

  /** If `run` returns a promise, time stands still until it has settled. */
  function schedule(delay: number, run: () => unknown, id = ++lastId) {
    const dueAt = now + Math.max(0, Number(delay) || 0);
    queue.splice(queue.findLastIndex((task) => task.dueAt <= dueAt) + 1, 0, { id, dueAt, run });
    return id;
  }

  function cancel(id: number | undefined) {
    queue = queue.filter((task) => task.id !== id);
  }

  function repeat(callback: Callback, every: number) {
    const period = Math.max(1, every || 0);
    const id = schedule(period, function tick() {
      schedule(period, tick, id);
      callback();
    });
    return id;
  }

  async function wait(duration: number) {
    const end = now + duration;
    for (let count = 0; count < MOST_TASKS_IN_A_WAIT; count++) {
      await promisesSettled();
      const [task] = queue;
      if (!task || task.dueAt > end) {
        now = end;
        return;
      }
      queue.shift();
      now = Math.max(now, task.dueAt);
      await Promise.resolve().then(task.run).catch(onThrow);
    }
    throw new Error('The app never comes to rest.');
  }

  return {
    now: () => now,
    /** Time passes as in the background, where nothing runs. What was due meanwhile follows in the next `wait`. */
    sleep: (duration: number) => void (now += duration),
    schedule,
    cancel,
    wait,
    /** The globals that a phone provides natively. Time does not wait for a promise that the app's callback returns. */
    timers: {
      setTimeout: (callback: Callback, delay: number, ...args: unknown[]) =>
        schedule(delay, () => void callback(...args)),
      setInterval: repeat,
      requestAnimationFrame: (callback: Callback) => schedule(FRAME_MS, () => void callback(now)),
      clearTimeout: cancel,
      clearInterval: cancel,
      cancelAnimationFrame: cancel,
      nativePerformanceNow: () => now,
    },
  };
}
