import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

const root = path.resolve(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '..');

const isSource = (name) => /\.tsx?$/.test(name) && !/\.d\.ts$/.test(name);

// Matches the names and the path of an import or re-export, or the path in `import('…')`.
const statement =
  /^(?:import|export)\s+([^'";]*?)\bfrom\s*'([.#][^']*)'|^import\s*'([.#][^']*)'|\bimport\('([.#][^']*)'\)/gm;

/** Types don't exist at run time, so importing them loads nothing. */
const takesTypesOnly = (names = '') =>
  /^type\s/.test(names) || (/^\{[^}]*\S[^}]*\}\s*$/.test(names) && !/[{,]\s*(?!type\s|\})\S/.test(names));

/** Returns the files that an import may load: phones take "List.native.ts" instead of "List.ts". */
function filesAt(address, known) {
  const endings = ['.ts', '.tsx', '.native.ts', '.native.tsx', '/index.ts', '/index.tsx'];
  return endings.map((ending) => path.normalize(address + ending)).filter((file) => known.has(file));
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

// Editors keep this module loaded while files change, so the imports are read again after this time.
const freshMs = 10_000;
let read = { at: -Infinity, imports: new Map() };

function readAgain(folders) {
  if (Date.now() - read.at > freshMs) read = { at: Date.now(), imports: readImports(folders) };
  return read.imports;
}

/** Returns a path from one of the `first` nodes to `end`, or null. `next` returns the nodes that follow one. */
function findCycle(end, first, next) {
  const cameFrom = new Map(first.map((step) => [step, end]));
  for (const at of cameFrom.keys()) {
    if (at === end) {
      const cycle = [];
      for (let step = cameFrom.get(at); step !== end; step = cameFrom.get(step)) cycle.unshift(step);
      return cycle;
    }
    for (const step of next(at)) if (!cameFrom.has(step)) cameFrom.set(step, at);
  }
  return null;
}

/** Returns the files through which an import leads back to the importing file, or null. */
export function importCycleOf(file, address, folders) {
  const imports = readAgain(folders);
  return findCycle(file, filesAt(address, imports), (at) => imports.get(at) ?? []);
}

const featureOf = (file) => {
  const [top, feature, ...rest] = path.relative(root, file).split(path.sep);
  return top === 'features' && rest.length ? feature : null;
};

/** Returns the features through which an import leads back to the importing feature, or null. */
export function featureCycleOf(file, address, folders) {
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
  const cycle = findCycle(from, [to], (at) => needs.get(at) ?? []);
  return cycle && [from, ...cycle];
}
