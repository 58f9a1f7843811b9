/** Of the kit's, what leads somewhere, closes what is open or says something at once, whoever is in front. */
const forPresses = ['navigate', 'navigateBack', 'returnTo', 'closeDialog', 'tell'];
const isOfKit = (source) => /(^|\/)ui-kit\/(navigation|dialog)($|\/)/.test(source);

/** How a quiz in play goes on from what it has sent. Everybody else waits for the end of `sendSilently`. */
const forPlay = ['onDone', 'onRefused', 'onUnknown', 'afterPress'];

const functions = ['FunctionDeclaration', 'FunctionExpression', 'ArrowFunctionExpression'];
const steps = /^(on(Success|Failure|Done|Refused|Unknown|Set|Choice|Shown))$/;

/**
 * After a pause somebody may be on another page, and nobody knows when a step follows: there the page leads and speaks,
 * which asks first. What a dialog's button does inside of them is a press again.
 */
export const pagesLead = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const imported = new Set();
    return {
      ImportSpecifier(node) {
        const isOne = forPresses.includes(node.imported.name) && isOfKit(node.parent.source.value);
        if (isOne) imported.add(node.local.name);
        if (forPlay.includes(node.imported.name) && !context.filename.includes('/quizzes/play/steps/')) {
          context.report({ node, message: 'Send it with "attempt", and go on from its end.' });
        }
      },
      CallExpression(node) {
        if (node.callee.type !== 'Identifier' || !imported.has(node.callee.name)) return;
        const around = context.sourceCode.getAncestors(node).findLast(({ type }) => functions.includes(type));
        const caller = around?.parent.type === 'CallExpression' ? around.parent.callee.name : undefined;
        if (!around?.async && !steps.test(caller)) return;
        const message = `By then somebody may be elsewhere: let the page do it ("page" of Asking or Run, or pageInFront() before the pause).`;
        context.report({ node, message });
      },
    };
  },
};
