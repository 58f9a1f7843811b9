const isToolkit = (source) => source.startsWith('react-native-web/dist/');

/**
 * Each piece of the browser's toolkit is the default export of a module of its own, and those run as soon as somebody
 * imports them. This takes them where they are used, so that what is never drawn never runs.
 */
module.exports = function runWhenUsed({ types: t }) {
  return {
    visitor: {
      Program: {
        exit(program) {
          program.scope.crawl();
          for (const statement of program.get('body')) {
            if (!statement.isImportDeclaration() || !isToolkit(statement.node.source.value)) continue;
            const [only, ...others] = statement.node.specifiers;
            if (others.length > 0 || !t.isImportDefaultSpecifier(only)) continue;
            const binding = program.scope.getBinding(only.local.name);
            const uses = binding?.referencePaths ?? [];
            // "export { View }" and the like.
            if (uses.length === 0 || uses.some((use) => !use.isIdentifier() || use.parentPath.isExportSpecifier())) continue;
            for (const use of uses) {
              const piece = t.callExpression(t.identifier('require'), [t.stringLiteral(statement.node.source.value)]);
              use.replaceWith(t.memberExpression(piece, t.identifier('default')));
            }
            statement.remove();
          }
        },
      },
    },
  };
};
