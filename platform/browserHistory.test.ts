/*
 * Runs the browser history module against a fake page whose entries, clock and user activation the
 * tests control. The app is reduced to a depth number: it reports each change through `show`, and
 * "back" lowers it by one. The entries are new for each test but outlast `loadPage`, so a second
 * call within a test acts as a reload. Faked timers mean that delayed corrections happen only when
 * a test advances the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const listeners: Record<string, (event: object) => void> = {};

/** Like a browser's history, this keeps only the last 50 entries. */
class Entries {
  all: unknown[] = [null];
  at = 0;

  get state() {
    return this.all[this.at];
  }
  get length() {
    return this.all.length;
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
    const before = this.state;
    this.at += steps;
    // A frame's entry repeats the same state object, so moving between the two fires nothing.
    if (this.state !== before) queueMicrotask(() => listeners.popstate?.({ state: this.state }));
  }
  /** Adds an entry that differs only in the embedded page, so the page around it gets no event on the way back. */
  followLinkInFrame() {
    this.pushState(this.state);
  }
  back() {
    this.go(-1);
  }
}

let entries: Entries;
const userActivation = { hasBeenActive: true, isActive: true };
const reload = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  entries = new Entries();
  Object.assign(userActivation, { hasBeenActive: true, isActive: true });
  const page = {
    history: entries,
    location: { pathname: '/', reload },
    navigator: { userActivation },
    document: { documentElement: { style: {} } },
    // Keeps one listener per name, so a reload replaces the old page's handlers.
    addEventListener: (name: string, listener: (event: object) => void) => (listeners[name] = listener),
  };
  for (const [name, value] of Object.entries({ ...page, window: page })) vi.stubGlobal(name, value);
});

/** Loads the page. The returned app only knows how many screens are open above the first one. */
async function loadPage() {
  vi.resetModules();
  // The module marks its entries with the load time. Without this step, a reload would take old
  // entries for its own.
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
  // Outlasts the 100 ms after which the module corrects its entries.
  await vi.advanceTimersByTimeAsync(200);
}

test('goes back through more screens than a browser remembers', async () => {
  const app = await loadPage();
  const openSixty = () => {
    listeners.click?.({});
    for (let page = 1; page <= 60; page++) app.goTo(page);
  };

  openSixty();
  // Of depths 0 to 60, the entries for 11 to 60 remain. From 11 on, the module starts again and
  // adds one entry after each press.
  for (let left = 59; left >= 0; left--) {
    await pressBack();
    expect(app.depth).toBe(left);
  }

  openSixty();
  // The module can only travel to 11, and makes that entry the first one.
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
  // Entry 0 precedes the app, so its first screen is at 1.
  entries.pushState(null);
  (await loadPage()).goTo(1);
  Object.assign(userActivation, { hasBeenActive: isActive, isActive });
  const app = await loadPage();
  app.goTo(1);
  await pressBack(steps);
  expect([app.depth, entries.at]).toEqual([0, 1]);
  // On the first screen, "back" has to leave the app.
  await pressBack();
  expect(entries.at).toBe(0);
});

test('adds the entries of a screen that opened by itself at the first press', async () => {
  Object.assign(userActivation, { hasBeenActive: false, isActive: false });
  const app = await loadPage();
  app.goTo(1);
  expect(entries.at).toBe(0);
  Object.assign(userActivation, { hasBeenActive: true, isActive: true });
  listeners.click?.({});
  expect(entries.at).toBe(1);
  await pressBack();
  expect([app.depth, entries.at]).toEqual([0, 0]);
});

// Browsers skip such entries, and earlier ones with them: in the middle of a quiz, "back" twice left the app.
test.each([
  ['after "back"', true],
  ['long after the last press', false],
])('adds no entry for a dialog that opens %s, until the next press', async (_when, isActive) => {
  const app = await loadPage();
  app.goTo(3);
  await pressBack();
  if (!isActive) listeners.click?.({});
  userActivation.isActive = isActive;
  app.goTo(4);
  await vi.advanceTimersByTimeAsync(200);
  // The app is four deep, but the module only moves forward from 2 to the existing entry 3.
  expect([entries.at, entries.all.length]).toEqual([3, 4]);
  // The first press lands on 2 while the app is at 3, so the module moves forward again.
  for (const left of [3, 2]) {
    await pressBack();
    expect(app.depth).toBe(left);
  }
  userActivation.isActive = true;
  listeners.click?.({});
  app.goTo(4);
  expect(entries.at).toBe(4);
  for (const left of [3, 2, 1, 0]) {
    await pressBack();
    expect([app.depth, entries.at]).toEqual([left, left]);
  }
});

test('goes back from a screen after the user has followed links in its embedded page', async () => {
  const app = await loadPage();
  app.goTo(1);
  entries.followLinkInFrame();
  entries.followLinkInFrame();
  // The length has grown from 2 to 4. Going back one entry would fire no event, and the module
  // would wait for it forever.
  app.goTo(0);
  await vi.advanceTimersByTimeAsync(200);
  expect(entries.state).toMatchObject({ depth: 0 });
  app.goTo(1);
  await pressBack();
  expect(app.depth).toBe(0);
});

test('reloads a page that the browser has kept in memory', async () => {
  await loadPage();
  listeners.pageshow?.({ persisted: false });
  expect(reload).not.toHaveBeenCalled();
  listeners.pageshow?.({ persisted: true });
  expect(reload).toHaveBeenCalled();
});
