import { Script } from 'node:vm';

/** The global object of the app's JavaScript context. */
export interface Realm {
  Object: ObjectConstructor;
  Map: MapConstructor;
  Set: SetConstructor;
  /** Copies a value into objects of this realm. Its scripts don't recognize others as plain objects. */
  copy<T>(value: T): T;
  evaluate(source: string): unknown;
  [name: string]: unknown;
}

// Makes `instanceof Error` true for errors from outside the realm, too.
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
