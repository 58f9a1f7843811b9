import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createScreenStore, resetScreenStores, createScreenHandle } from '#/data/core';
import { DialogHost } from './dialog/DialogHost';
import { setRef } from './dialog/dialogRef';
import './screenHandle';

const navigator = vi.hoisted(() => ({ dispatch: vi.fn(), isReady: () => true, getCurrentRoute: vi.fn() }));
vi.mock('@react-navigation/native', () => ({
  createNavigationContainerRef: () => navigator,
  CommonActions: { navigate: (name: string) => name },
  StackActions: { pop: (count: number) => count },
}));
const focusScreen = (key: string) => navigator.getCurrentRoute.mockReturnValue({ key });

const host = new DialogHost();
beforeEach(() => {
  navigator.dispatch.mockClear();
  setRef(host);
  focusScreen('Teammates-1');
});
afterEach(() => setRef(null));
const shownMessage = () => (host.isVisible() ? host.getState().message : null);

it('navigates only while its screen is focused', async () => {
  const store = createScreenStore({ currentInfo: {} });
  store.screen = createScreenHandle('Teammates-1');
  const { screen } = store.in('currentInfo');
  const act = () => {
    screen.navigate('Quiz');
    screen.pop(2);
    screen.replace('Main');
    return navigator.dispatch.mock.calls.splice(0).flat();
  };
  const all = ['Quiz', 2, 1, 'Main'];
  expect(act()).toEqual(all);
  focusScreen('Teammates-2');
  await Promise.resolve();
  expect(act()).toEqual([]);
  focusScreen('Teammates-1');
  expect(act()).toEqual(all);
  screen.close();
  expect(act()).toEqual([]);
});

it('shows alerts of an unfocused screen once no dialog is open, but none of an old session', () => {
  const screen = createScreenHandle('Teammates-1');
  focusScreen('Market-1');
  host.create('Sheet', 'open');
  screen.showAlert({ text: { literal: 'sent' } });
  screen.closeDialog();
  expect(shownMessage()).toBe('open');
  host.close();
  expect(shownMessage()).toBe('sent');
  host.close();
  resetScreenStores();
  screen.showError({ refusal: null });
  expect(shownMessage()).toBeNull();
});
