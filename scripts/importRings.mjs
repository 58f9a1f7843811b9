import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

const root = path.resolve(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '..');

const isSource = (name) => /\.tsx?$/.test(name) && !/\.d\.ts$/.test(name);

// What an import or export from another file names, and that file; or a file that is loaded when needed.
const statement =
  /^(?:import|export)\s+([^'";]*?)\bfrom\s*'([.#][^']*)'|^import\s*'([.#][^']*)'|\bimport\('([.#][^']*)'\)/gm;

/** Types are gone before anything runs, so they load nothing. */
const takesTypesOnly = (names = '') =>
  /^type\s/.test(names) || (/^\{[^}]*\S[^}]*\}\s*$/.test(names) && !/[{,]\s*(?!type\s|\})\S/.test(names));

/** The files that an import can mean: phones take "List.native.ts" where a browser takes "List.ts". */
function filesAt(address, known) {
  const endings = ['.ts', '.tsx', '.native.ts', '.native.tsx', '/index.ts', '/index.tsx'];
  return endings.map((ending) => address + ending).filter((file) => known.has(file));
}

function readImports(folders) {
  const files = folders.flatMap((folder) =>
    readdirSync(folder, { recursive: true })
      .filter(isSource)
      .map((name) => path.join(folder, name)),
  );
  const imports = new Map(files.map((file) => [file, []]));
  for (const file of files) {
    for (const [, names, ...addresses] of readFileSync(file, 'utf8').matchAll(statement)) {
      if (takesTypesOnly(names)) continue;
      const address = addresses.find(Boolean);
      const isWhole = address.startsWith('#/');
      const target = isWhole ? path.join(root, address.slice(2)) : path.resolve(path.dirname(file), address);
      imports.get(file).push(...filesAt(target, imports));
    }
  }
  return imports;
}

// An editor keeps this module for hours while files change; a run over all files reads them once or twice.
const freshMs = 10_000;
let read = { at: -Infinity, imports: new Map() };

function readAgain(folders) {
  if (Date.now() - read.at > freshMs) read = { at: Date.now(), imports: readImports(folders) };
  return read.imports;
}

/** The steps from the first ones to `end`, or null; `next` tells where each step leads. */
function wayBack(end, first, next) {
  const cameFrom = new Map(first.map((step) => [step, end]));
  for (const at of cameFrom.keys()) {
    if (at === end) {
      const way = [];
      for (let step = cameFrom.get(at); step !== end; step = cameFrom.get(step)) way.unshift(step);
      return way;
    }
    for (const step of next(at)) if (!cameFrom.has(step)) cameFrom.set(step, at);
  }
  return null;
}

/** The files by which an import leads back to the file that it stands in, or null. */
export function ringOf(file, address, folders) {
  const imports = readAgain(folders);
  return wayBack(file, filesAt(address, imports), (at) => imports.get(at) ?? []);
}

const featureOf = (file) => {
  const [top, feature, ...rest] = path.relative(root, file).split(path.sep);
  return top === 'features' && rest.length ? feature : null;
};

/** The features by which an import leads back to the feature that it stands in, or null. */
export function featureRingOf(file, address, folders) {
  const from = featureOf(file);
  const to = featureOf(path.join(address, 'index.ts'));
  if (!from || !to || from === to) return null;
  const imports = readAgain(folders);
  const needs = new Map();
  for (const [each, targets] of imports) {
    const feature = featureOf(each);
    if (!feature) continue;
    const needed = needs.get(feature) ?? needs.set(feature, new Set()).get(feature);
    for (const target of targets) {
      const other = featureOf(target);
      if (other && other !== feature) needed.add(other);
    }
  }
  const way = wayBack(from, [to], (at) => needs.get(at) ?? []);
  return way && [from, ...way];
}
