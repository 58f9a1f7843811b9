import { readdirSync } from 'node:fs';
import path from 'node:path';
import { featureRingOf, ringOf } from './importRings.mjs';
import { pagesLead } from './pagesLead.mjs';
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

const mayImportTypes = { server: ['data'], e2e: ['data', 'platform'] };

const advice = {
  config: 'config/ only holds values; pass in what it needs, or move this code up to data/.',
  platform: 'platform/ only knows the device; pass in what it needs, or move this code up to data/.',
  data: 'data/ never knows a component. Move the shared part down to data/, or pass it in as a function.',
  'ui-kit':
    'ui-kit/ knows no page and no feature. Pass it in as a prop or a function, or move this piece to its feature.',
  shell:
    'shell/ names no feature. What a feature puts into it stands in the table of its feature.ts, see shell/Feature.ts.',
  server: 'server/ shares values with the application only through config/; from data/ it takes types (import type).',
  e2e: 'Browser tests use the application as a person does: through the page and the local back end.',
};

const alias = '#/';

const topFolder = (file) => path.relative(root, file).split(path.sep)[0];

/** The file that an import means, without its ending; null for a package. */
export function addressOf(file, source) {
  if (source.startsWith(alias)) return path.join(root, source.slice(alias.length));
  return source.startsWith('.') ? path.resolve(path.dirname(file), source) : null;
}

const everyImport = (check) => ({
  ImportDeclaration: (node) => check(node, node.importKind === 'type'),
  ExportAllDeclaration: (node) => check(node, node.exportKind === 'type'),
  ExportNamedDeclaration: (node) => check(node, node.exportKind === 'type'),
  ImportExpression: (node) => check(node, false),
});

const borders = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = topFolder(context.filename);
    const allowed = mayImport[from];
    if (!allowed) {
      return {};
    }
    return everyImport((node, isType) => {
      const source = node.source?.value;
      const address = typeof source === 'string' && addressOf(context.filename, source);
      if (!address) {
        return;
      }
      const to = topFolder(address);
      if (to !== from && !source.startsWith(alias)) {
        context.report({
          node,
          message: `Import from another top folder by its whole path: '#/${path.relative(root, address)}'.`,
        });
      }
      if (!allowed.includes(to) && !(isType && mayImportTypes[from]?.includes(to))) {
        const message = `${from}/ does not import ${to}/. ${advice[from] ?? 'Move the shared part down.'}`;
        context.report({ node, message });
      }
    });
  },
};

const folders = [...Object.keys(mayImport), 'scripts', 'bench'].map((name) => path.join(root, name));

const noRings = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    return everyImport((node, isTypeImport) => {
      const { source, specifiers = [] } = node;
      const isType = (one) => (one.importKind ?? one.exportKind) === 'type';
      const takesTypesOnly = isTypeImport || (specifiers.length > 0 && specifiers.every(isType));
      const address = typeof source?.value === 'string' && addressOf(context.filename, source.value);
      if (takesTypesOnly || !address) {
        return;
      }
      const way = ringOf(context.filename, address, folders);
      if (way) {
        const names = way.map((file) => path.relative(root, file)).join(', ');
        const message = `This import leads back here by ${names}. Move what both need into a file of its own.`;
        context.report({ node, message });
      }
      const features = featureRingOf(context.filename, address, folders);
      if (features) {
        const message = `These features need each other: ${features.join(', ')}. Move what both need to the one that can do without the other.`;
        context.report({ node, message });
      }
    });
  },
};

const readWhenDrawn = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    function check(node, what) {
      for (let up = node.parent; up; up = up.parent) {
        const runsLater = /Function/.test(up.type) || (up.type === 'PropertyDefinition' && !up.static);
        if (runsLater) {
          return;
        }
      }
      const message =
        `${what} is read once here, when the module loads, but tenant, theme and language change while the ` +
        'application runs. Read it inside the component or function that uses it.';
      context.report({ node, message });
    }
    return {
      'MemberExpression[object.name=/^(themeConst|tenant|i18n)$/]': (node) => {
        const isSetUp = node.parent.type === 'CallExpression' && ['use', 'init', 'on'].includes(node.property.name);
        if (!isSetUp) {
          check(node, node.object.name);
        }
      },
      'CallExpression[callee.name="t"]': (node) => check(node, 'The text'),
    };
  },
};

/** In finished builds an import is the value that the export had once its module had run. */
const fixedExports = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    'ExportNamedDeclaration[source=null]'(node) {
      const { sourceCode } = context;
      const variables = node.declaration
        ? sourceCode.getDeclaredVariables(node.declaration)
        : node.specifiers.map(({ local }) => sourceCode.getScope(node).set.get(local.name));
      // A function declares its parameters, too.
      const exported = variables.filter((one) => one && one.defs[0]?.type !== 'Parameter');
      const changing = exported.find(({ references }) => references.some((use) => use.isWrite() && !use.init));
      if (changing) {
        const message = `Who imports "${changing.name}" would never see it change. Export an object that holds it, or a function.`;
        context.report({ node, message });
      }
    },
  }),
};

const moduleName = (file) => path.basename(file).replace(/(\.native)?\.\w+$/, '');

/** Macs and Windows take "./Card" for "./card": an import there may find the neighbour. */
const oneSpelling = {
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
          message: `Macs and Windows take "${twin}" beside it for this file. Give one of them another name.`,
        });
      }
    },
  }),
};

const asksDevice =
  'CallExpression[callee.object.name="Date"][callee.property.name="now"], ' +
  'NewExpression[callee.name="Date"][arguments.length=0], CallExpression[callee.name="dayjs"][arguments.length=0]';

const serversTime = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    [asksDevice]: (node) =>
      context.report({
        node,
        message:
          "The device's clock may be wrong. What counts from or to a time of the server asks serverNow() from #/platform/serverClock.",
      }),
  }),
};

function filesBeside(file) {
  try {
    const entries = readdirSync(path.dirname(file), { withFileTypes: true });
    return entries.filter((entry) => entry.isFile()).map((entry) => entry.name);
  } catch {
    return [];
  }
}

export default {
  rules: {
    borders,
    'fixed-exports': fixedExports,
    'one-spelling': oneSpelling,
    'no-rings': noRings,
    'pages-lead': pagesLead,
    'read-when-drawn': readWhenDrawn,
    'servers-time': serversTime,
    'tenants-in-config': tenantsInConfig,
  },
};
