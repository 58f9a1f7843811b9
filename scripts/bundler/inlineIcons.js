const { readFileSync } = require('node:fs');
const path = require('node:path');

const root = path.resolve(__dirname, '../..');
const icons = path.join(root, 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons');
const ownFolders = ['features', 'shell', 'ui-kit'].map((name) => path.join(root, name) + path.sep);
const drawings = path.join(root, 'ui-kit/base/iconDrawings');

function iconSet(typeface, names) {
  const codes = JSON.parse(readFileSync(path.join(icons, 'glyphmaps', `${names}.json`), 'utf8'));
  let font;
  return {
    has: (name) => Object.hasOwn(codes, name),
    /** Width and outline, in a square of 512 that the typeface's line begins 448 above. */
    draw(name) {
      font ??= require('opentype.js').parse(
        new Uint8Array(readFileSync(path.join(icons, 'Fonts', `${typeface}.ttf`))).buffer,
      );
      const glyph = font.charToGlyph(String.fromCodePoint(codes[name]));
      return [glyph.advanceWidth, glyph.getPath(0, 448, font.unitsPerEm).toPathData(0)];
    },
  };
}

const sets = {
  outline: iconSet('MaterialCommunityIcons', 'MaterialCommunityIcons'),
  solid: iconSet('FontAwesome5_Solid', 'FontAwesome5Free'),
};

/**
 * Puts the drawing of each icon that a module names into that module. So icons come with the page that shows them, where
 * a typeface of a megabyte would come last. A word that is no icon but reads like one costs a few letters.
 */
module.exports = function inlineIcons({ types: t }) {
  return {
    visitor: {
      Program(program, { filename }) {
        if (!ownFolders.some((folder) => filename.startsWith(folder)) || /\.test\.\w+$/.test(filename)) return;
        const words = new Set();
        let hasIcons = false;
        program.traverse({
          StringLiteral({ node, parent }) {
            if (!t.isImportDeclaration(parent) && !t.isTSLiteralType(parent)) words.add(node.value);
          },
          Identifier({ node }) {
            hasIcons ||= /Icon/.test(node.name);
          },
          // Also a component's "icon", which it hands on.
          JSXIdentifier({ node }) {
            hasIcons ||= /icon/i.test(node.name);
          },
        });
        if (!hasIcons) return;
        const named = Object.entries(sets).map(([set, { has, draw }]) => [
          set,
          Object.fromEntries([...words].filter(has).map((name) => [name, draw(name)])),
        ]);
        if (named.every(([, its]) => Object.keys(its).length === 0)) return;
        // Compiled files are kept for other checkouts, too, so no path of this one may stand in them.
        const address = path.relative(path.dirname(filename), drawings).replaceAll(path.sep, '/');
        const know = program.scope.generateUidIdentifier('knowIcons');
        program.unshiftContainer('body', [
          t.importDeclaration(
            [t.importSpecifier(know, t.identifier('knowIcons'))],
            t.stringLiteral(address.startsWith('.') ? address : `./${address}`),
          ),
          t.expressionStatement(t.callExpression(know, [t.valueToNode(Object.fromEntries(named))])),
        ]);
      },
    },
  };
};
