import { NativeLoader } from '#/data/core';
import { features } from '#/features';
import { currentRoot } from '#/shell/routes/currentRoot';
import { type PageName, routesAt } from '#/shell/routes/routes';
import type { RouteList } from '#/shell/routes/ScreenProps';
import { OpenPage, type PageClass } from './OpenPage';
import { isQuiet, openings } from './openings';

export interface KnownPage {
  name: PageName;
  /** What it is opened with, as the firm has it now. */
  findParams(): Promise<object | undefined>;
  open(params: object | undefined): OpenPage;
}

const isClass = (page: unknown): page is PageClass => (page as PageClass).prototype instanceof NativeLoader;

/** Badges choose between two pages of their kind. */
const chosenBy = (page: unknown): unknown => (page as (props: object) => { type: unknown })({ route: {} }).type;

/** The route that shows a page, by which its parameters are found. Tabs are called like their pages. */
function routeOf(page: PageName): keyof RouteList {
  const routes = ([currentRoot, 'E', 'T', 'V'] as const).flatMap(routesAt);
  return routes.find(({ screen }) => screen === page)?.name ?? (page as keyof RouteList);
}

/** Every page of the application, whichever shell has it. */
export function findPages(): Promise<KnownPage[]> {
  const all = features.flatMap(({ pages }) => Object.entries(pages)) as unknown as [
    PageName,
    { load(): Promise<unknown> },
  ][];
  return Promise.all(
    all
      .filter(([name]) => !isQuiet(name))
      .map(async ([name, { load }]) => {
        const page = await load();
        const Page = isClass(page) ? page : chosenBy(page);
        if (!isClass(Page)) throw new Error(`"${name}" has no store: e2e/afresh/openings.ts has to say why.`);
        return {
          name,
          // Not everybody has one of each. Somebody has, or the last test finds the page blank.
          findParams: async () => openings[routeOf(name)]?.().catch(() => undefined),
          open: (params) => new OpenPage(name, Page, params),
        };
      }),
  );
}
