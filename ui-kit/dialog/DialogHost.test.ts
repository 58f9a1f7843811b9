/*
 * Exercises `DialogHost` without rendering anything: the tests call its methods and read the
 * outcome from its state. A requested dialog is `visible` at once, but gets `canShow` only after
 * transitions, so tests that press buttons or use Escape first advance the fake clock by 600 ms.
 * The tests of the alert queue skip that wait, because the queue depends on `visible` and not on
 * `canShow`.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type DialogButtons, DialogHost } from './DialogHost';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Both flags are needed: `visible` alone is already true while the dialog still waits for
 * transitions.
 */
const isShown = (host: DialogHost) => host.getState().visible && host.getState().canShow;

describe('DialogHost', () => {
  test('shows a dialog after transitions, then calls onShown once', async () => {
    const host = new DialogHost();
    const onShown = vi.fn();
    host.create('Title', 'Message', null, true, null, null, null, null, onShown);
    expect(host.isVisible()).toBe(true);
    expect(isShown(host)).toBe(false);
    // The async variant also lets microtasks run, which `onShown` needs: the host queues it with
    // `queueMicrotask` after setting `canShow`.
    await vi.advanceTimersByTimeAsync(600);
    expect(isShown(host)).toBe(true);
    expect(host.getState()).toMatchObject({ iconType: 'info', hasBackdrop: true });
    expect(onShown).toHaveBeenCalledTimes(1);
  });

  test('never shows a dialog that was closed before it appeared', async () => {
    const host = new DialogHost();
    const [first, second] = [vi.fn(), vi.fn()];
    host.createContent('A', 'a', null, false, null, false, true, first);
    // Closing cancels the pending callback of A. Otherwise it would still set `canShow` and call
    // `first`, although B is now the requested dialog.
    host.close();
    host.createContent('B', 'b', null, false, null, false, true, second);
    await vi.advanceTimersByTimeAsync(600);
    expect(host.getState().title).toBe('B');
    expect(first).not.toHaveBeenCalled();
    expect(second).toHaveBeenCalledTimes(1);
  });

  test('keeps nothing of the previous dialog', async () => {
    const host = new DialogHost();
    host.createReward('/badge.png', 'Badge', null, 3, null, 'Earned', [{ Name: 'Puan', Value: 5 }]);
    await vi.advanceTimersByTimeAsync(600);
    // `create` passes no image, count or values. They become undefined because `show` spreads
    // `blank` before the new fields.
    host.create('Error', 'Message', null, true, 'error');
    expect(isShown(host)).toBe(false);
    expect(host.getState()).toMatchObject({ imageUrl: undefined, cornerCount: undefined, valueInfos: undefined });
  });

  // Waits until the dialog can show, because `press` does nothing before that.
  async function shown(buttons: DialogButtons) {
    const host = new DialogHost();
    host.create('Title', 'Message', buttons);
    await vi.advanceTimersByTimeAsync(600);
    return host;
  }

  test('closes after a press, unless the button keeps it open', async () => {
    const host = await shown({});
    // `press` acts on the object it is given and doesn't look it up in the state, so the tests can
    // press buttons that the dialog was not created with.
    host.press({ text: 'Stay', defaultClose: false });
    expect(isShown(host)).toBe(true);
    // The dialog that this action opens is closed together with the button's own.
    host.press({ text: 'Next', onPress: () => host.create('Next') });
    await vi.advanceTimersByTimeAsync(600);
    expect(host.isVisible()).toBe(false);
  });

  test('closes even if the action of a button throws', async () => {
    const act = vi.fn(() => {
      throw new Error('failed');
    });
    const host = await shown({});
    // The host closes in a `finally` block, so the error still reaches the caller. The second
    // press finds a closed dialog and doesn't run the action again.
    expect(() => host.press({ text: 'Act', onPress: act })).toThrow('failed');
    expect(isShown(host)).toBe(false);
    host.press({ text: 'Act', onPress: act });
    expect(act).toHaveBeenCalledTimes(1);
  });

  test('stays open until an awaited action succeeds, which closes no newer dialog', async () => {
    const host = await shown({});
    let isDone = false;
    const send = { text: 'Send', isAwaited: true, onPress: async () => isDone };
    await host.press(send);
    expect(isShown(host)).toBe(true);
    isDone = true;
    // Not awaited yet, so that `create` runs while the action is pending. The press remembers
    // dialog number 1, `create` raises it to 2, and the mismatch leaves the new dialog open. The
    // last press starts and ends with number 2, so it closes.
    const sending = host.press(send);
    host.create('Next');
    await vi.advanceTimersByTimeAsync(600);
    await sending;
    expect(isShown(host)).toBe(true);
    await host.press(send);
    expect(isShown(host)).toBe(false);
  });

  test('ignores other buttons and Escape during an awaited action', async () => {
    const refuse = vi.fn();
    const host = await shown({ positiveButton: { text: 'Close' } });
    const sending = host.press({ text: 'Send', isAwaited: true, onPress: async () => false });
    host.press({ text: 'Refuse', onPress: refuse });
    // The dialog has a plain close button, which Escape would normally accept, but
    // `handleBackPress` returns early while `awaitedButton` is set.
    host.handleBackPress();
    expect(isShown(host)).toBe(true);
    // The action resolves with false, so the dialog stays open and `awaitedButton` is cleared.
    // Only now does pressing Refuse run its action.
    await sending;
    host.press({ text: 'Refuse', onPress: refuse });
    expect(refuse).toHaveBeenCalledTimes(1);
  });

  test('keeps its type and button type for the next dialog', () => {
    const host = new DialogHost();
    host.setDialogType('BottomSheet');
    expect(host.getDialogButtonType()).toBe('InContent');
    // Must follow `setDialogType`, which overwrites the button type. Both values survive `create`
    // and `close` because `blank` doesn't contain them.
    host.setDialogButtonType('Separated');
    host.create('Title');
    host.close();
    expect([host.getDialogType(), host.getDialogButtonType()]).toEqual(['BottomSheet', 'Separated']);
  });

  const close = { text: 'Close' };
  // The cases below share this mock and nothing resets it, so a test that pressed it earlier would
  // break their check that it was not called.
  const act = { text: 'Act', onPress: vi.fn() };
  // Escape closes if either button has no `onPress` and doesn't set `defaultClose` to false, or if
  // `closesInContent` is set. In the first case `act` fails this test but `close` passes it, so
  // the dialog closes without running an action.
  test.each([
    ['closes a dialog with a button that only closes it', { positiveButton: act, negativeButton: close }, true],
    ['closes a message', { positiveButton: close }, true],
    [
      'closes a dialog with a close button in its content',
      { positiveButton: act, negativeButton: act, closesInContent: true },
      true,
    ],
    ['keeps a request for consent', { positiveButton: act }, false],
    ['keeps a dialog with an action on each button', { positiveButton: act, negativeButton: act }, false],
    ['keeps a dialog with a button that keeps it open', { negativeButton: { ...close, defaultClose: false } }, false],
    ['keeps a dialog without buttons', {}, false],
  ])('Escape %s', async (_name, buttons, closes) => {
    const host = await shown(buttons);
    host.handleBackPress();
    expect(isShown(host)).toBe(!closes);
    expect(act.onPress).not.toHaveBeenCalled();
  });

  test('closes a locked dialog only with its own button', async () => {
    const host = await shown({ negativeButton: close });
    host.lock();
    // Escape finds the close button, but `close()` returns early while the dialog is locked.
    // `press` removes the lock before it closes.
    host.handleBackPress();
    expect(isShown(host)).toBe(true);
    host.press(close);
    expect(isShown(host)).toBe(false);
  });

  test('delays alerts during a question, and those of other screens during a quiz', () => {
    const host = new DialogHost();
    const addAlert = (title: string, isFromUnfocusedScreen = false) =>
      host.enqueue(
        () => host.create(title),
        () => isFromUnfocusedScreen,
      );
    const shownTitle = () => (host.isVisible() ? host.getState().title : null);
    host.create('Leave?');
    host.keepUntilClosed();
    addAlert('Sent', true);
    host.dismiss();
    expect(shownTitle()).toBe('Leave?');
    host.setBusy(true);
    // This ends the question, but the host is busy, so 'Sent' from the unfocused screen keeps
    // waiting. 'Time is up' then overtakes it in the queue, and `setBusy(false)` finally shows
    // 'Sent'.
    host.close();
    expect(shownTitle()).toBeNull();
    addAlert('Time is up');
    expect(shownTitle()).toBe('Time is up');
    host.close();
    host.setBusy(false);
    expect(shownTitle()).toBe('Sent');
  });

  test('closes sheets for a link, but no alerts', () => {
    const host = new DialogHost();
    const shownTitle = () => (host.isVisible() ? host.getState().title : null);
    host.create('Sheet');
    host.enqueue(
      () => host.create('Sent'),
      () => true,
    );
    expect(shownTitle()).toBe('Sheet');
    // Closing the sheet immediately shows the waiting alert. The second call leaves that alert
    // open, since it is both an alert and kept until closed.
    host.closeForNavigation();
    expect(shownTitle()).toBe('Sent');
    host.closeForNavigation();
    expect(shownTitle()).toBe('Sent');
    // Two responses may arrive at once, and the user must be able to read both alerts.
    host.enqueue(() => host.create('Saved'));
    expect(shownTitle()).toBe('Sent');
    host.close();
    expect(shownTitle()).toBe('Saved');
  });

  test('closes dialogs at the end of a session, except the update dialog', () => {
    const host = new DialogHost();
    host.create('Consent', null, { positiveButton: act });
    host.lock();
    host.enqueue(() => host.create('Sent'));
    // `act` closes by default, so the lock is lifted here. The queue is emptied before closing,
    // because `close` would otherwise show 'Sent'.
    host.endSession();
    expect(host.isVisible()).toBe(false);
    // With `defaultClose: false` and no other button, `endSession` finds nothing that closes this
    // locked dialog and leaves it open.
    host.create('Update', null, { positiveButton: { ...act, defaultClose: false } });
    host.lock();
    host.endSession();
    expect(host.getState()).toMatchObject({ visible: true, title: 'Update' });
  });
});
