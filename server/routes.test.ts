/*
 * Calls the handlers of all features directly, without the router, with odd texts and bodies. Two
 * outcomes pass: a result that can be turned into JSON, or a Refusal. The calls within a test
 * share one world, so later ones meet what earlier ones have changed.
 */
import { expect, test, vi } from 'vitest';
import { Refusal } from './answers';
import { allFeatures } from './features';
import { Query } from './Query';
import type { Call } from './router';
import { worldOf } from './worlds';

vi.spyOn(console, 'log').mockImplementation(() => undefined);

/** Returns an object in which every property has this value. */
const filledWith = (value: unknown) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? value : undefined) });

/**
 * Gives the same text for every name and reports each as present, so that handlers go on to read
 * the value.
 */
class SameQuery extends Query {
  constructor(private readonly value: string) {
    super([]);
  }
  override text() {
    return this.value;
  }
  override has() {
    return true;
  }
}

const oddTexts = ['', '0', '-1', '10000000', 'constructor', '2024-13-45', 'true', '%E0%A4%A', 'u7', '3001'];
const oddBodies = [
  undefined,
  null,
  'text',
  7,
  [],
  [null],
  {},
  ...[null, -1, 1e300, 'x', '3001', true, [], [null], {}].map(filledWith),
];

const routes = allFeatures.flatMap((feature) => Object.entries({ ...feature.openRoutes, ...feature.routes }));

test.each(routes)('%s answers or refuses malformed requests', async (_name, answer) => {
  const world = worldOf('Demo');
  const [me] = world.people.all;
  const ask = async (text: string, uncheckedBody: unknown) => {
    const call = {
      world,
      me,
      person: me,
      claims: null,
      headers: {},
      base: '',
      uncheckedBody,
      query: new SameQuery(text),
    };
    // Turning the result into JSON belongs inside, so that a value JSON can't hold, such as a
    // cycle, fails too.
    try {
      return JSON.stringify(await answer({ ...call, params: filledWith(text) } as Call));
    } catch (failure) {
      expect(failure).toBeInstanceOf(Refusal);
    }
  };
  for (const text of oddTexts) await ask(text, {});
  for (const body of oddBodies) await ask('', body);
});
