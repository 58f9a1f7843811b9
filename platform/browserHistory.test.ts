import { beforeEach, expect, test, vi } from 'vitest';

const listeners: Record<string, (event: object) => void> = {};

/** Like a browser's history, this keeps only the last 50 entries. */
class Entries {
  all: unknown[] = [null];
  at = 0;

  get state() {
    return this.all[this.at];
  }
  pushState(state: unknown) {
    this.all = [...this.all.slice(0, this.at + 1), state].slice(-50);
    this.at = this.all.length - 1;
  }
  replaceState(state: unknown) {
    this.all[this.at] = state;
  }
  go(steps: number) {
    if (!this.all.hasOwnProperty(this.at + steps)) return;
    this.at += steps;
    queueMicrotask(() => listeners.popstate?.({ state: this.state }));
  }
  back() {
    this.go(-1);
  }
}

let entries: Entries;
const userActivation = { hasBeenActive: true };
const reload = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  entries = new Entries();
  const page = {
    history: entries,
    location: { pathname: '/', reload },
    navigator: { userActivation },
    document: { documentElement: { style: {} } },
    addEventListener: (name: string, listener: (event: object) => void) => (listeners[name] = listener),
  };
  for (const [name, value] of Object.entries({ ...page, window: page })) vi.stubGlobal(name, value);
});

/** Loads the page. The returned app only knows how many screens are open above the first one. */
async function loadPage() {
  vi.resetModules();
  await vi.advanceTimersByTimeAsync(1000);
  const { browserHistory } = await import('./browserHistory');
  const app = {
    depth: 0,
    goTo: (depth: number) => browserHistory?.show((app.depth = depth), '/'),
  };
  browserHistory?.start(() => app.goTo(app.depth - 1));
  return app;
}

async function pressBack(steps = 1) {
  entries.go(-steps);
  await vi.advanceTimersByTimeAsync(200);
}

test('goes back through more screens than a browser remembers', async () => {
  const app = await loadPage();
  const openSixty = () => Array.from({ length: 60 }, (_, page) => app.goTo(page + 1));

  openSixty();
  for (let left = 59; left >= 0; left--) {
    await pressBack();
    expect(app.depth).toBe(left);
  }

  openSixty();
  app.goTo(0);
  await vi.advanceTimersByTimeAsync(200);
  app.goTo(1);
  await pressBack();
  expect(app.depth).toBe(0);
});

test.each([
  ['before the first press', false, 1],
  ['when the browser skips an entry', true, 2],
])('goes home from the screen that a reload has restored, %s', async (_when, isActive, steps) => {
  entries.pushState(null);
  userActivation.hasBeenActive = true;
  (await loadPage()).goTo(1);
  userActivation.hasBeenActive = isActive;
  const app = await loadPage();
  app.goTo(1);
  await pressBack(steps);
  expect([app.depth, entries.at]).toEqual([0, 1]);
  await pressBack();
  expect(entries.at).toBe(0);
});

test('adds the entries of a screen that opened by itself at the first press', async () => {
  userActivation.hasBeenActive = false;
  const app = await loadPage();
  app.goTo(1);
  expect(entries.at).toBe(0);
  userActivation.hasBeenActive = true;
  listeners.click?.({});
  expect(entries.at).toBe(1);
  await pressBack();
  expect([app.depth, entries.at]).toEqual([0, 0]);
});

test('reloads a page that the browser has kept in memory', async () => {
  await loadPage();
  listeners.pageshow?.({ persisted: false });
  expect(reload).not.toHaveBeenCalled();
  listeners.pageshow?.({ persisted: true });
  expect(reload).toHaveBeenCalled();
});
