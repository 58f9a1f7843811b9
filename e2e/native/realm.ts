import { Script } from 'node:vm';

/** The global object of a script, as the script sees it. */
export interface Realm {
  Object: ObjectConstructor;
  Map: MapConstructor;
  Set: SetConstructor;
  /** The same value in objects of this realm, which are the only plain ones to its scripts. */
  copy<T>(value: T): T;
  evaluate(source: string): unknown;
  [name: string]: unknown;
}

// Errors of the native side count as errors in the script, too.
const acceptErrors = `{
  const isInstance = Function.prototype[Symbol.hasInstance];
  const isError = (value) => Object.prototype.toString.call(value) === '[object Error]';
  Object.defineProperty(Error, Symbol.hasInstance, {
    value(value) { return isInstance.call(this, value) || (this === Error && isError(value)); },
  });
}`;

export function realmOf(context: object): Realm {
  const evaluate = (source: string) => new Script(source).runInContext(context) as unknown;
  evaluate(acceptErrors);
  const realm = evaluate('globalThis') as Realm;
  const { parse } = realm.JSON as JSON;
  const copy = <T>(value: T) => (value === undefined ? value : (parse(JSON.stringify(value)) as T));
  return Object.defineProperties(realm, { evaluate: { value: evaluate }, copy: { value: copy } });
}
