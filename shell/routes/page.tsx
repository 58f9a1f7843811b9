import { createElement } from 'react';
import { Caught } from '#/ui-kit/Caught';
import { KeyboardRoom } from '#/ui-kit/widgets/KeyboardRoom';
import { type MaybeLazy, slot } from '../Feature';
import type { PageName } from './routes';

const pages = new Map<PageName, MaybeLazy & { fetchAhead(): Promise<void> }>();

const find = (name: PageName): MaybeLazy | undefined => slot('pages').find((own) => own[name])?.[name];

/** A page by its name. Which component that is, the features have said by the time it is drawn. */
export function page(name: PageName) {
  const known = pages.get(name);
  if (known) return known;
  const Found = (props: object) => {
    const one = find(name);
    if (!one) throw new Error(`No feature has the page "${name}".`);
    return createElement(one, props);
  };
  const Page = (props: object) => (
    <KeyboardRoom>
      <Caught>
        <Found {...props} />
      </Caught>
    </KeyboardRoom>
  );
  Page.displayName = name;
  const made = Object.assign(Page, { fetchAhead: async () => find(name)?.fetchAhead?.() });
  pages.set(name, made);
  return made;
}
