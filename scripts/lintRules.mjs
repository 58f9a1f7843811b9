import path from 'node:path';
import { ringOf } from './importRings.mjs';

const root = path.resolve(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '..');

// What each top folder may import. A folder that is missing here (scripts, bench) may import anything.
const mayImport = {
  config: ['config'],
  platform: ['platform', 'config'],
  data: ['data', 'platform', 'config'],
  'ui-kit': ['ui-kit', 'data', 'platform', 'config', 'assets'],
  app: ['app', 'ui-kit', 'data', 'platform', 'config', 'assets'],
  server: ['server', 'config'],
  e2e: ['e2e', 'server', 'config', 'scripts'],
};

const mayImportTypes = { server: ['data'], e2e: ['data', 'platform'] };

const advice = {
  config: 'config/ only holds values; pass in what it needs, or move this code up to data/.',
  platform: 'platform/ only knows the device; pass in what it needs, or move this code up to data/.',
  data: 'data/ never knows a component. Move the shared part down to data/, or pass it in as a function.',
  'ui-kit': 'ui-kit/ never knows a screen. Pass it in as a prop or a function, or move this component to app/.',
  server: 'server/ shares values with the application only through config/; from data/ it takes types (import type).',
  e2e: 'Browser tests use the application as a person does: through the page and the local back end.',
};

function topFolder(file) {
  return path.relative(root, file).split(path.sep)[0];
}

const borders = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = topFolder(context.filename);
    const allowed = mayImport[from];
    if (!allowed) {
      return {};
    }
    function check(node, source, isType) {
      if (typeof source?.value !== 'string' || !source.value.startsWith('.')) {
        return;
      }
      const to = topFolder(path.resolve(path.dirname(context.filename), source.value));
      if (allowed.includes(to) || (isType && mayImportTypes[from]?.includes(to))) {
        return;
      }
      const message = `${from}/ does not import ${to}/. ${advice[from] ?? 'Move the shared part down.'}`;
      context.report({ node, message });
    }
    return {
      ImportDeclaration: (node) => check(node, node.source, node.importKind === 'type'),
      ExportAllDeclaration: (node) => check(node, node.source, node.exportKind === 'type'),
      ExportNamedDeclaration: (node) => check(node, node.source, node.exportKind === 'type'),
      ImportExpression: (node) => check(node, node.source, false),
    };
  },
};

const folders = [...Object.keys(mayImport), 'scripts', 'bench'].map((name) => path.join(root, name));

const noRings = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    function check(node) {
      const { source, specifiers = [] } = node;
      const isType = (one) => (one.importKind ?? one.exportKind) === 'type';
      const takesTypesOnly = isType(node) || (specifiers.length > 0 && specifiers.every(isType));
      if (takesTypesOnly || typeof source?.value !== 'string' || !source.value.startsWith('.')) {
        return;
      }
      const way = ringOf(context.filename, source.value, folders);
      if (way) {
        const names = way.map((file) => path.relative(root, file)).join(', ');
        const message = `This import leads back here by ${names}. Move what both need into a file of its own.`;
        context.report({ node, message });
      }
    }
    return {
      ImportDeclaration: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
      ImportExpression: check,
    };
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
        `${what} is read once here, when the module loads, but theme and language change while the application ` +
        'runs. Read it inside the component or function that uses it.';
      context.report({ node, message });
    }
    return {
      'MemberExpression[object.name=/^(themeConst|i18n)$/]': (node) => {
        const isSetUp = node.parent.type === 'CallExpression' && ['use', 'init', 'on'].includes(node.property.name);
        if (!isSetUp) {
          check(node, node.object.name);
        }
      },
      'CallExpression[callee.name="t"]': (node) => check(node, 'The text'),
    };
  },
};

export default { rules: { borders, 'no-rings': noRings, 'read-when-drawn': readWhenDrawn } };
