import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { DialogHost } from './DialogHost';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const isShown = (host: DialogHost) => host.getState().visible && host.getState().canShow;

describe('the dialog', () => {
  test('appears once the screen has settled, and then tells so once', async () => {
    const host = new DialogHost();
    const onShown = vi.fn();
    host.create('Title', 'Message', null, true, null, null, null, null, onShown);
    expect(host.isVisible()).toBe(true);
    expect(isShown(host)).toBe(false);
    await vi.advanceTimersByTimeAsync(600);
    expect(isShown(host)).toBe(true);
    expect(host.getState()).toMatchObject({ iconType: 'info', hasBackdrop: true });
    expect(onShown).toHaveBeenCalledTimes(1);
  });

  test('closed before its turn, it never appears, though another one follows at once', async () => {
    const host = new DialogHost();
    const [first, second] = [vi.fn(), vi.fn()];
    host.createContent('A', 'a', null, false, null, false, true, first);
    host.close();
    host.createContent('B', 'b', null, false, null, false, true, second);
    await vi.advanceTimersByTimeAsync(600);
    expect(host.getState().title).toBe('B');
    expect(first).not.toHaveBeenCalled();
    expect(second).toHaveBeenCalledTimes(1);
  });

  test('a new dialog keeps nothing of the one before', async () => {
    const host = new DialogHost();
    host.createReward('/badge.png', 'Badge', null, 3, null, 'Earned', [{ Name: 'Puan', Value: 5 }]);
    await vi.advanceTimersByTimeAsync(600);
    host.create('Error', 'Message', null, true, 'error');
    expect(isShown(host)).toBe(false);
    expect(host.getState()).toMatchObject({ imageUrl: undefined, cornerCount: undefined, valueInfos: undefined });
  });

  test('a button acts and then closes, unless it says otherwise', async () => {
    const host = new DialogHost();
    host.create('Title');
    await vi.advanceTimersByTimeAsync(600);
    host.press({ text: 'Stay', defaultClose: false });
    expect(isShown(host)).toBe(true);
    // What the action raises is closed with the button's own dialog.
    host.press({ text: 'Next', onPress: () => host.create('Next') });
    await vi.advanceTimersByTimeAsync(600);
    expect(host.isVisible()).toBe(false);
  });

  test('the type also places the buttons, and both outlive the dialog', () => {
    const host = new DialogHost();
    host.setDialogType('BottomSheet');
    expect(host.getDialogButtonType()).toBe('InContent');
    host.setDialogButtonType('Separated');
    host.create('Title');
    host.close();
    expect([host.getDialogType(), host.getDialogButtonType()]).toEqual(['BottomSheet', 'Separated']);
  });

  const close = { text: 'Close' };
  const act = { text: 'Act', onPress: () => {} };
  test.each([
    ['the negative button', { positiveButton: act, negativeButton: close }, close],
    ['a single button that only closes', { positiveButton: close }, close],
    ['no consent', { positiveButton: act }, null],
    ['no button that keeps the dialog open', { negativeButton: { ...act, defaultClose: false } }, null],
    ['nothing without buttons', {}, null],
  ])('Escape stands for %s', async (_name, buttons, expected) => {
    const host = new DialogHost();
    host.create('Title', 'Message', buttons);
    await vi.advanceTimersByTimeAsync(600);
    expect(host.closingButton()).toBe(expected);
  });
});
