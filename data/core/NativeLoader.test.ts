/*
 * Drives a screen's lifecycle methods by hand, without a renderer, to check which store it uses as
 * its parameters change. The request is held open by a subject, so its response can arrive after
 * the first store has been given up and the screen has unmounted.
 */
import { Subject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { createScreenStore } from './store/createScreenStore';
import { defineDomain, setter } from './domain';
import { NativeLoader } from './NativeLoader';
import { onDone } from './epics';
import { reducer } from './reducers';

const response = new Subject<string>();
const { actions } = defineDomain('TEST', { send: (_text: string) => response }, { note: setter<string>() });
const responses: string[] = [];
const slices = { currentInfo: { noted: reducer<string>('', actions.note) } };

/**
 * `startsEmpty` is what makes the parameter change swap the store; otherwise the note about a
 * would still be there for b.
 */
class Colleague extends NativeLoader<{ route: { params: { id: string } } }> {
  override store = createScreenStore(slices, [onDone(actions.send, (text) => void responses.push(String(text)))]);
  protected override readonly startsEmpty = true;
  readonly opened: string[] = [];
  override onOpen() {
    this.opened.push(this.props.route.params.id);
  }
}

it('gets a new store for other parameters, while the old one still handles its responses', () => {
  const screen = new Colleague({ route: { params: { id: 'a' } } });
  // No renderer is attached, so React's own update methods are replaced.
  Object.assign(screen, { forceUpdate: vi.fn(), setState: vi.fn() });
  screen.componentDidMount();
  screen.store.set(actions.note, 'about a');
  void screen.store.sendRequest(actions.send, 'to a');

  // The old props must be kept before the swap, since the update compares the two `params` objects
  // by identity.
  const before = screen.props;
  Object.assign(screen, { props: { route: { params: { id: 'b' } } } });
  screen.componentDidUpdate(before);

  expect(screen.opened).toEqual(['a', 'b']);
  expect(screen.store.getState().currentInfo.noted).toBe('');
  screen.componentWillUnmount();
  response.next('thanks');
  expect(responses).toEqual(['thanks']);
});
