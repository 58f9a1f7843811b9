import { Subject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { createScreenStore } from './createScreenStore';
import { defineDomain, value } from './domain';
import { NativeLoader } from './NativeLoader';
import { onDone } from './epics';
import { slice } from './slices';

const response = new Subject<string>();
const { actions } = defineDomain('TEST', { send: (_text: string) => response }, { note: value<string>() });
const heard: string[] = [];
const slices = { currentInfo: { noted: slice<string>('', actions.note) } };

class Colleague extends NativeLoader<{ route: { params: { id: string } } }> {
  override store = createScreenStore(slices, [onDone(actions.send, (text) => void heard.push(String(text)))]);
  protected override readonly startsEmpty = true;
  readonly opened: string[] = [];
  override onOpen() {
    this.opened.push(this.props.route.params.id);
  }
}

it('gets a new store for other parameters, while the old one still handles its responses', () => {
  const page = new Colleague({ route: { params: { id: 'a' } } });
  Object.assign(page, { forceUpdate: vi.fn(), setState: vi.fn() });
  page.componentDidMount();
  page.store.set(actions.note, 'about a');
  void page.store.sendRequest(actions.send, 'to a');

  const before = page.props;
  Object.assign(page, { props: { route: { params: { id: 'b' } } } });
  page.componentDidUpdate(before);

  expect(page.opened).toEqual(['a', 'b']);
  expect(page.store.getState().currentInfo.noted).toBe('');
  page.componentWillUnmount();
  response.next('thanks');
  expect(heard).toEqual(['thanks']);
});
