/*
 * ESLint rules for what is special about this project: which folder may import which, import
 * cycles, values read too early, exports that change, file names that clash and the device's
 * clock. A rule's `create` returns visitors for syntax nodes, and these report a message that says
 * what to do instead. The two import rules share one set of visitors and turn an import into an
 * absolute path before they judge it. The cycle and file name rules also read the disk, so their
 * results depend on more than the linted file.
 */
import { readdirSync } from 'node:fs';
import path from 'node:path';
import { featureCycleOf, importCycleOf } from './importCycles.mjs';
import { noNavigationAfterAwait } from './noNavigationAfterAwait.mjs';
import { tenantsInConfig } from './tenantsInConfig.mjs';

const root = path.resolve(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '..');

// What each top folder may import. A folder that is missing here (scripts, bench) may import anything.
const mayImport = {
  config: ['config'],
  platform: ['platform', 'config'],
  data: ['data', 'platform', 'config'],
  'ui-kit': ['ui-kit', 'data', 'platform', 'config', 'assets'],
  shell: ['shell', 'ui-kit', 'data', 'platform', 'config', 'assets'],
  features: ['features', 'shell', 'ui-kit', 'data', 'platform', 'config', 'assets'],
  server: ['server', 'config'],
  e2e: ['e2e', 'server', 'config', 'scripts'],
};

/**
 * Adds to the table above, but only for `import type`: server/ may take a type from data/, but no
 * value.
 */
const mayImportTypes = { server: ['data'], e2e: ['data', 'platform'] };

const advice = {
  config: 'config/ only holds values. Pass in what it needs, or move this code up to data/.',
  platform: 'platform/ only wraps the device. Pass in what it needs, or move this code up to data/.',
  data: 'data/ has no components but the base class of screens. Move the shared part down, or pass it in as a function.',
  'ui-kit':
    'ui-kit/ must not depend on screens or features. Pass this in as a prop, or move the component to its feature.',
  shell:
    'shell/ must not import features. A feature registers its screens and overlays in its feature.ts, see shell/Feature.ts.',
  server: 'server/ may import values only from config/, and types (import type) from data/.',
  e2e: 'Browser tests use the app only through its UI and the local back end.',
};

const alias = '#/';

const topFolder = (file) => path.relative(root, file).split(path.sep)[0];

/** Returns the imported file without its extension, or null for a package. */
export function importedPath(file, source) {
  // From features/home/Home.ts, both '#/ui-kit' and '../../ui-kit' give the folder ui-kit below
  // the root, so the rules can treat them alike.
  if (source.startsWith(alias)) return path.join(root, source.slice(alias.length));
  return source.startsWith('.') ? path.resolve(path.dirname(file), source) : null;
}

/**
 * `export const a = 1` arrives here, too, but has no source, so `check` has to cope with that.
 * `import()` counts as loading values.
 */
const everyImport = (check) => ({
  ImportDeclaration: (node) => check(node, node.importKind === 'type'),
  ExportAllDeclaration: (node) => check(node, node.exportKind === 'type'),
  ExportNamedDeclaration: (node) => check(node, node.exportKind === 'type'),
  ImportExpression: (node) => check(node, false),
});

const boundaries = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = topFolder(context.filename);
    const allowed = mayImport[from];
    if (!allowed) {
      return {};
    }
    return everyImport((node, isType) => {
      const source = node.source?.value;
      const address = typeof source === 'string' && importedPath(context.filename, source);
      if (!address) {
        return;
      }
      const to = topFolder(address);
      // A relative path into another top folder is reported even if the import is allowed. If it
      // isn't allowed either, the import gets two reports, because nothing returns here.
      if (to !== from && !source.startsWith(alias)) {
        context.report({
          node,
          message: `Use the absolute path to import from another top-level folder: '#/${path.relative(root, address)}'.`,
        });
      }
      if (!allowed.includes(to) && !(isType && mayImportTypes[from]?.includes(to))) {
        const message = `${from}/ must not import ${to}/. ${advice[from] ?? 'Move the shared part down.'}`;
        context.report({ node, message });
      }
    });
  },
};

/**
 * Includes scripts and bench although they may import anything, since a cycle through a folder
 * that isn't read would stay hidden.
 */
const folders = [...Object.keys(mayImport), 'scripts', 'bench'].map((name) => path.join(root, name));

const noCycle = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    return everyImport((node, isTypeImport) => {
      const { source, specifiers = [] } = node;
      const isType = (one) => (one.importKind ?? one.exportKind) === 'type';
      // `import './setup'` has no specifiers but runs the file. Without the length check, `every`
      // would be true for it and the import would be skipped.
      const takesTypesOnly = isTypeImport || (specifiers.length > 0 && specifiers.every(isType));
      const address = typeof source?.value === 'string' && importedPath(context.filename, source.value);
      if (takesTypesOnly || !address) {
        return;
      }
      // Searches from the imported file back to this one. Only this import comes from the linted
      // code; the rest of the graph is read from disk.
      const cycle = importCycleOf(context.filename, address, folders);
      if (cycle) {
        const names = cycle.map((file) => path.relative(root, file)).join(', ');
        const message = `Import cycle through ${names}. Move the shared code into its own file.`;
        context.report({ node, message });
      }
      // Features can need each other without a cycle of files: one file of the first imports the
      // second, and an unrelated file of the second imports the first.
      const features = featureCycleOf(context.filename, address, folders);
      if (features) {
        const message = `These features import each other: ${features.join(', ')}. Move the shared code to the feature that doesn't need the other.`;
        context.report({ node, message });
      }
    });
  },
};

const noThemeAtModuleScope = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    function check(node, what) {
      // Climbs towards the top of the module. A function or an instance field on the way means
      // that the read happens later, which is fine. A static field is set as soon as the class is
      // defined, so the search goes on.
      for (let up = node.parent; up; up = up.parent) {
        const runsLater = /Function/.test(up.type) || (up.type === 'PropertyDefinition' && !up.static);
        if (runsLater) {
          return;
        }
      }
      const message =
        `${what} is read only once here, when the module loads, but tenant, theme and language can change at run time. ` +
        'Read it inside the component or function that uses it.';
      context.report({ node, message });
    }
    return {
      'MemberExpression[object.name=/^(themeConst|tenant|i18n)$/]': (node) => {
        // `i18n.use(…)` and the like set up the object instead of reading a value that can change.
        const isSetUp = node.parent.type === 'CallExpression' && ['use', 'init', 'on'].includes(node.property.name);
        if (!isSetUp) {
          check(node, node.object.name);
        }
      },
      'CallExpression[callee.name="t"]': (node) => check(node, 'The text'),
    };
  },
};

/** Production builds have no live bindings: importers only see the value that the export had when its module ran. */
const noMutableExports = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    'ExportNamedDeclaration[source=null]'(node) {
      const { sourceCode } = context;
      // `export { title }` declares nothing itself, so its names are looked up in the scope. A
      // name without a variable gives undefined, which is filtered out below.
      const variables = node.declaration
        ? sourceCode.getDeclaredVariables(node.declaration)
        : node.specifiers.map(({ local }) => sourceCode.getScope(node).set.get(local.name));
      // A function declares its parameters, too.
      const exported = variables.filter((one) => one && one.defs[0]?.type !== 'Parameter');
      // `init` marks the first value, as in `let title = ''`, which isn't a change. Any other
      // write counts, even in a function that runs later.
      const changing = exported.find(({ references }) => references.some((use) => use.isWrite() && !use.init));
      if (changing) {
        const message = `Importers never see "${changing.name}" change. Export a function that returns it, or an object that contains it.`;
        context.report({ node, message });
      }
    },
  }),
};

/**
 * "List.native.ts" and "List.ts" both become "List", so such a pair isn't a clash.
 */
const moduleName = (file) => path.basename(file).replace(/(\.native)?\.\w+$/, '');

/** On macOS and Windows file names are not case-sensitive, so "./Card" could resolve to "./card". */
const noCaseClash = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    Program(node) {
      const own = moduleName(context.filename);
      const twin = filesBeside(context.filename)
        .map(moduleName)
        .find((name) => name !== own && name.toLowerCase() === own.toLowerCase());
      if (twin) {
        context.report({
          node,
          message: `On macOS and Windows this file and "${twin}" have the same name. Rename one of them.`,
        });
      }
    },
  }),
};

/**
 * Calls with arguments don't match: `new Date(end)` converts a given time, while `new Date()` asks
 * the clock.
 */
const readsDeviceClock =
  'CallExpression[callee.object.name="Date"][callee.property.name="now"], ' +
  'NewExpression[callee.name="Date"][arguments.length=0], CallExpression[callee.name="dayjs"][arguments.length=0]';

const noDeviceTime = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    [readsDeviceClock]: (node) =>
      context.report({
        node,
        message:
          "The device's clock may be wrong. Use serverNow() from #/platform/serverClock to compare with times of the server.",
      }),
  }),
};

function filesBeside(file) {
  try {
    const entries = readdirSync(path.dirname(file), { withFileTypes: true });
    return entries.filter((entry) => entry.isFile()).map((entry) => entry.name);
  } catch {
    // The folder may not exist, for example if code is linted under an invented path. Then there
    // are no names to clash with.
    return [];
  }
}

export default {
  rules: {
    boundaries,
    'no-mutable-exports': noMutableExports,
    'no-case-clash': noCaseClash,
    'no-cycle': noCycle,
    'no-navigation-after-await': noNavigationAfterAwait,
    'no-theme-at-module-scope': noThemeAtModuleScope,
    'no-device-time': noDeviceTime,
    'tenants-in-config': tenantsInConfig,
  },
};
