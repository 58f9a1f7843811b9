import { NativeLoader } from '#/data/core';
import { features } from '#/features';
import { currentRoot } from '#/shell/routes/currentRoot';
import { type ScreenName, routesAt } from '#/shell/routes/routes';
import type { RouteList } from '#/shell/routes/ScreenProps';
import { TestScreen, type ScreenClass } from './TestScreen';
import { isNeverStale, routeParams } from './routeParams';

export interface KnownScreen {
  name: ScreenName;
  /** Returns the route parameters for the current data. */
  findParams(): Promise<object | undefined>;
  open(params: object | undefined): TestScreen;
}

const isClass = (screen: unknown): screen is ScreenClass => (screen as ScreenClass).prototype instanceof NativeLoader;

/** Badges have two screens. Returns the one that opens without route parameters. */
const renderedBy = (screen: unknown): unknown => (screen as (props: object) => { type: unknown })({ route: {} }).type;

/** Returns the route of a screen, which `routeParams` needs. Tabs have the names of their screens. */
function routeOf(name: ScreenName): keyof RouteList {
  const routes = ([currentRoot, 'E', 'T', 'V'] as const).flatMap(routesAt);
  return routes.find(({ screen }) => screen === name)?.name ?? (name as keyof RouteList);
}

/** Returns all screens of all roots, except those without data that could become stale. */
export function findScreens(): Promise<KnownScreen[]> {
  const all = features.flatMap(({ screens }) => Object.entries(screens)) as unknown as [
    ScreenName,
    { load(): Promise<unknown> },
  ][];
  return Promise.all(
    all
      .filter(([name]) => !isNeverStale(name))
      .map(async ([name, { load }]) => {
        const screen = await load();
        const Page = isClass(screen) ? screen : renderedBy(screen);
        if (!isClass(Page)) throw new Error(`${name} has no store. Add the reason to e2e/staleness/routeParams.ts.`);
        return {
          name,
          // Some users lack the data for a screen. `checkTables` fails if all of them do.
          findParams: async () => routeParams[routeOf(name)]?.().catch(() => undefined),
          open: (params) => new TestScreen(name, Page, params),
        };
      }),
  );
}
