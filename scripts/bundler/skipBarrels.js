const { existsSync, readFileSync, statSync } = require('node:fs');
const path = require('node:path');
const { parse } = require('@babel/parser');

const root = path.resolve(__dirname, '../..');
const endings = ['', '.ts', '.tsx', '.js', '/index.ts', '/index.tsx', '/index.js'];

// Packages of which the application uses a small part, with the file that says where each part lies.
const packages = {
  rxjs: 'dist/esm/index.js',
  '@react-navigation/core': 'lib/module/index.js',
  '@react-navigation/elements': 'lib/module/index.js',
  '@react-navigation/native': 'lib/module/index.js',
  '@react-navigation/routers': 'lib/module/index.js',
  // Its finished half asks for the whole toolkit at once; its sources name what they need.
  '@shopify/flash-list': 'src/index.ts',
};

const isFile = (file) => existsSync(file) && statSync(file).isFile();

/** The file that an import means; null for packages that are taken whole. */
function fileOf(source, from) {
  if (packages[source]) return path.join(root, 'node_modules', source, packages[source]);
  if (!/^(#\/|\.)/.test(source)) return null;
  const address = source.startsWith('#/') ? path.join(root, source.slice(2)) : path.resolve(path.dirname(from), source);
  return endings.map((ending) => address + ending).find(isFile) ?? null;
}

const nameOf = (node) => node.name ?? node.value;
const known = new Map();

/** What a module exports: made here, handed on under the same name, and the modules that it hands on whole. */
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

/** The file that makes what an index exports; null where the text alone does not tell. */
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
 * Imports from an index are resolved name by name, to the file that makes each. Otherwise whoever takes one thing from
 * the kit gets all of it, and so does every start of the browser. This half, for Babel, only says what is wanted, so
 * that a compiled file stays right when the index changes.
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

/** The other half, for Metro. */
function resolveRequest(context, request, platform) {
  const [source, name] = request.split(mark);
  if (!name) return context.resolveRequest(context, request, platform);
  const origin = originOf(fileOf(source, context.originModulePath), name);
  // Without its ending, so that the platform's own half is found.
  return context.resolveRequest(context, origin?.replace(/(\.web)?\.\w+$/, '') ?? source, platform);
}

module.exports = Object.assign(skipBarrels, { originOf, resolveRequest });
