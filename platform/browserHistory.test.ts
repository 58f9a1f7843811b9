import { beforeAll, expect, test, vi } from 'vitest';

/** Like a browser's history, this keeps only the last 50 entries. */
class Entries {
  all: unknown[] = [null];
  at = 0;
  onMove: (event: { state: unknown }) => void = () => undefined;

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
    queueMicrotask(() => this.onMove({ state: this.state }));
  }
  back() {
    this.go(-1);
  }
}

const entries = new Entries();
beforeAll(() => {
  vi.useFakeTimers();
  const addEventListener = (_name: string, listener: Entries['onMove']) => (entries.onMove = listener);
  const page = { history: entries, location: { pathname: '/' }, addEventListener };
  for (const [name, value] of Object.entries({ ...page, window: page })) vi.stubGlobal(name, value);
});

test('goes back through more screens than a browser remembers', async () => {
  const { browserHistory } = await import('./browserHistory');
  let depth = 0;
  const goTo = (page: number) => browserHistory?.show((depth = page), '/');
  const pressBack = async () => {
    entries.back();
    await vi.advanceTimersByTimeAsync(200);
  };
  browserHistory?.start(() => goTo(depth - 1));
  const openSixty = () => Array.from({ length: 60 }, (_, page) => goTo(page + 1));

  openSixty();
  for (let left = 59; left >= 0; left--) {
    await pressBack();
    expect(depth).toBe(left);
  }

  openSixty();
  goTo(0);
  await vi.advanceTimersByTimeAsync(200);
  goTo(1);
  await pressBack();
  expect(depth).toBe(0);
});
