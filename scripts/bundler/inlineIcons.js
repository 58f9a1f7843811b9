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
    /** Returns the width and the SVG path of an icon, in a square of 512 with the baseline at 448. */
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
 * Puts the SVG path of each icon into the module that names it, so that icons load together with their screen instead
 * of with an icon font of a megabyte. Other strings that match the name of an icon only cost a few bytes.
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
          // Also matches an `icon` prop.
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
        // The path is relative, because other checkouts of the project use the same cache.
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
