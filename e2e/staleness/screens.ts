import { NativeLoader } from '#/data/core';
import { features } from '#/features';
import { currentRoot } from '#/shell/routes/currentRoot';
import { type ScreenName, routesAt } from '#/shell/routes/routes';
import type { RouteList } from '#/shell/routes/ScreenProps';
import { TestScreen, type ScreenClass } from './TestScreen';
import { isQuiet, routeParams } from './routeParams';

export interface KnownScreen {
  name: ScreenName;
  /** What it is opened with, as the firm has it now. */
  findParams(): Promise<object | undefined>;
  open(params: object | undefined): TestScreen;
}

const isClass = (screen: unknown): screen is ScreenClass => (screen as ScreenClass).prototype instanceof NativeLoader;

/** Badges choose between two pages of their kind. */
const chosenBy = (screen: unknown): unknown => (screen as (props: object) => { type: unknown })({ route: {} }).type;

/** The route that shows a page, by which its parameters are found. Tabs are called like their pages. */
function routeOf(name: ScreenName): keyof RouteList {
  const routes = ([currentRoot, 'E', 'T', 'V'] as const).flatMap(routesAt);
  return routes.find(({ screen }) => screen === name)?.name ?? (name as keyof RouteList);
}

/** Every page of the application, whichever shell has it. */
export function findScreens(): Promise<KnownScreen[]> {
  const all = features.flatMap(({ screens }) => Object.entries(screens)) as unknown as [
    ScreenName,
    { load(): Promise<unknown> },
  ][];
  return Promise.all(
    all
      .filter(([name]) => !isQuiet(name))
      .map(async ([name, { load }]) => {
        const screen = await load();
        const Page = isClass(screen) ? screen : chosenBy(screen);
        if (!isClass(Page)) throw new Error(`"${name}" has no store: e2e/staleness/routeParams.ts has to say why.`);
        return {
          name,
          // Not everybody has one of each. Somebody has, or the last test finds the page blank.
          findParams: async () => routeParams[routeOf(name)]?.().catch(() => undefined),
          open: (params) => new TestScreen(name, Page, params),
        };
      }),
  );
}
