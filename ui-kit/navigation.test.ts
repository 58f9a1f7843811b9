import { expect, test, vi } from 'vitest';
import { createScreenStore, createSimpleAction, onSet, slice } from '#/data/core';
import { navigate, wayBack } from './navigation';

const pages = vi.hoisted(() => ({
  dispatch: vi.fn(),
  isReady: () => true,
  getCurrentRoute: vi.fn(() => ({ key: 'Teammates-1' })),
}));
vi.mock('@react-navigation/native', () => ({
  createNavigationContainerRef: () => pages,
  CommonActions: { navigate: vi.fn() },
  StackActions: { pop: vi.fn() },
}));

test('What follows on a page that somebody has left takes them nowhere', () => {
  const arrive = createSimpleAction<'Quiz'>('TEST/ARRIVE');
  const closings: (() => void)[] = [];
  const store = createScreenStore({ currentInfo: { arrived: slice<'Quiz' | null>(null, arrive) } }, [
    onSet(arrive, (page) => {
      navigate(page);
      closings.push(wayBack());
    }),
  ]);

  store.attend(false);
  store.set(arrive, 'Quiz');
  closings.pop()?.();
  expect(pages.dispatch).not.toHaveBeenCalled();

  store.attend(true);
  store.set(arrive, 'Quiz');
  expect(pages.dispatch).toHaveBeenCalledTimes(1);
  const close = closings.pop();
  pages.getCurrentRoute.mockReturnValue({ key: 'Teammates-2' });
  close?.();
  expect(pages.dispatch).toHaveBeenCalledTimes(1);
  pages.getCurrentRoute.mockReturnValue({ key: 'Teammates-1' });
  close?.();
  expect(pages.dispatch).toHaveBeenCalledTimes(2);
});
