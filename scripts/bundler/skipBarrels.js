const { existsSync, readFileSync, statSync } = require('node:fs');
const path = require('node:path');
const { parse } = require('@babel/parser');

const root = path.resolve(__dirname, '../..');
const endings = ['', '.ts', '.tsx', '.js', '/index.ts', '/index.tsx', '/index.js'];

// The index files of packages of which the app only uses a small part.
const packages = {
  rxjs: 'dist/esm/index.js',
  '@react-navigation/core': 'lib/module/index.js',
  '@react-navigation/elements': 'lib/module/index.js',
  '@react-navigation/native': 'lib/module/index.js',
  '@react-navigation/routers': 'lib/module/index.js',
  // The compiled version imports all of React Native, the source code only what it needs.
  '@shopify/flash-list': 'src/index.ts',
};

const isFile = (file) => existsSync(file) && statSync(file).isFile();

/** Returns the imported file, or null for packages that aren't in the list above. */
function fileOf(source, from) {
  if (packages[source]) return path.join(root, 'node_modules', source, packages[source]);
  if (!/^(#\/|\.)/.test(source)) return null;
  const address = source.startsWith('#/') ? path.join(root, source.slice(2)) : path.resolve(path.dirname(from), source);
  return endings.map((ending) => address + ending).find(isFile) ?? null;
}

const nameOf = (node) => node.name ?? node.value;
const known = new Map();

/** Returns the exports of a module: its own, those re-exported under the same name, and the modules of `export *`. */
function exportsOf(file) {
  const before = known.get(file);
  if (before) return before;
  const found = { own: new Set(), handedOn: new Map(), whole: [] };
  known.set(file, found);
  const plugins = /\.[cm]?ts$/.test(file) ? ['typescript'] : ['typescript', 'jsx'];
  const { program } = parse(readFileSync(file, 'utf8'), { sourceType: 'module', plugins });
  for (const { type, exportKind, source, declaration, specifiers = [] } of program.body) {
    if (exportKind === 'type') continue;
    if (type === 'ExportAllDeclaration') found.whole.push(source.value);
    if (type !== 'ExportNamedDeclaration') continue;
    for (const made of declaration?.declarations ?? (declaration ? [declaration] : [])) found.own.add(made.id.name);
    for (const { exported, local } of specifiers) {
      const name = nameOf(exported);
      if (source && local && nameOf(local) === name) found.handedOn.set(name, source.value);
      else found.own.add(name);
    }
  }
  return found;
}

/** Returns the file that defines an export of an index, or null if that can't be told from the source code. */
function originOf(index, name) {
  const { own, handedOn, whole } = exportsOf(index);
  if (own.has(name)) return index;
  const source = handedOn.get(name);
  if (source) {
    const next = fileOf(source, index);
    return next && (originOf(next, name) ?? next);
  }
  for (const each of whole) {
    const next = fileOf(each, index);
    const found = next && originOf(next, name);
    if (found) return found;
  }
  return null;
}

const mark = '?only=';

/**
 * Resolves each import from an index file to the file that defines it. Otherwise a module that needs one component
 * would load all of `ui-kit`, even at the start. This Babel plugin only marks the names, so that compiled files stay
 * valid when the index changes. `resolveRequest` does the rest.
 */
function skipBarrels({ types: t }) {
  return {
    visitor: {
      ImportDeclaration(statement, { filename }) {
        const { source, specifiers, importKind } = statement.node;
        const index = importKind !== 'type' && !source.value.includes(mark) && fileOf(source.value, filename);
        if (!index || !/[\\/]index\.\w+$/.test(index) || !specifiers.every((one) => t.isImportSpecifier(one))) return;
        const single = specifiers
          .filter((one) => one.importKind !== 'type')
          .map((one) => t.importDeclaration([one], t.stringLiteral(source.value + mark + nameOf(one.imported))));
        if (single.length > 0) statement.replaceWithMultiple(single);
      },
    },
  };
}

/** A resolver for Metro. */
function resolveRequest(context, request, platform) {
  const [source, name] = request.split(mark);
  if (!name) return context.resolveRequest(context, request, platform);
  const origin = originOf(fileOf(source, context.originModulePath), name);
  // Without the extension, so that Metro finds the platform's own version.
  return context.resolveRequest(context, origin?.replace(/(\.web)?\.\w+$/, '') ?? source, platform);
}

module.exports = Object.assign(skipBarrels, { originOf, resolveRequest });
