import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { root } from '#/scripts/processes';
import type { Platform } from './bundles';

const packages = path.join(root, 'node_modules');
const isOfExpo = (name: string) => existsSync(path.join(packages, name, 'expo-module.config.json'));

function sourcesIn(folder: string, names: RegExp): string[] {
  const whole = path.join(packages, folder);
  if (!existsSync(whole)) return [];
  const files = readdirSync(whole, { recursive: true, encoding: 'utf8' }).filter((name) => names.test(name));
  return files.map((name) => readFileSync(path.join(whole, name), 'utf8'));
}

const named = (source: string, pattern: RegExp) => [...source.matchAll(pattern)].map(([, name = '']) => name);

/** Finds members marked with "@JS". Those that return promises are "suspend" functions in Kotlin, "async" in Swift. */
function markedIn(source: string): Pick<LinkedModule, 'functions' | 'promises'> {
  const found = [...source.matchAll(/@JS\b(?:\([^)]*\))?((?:\s+[@\w]+)*)\s+func?\s+(\w+)([^{@]*)/g)];
  const returnsPromise = ([, modifiers = '', , signature = '']: string[]) =>
    /\bsuspend\b/.test(modifiers) || /\)\s*async\b/.test(signature);
  const namesOf = (members: string[][]) => members.map(([, , name = '']) => name);
  return {
    functions: namesOf(found.filter((member) => !returnsPromise(member))),
    promises: namesOf(found.filter(returnsPromise)),
  };
}

/** What a native module offers, according to its sources. */
export interface LinkedModule {
  functions: string[];
  promises: string[];
  classes: string[];
  props: string[];
  events: string[];
}

const perPlatform = <T>(find: (platform: Platform) => T) => {
  const found: { [P in Platform]?: T } = {};
  return (platform: Platform): T => (found[platform] ??= find(platform));
};

/** Returns the modules of all installed Expo packages, which builds link automatically. */
export const linkedExpoModules = perPlatform((platform) => {
  const all = readdirSync(packages).flatMap((name) =>
    name.startsWith('@') ? readdirSync(path.join(packages, name)).map((own) => `${name}/${own}`) : name,
  );
  const modules = new Map<string, LinkedModule>();
  for (const source of all.filter(isOfExpo).flatMap((name) => sourcesIn(`${name}/${platform}`, /\.(kt|swift)$/))) {
    const [name] = named(source, /^ *(?:Name\(|@ExpoModule\(\s*(?:name = )?)"(\w+)"/gm);
    const [constant] = named(source, /^ *Name\((\w+)\)/gm);
    const module = name ?? (constant && named(source, new RegExp(`\\b${constant} = "(\\w+)"`, 'g'))[0]);
    if (!module) continue;
    const marked = markedIn(source);
    modules.set(module, {
      functions: [...named(source, /\bFunction(?:<.*?>)?\(\s*"(\w+)"/g), ...marked.functions],
      promises: [...named(source, /\bAsyncFunction(?:<.*?>)?\(\s*"(\w+)"/g), ...marked.promises],
      classes: named(source, /\bClass\("?(\w+)/g),
      props: named(source, /\bProp(?:<.*?>)?\(\s*"(\w+)"/g),
      events: named(source, /\bEvents\(([^)]*)\)/g).flatMap((names) => named(names, /"(\w+)"/g)),
    });
  }
  return modules;
});

/** Finds the modules of React Native and other packages. Builds only link packages that `package.json` lists. */
export const linkedReactModules = perPlatform((platform) => {
  const { dependencies } = JSON.parse(readFileSync(path.join(root, 'package.json'), 'utf8')) as {
    dependencies: Record<string, string>;
  };
  const others = Object.keys(dependencies).filter((name) => name !== 'react-native' && !isOfExpo(name));
  const folders = platform === 'android' ? ['android'] : ['ios', 'apple'];
  const sources = others.flatMap((name) =>
    folders.flatMap((folder) => sourcesIn(`${name}/${folder}`, /\.(java|kt|mm?|h)$/)),
  );

  const names = new Set<string>();
  const promises = new Set<string>();
  for (const folder of ['react-native/src/private', ...others.map((name) => `${name}/src`)]) {
    for (const spec of sourcesIn(folder, /Native\w+\.[jt]s$/)) {
      const asyncFunctions = named(spec, /(\w+)\??:? ?\([^;]*?\)(?: =>|:) Promise</g);
      for (const name of named(spec, /TurboModuleRegistry\.get\w*<\w+>\(\s*'(\w+)'/g)) {
        names.add(name);
        for (const own of asyncFunctions) promises.add(`${name}.${own}`);
      }
    }
  }
  const has = (name: string) => names.has(name) || sources.some((source) => new RegExp(`\\b${name}\\b`).test(source));
  return { has, promises };
});
