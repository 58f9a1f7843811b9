import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

const isSource = (name) => /\.tsx?$/.test(name) && !/\.d\.ts$/.test(name);

// What an import or export from another file names, and that file; or a file that is loaded when needed.
const statement = /^(?:import|export)\s+([^'";]*?)\bfrom\s*'(\.[^']*)'|^import\s*'(\.[^']*)'|\bimport\('(\.[^']*)'\)/gm;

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
    readdirSync(folder, { recursive: true }).filter(isSource).map((name) => path.join(folder, name)),
  );
  const imports = new Map(files.map((file) => [file, []]));
  for (const file of files) {
    for (const [, names, ...addresses] of readFileSync(file, 'utf8').matchAll(statement)) {
      if (takesTypesOnly(names)) continue;
      const address = addresses.find(Boolean);
      imports.get(file).push(...filesAt(path.resolve(path.dirname(file), address), imports));
    }
  }
  return imports;
}

// An editor keeps this module for hours while files change; a run over all files reads them once or twice.
const freshMs = 10_000;
let read = { at: -Infinity, imports: new Map() };

/** The files by which an import leads back to the file that it stands in, or null. */
export function ringOf(file, address, folders) {
  if (Date.now() - read.at > freshMs) read = { at: Date.now(), imports: readImports(folders) };
  const first = filesAt(path.resolve(path.dirname(file), address), read.imports);
  const cameFrom = new Map(first.map((next) => [next, file]));
  for (const at of cameFrom.keys()) {
    if (at === file) {
      const way = [];
      for (let step = cameFrom.get(at); step !== file; step = cameFrom.get(step)) way.unshift(step);
      return way;
    }
    for (const next of read.imports.get(at) ?? []) if (!cameFrom.has(next)) cameFrom.set(next, at);
  }
  return null;
}
