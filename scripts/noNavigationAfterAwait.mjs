import path from 'node:path';

/** Functions of the UI kit that act on the focused screen, whichever that is. */
const actOnFocusedScreen = ['navigate', 'navigateBack', 'popTo', 'closeDialog', 'showAlert'];
const isUiKit = (source) => /(^|\/)ui-kit\/(navigation|dialog)($|\/)/.test(source);

/** Only a running quiz handles the results of its mutations in epics. All other code awaits `sendSilently`. */
const onlyForQuizzes = ['onDone', 'onRefused', 'onUnknownOutcome', 'afterPress'];
const quizEpics = path.join('quizzes', 'play', 'epics', path.sep);

const functions = ['FunctionDeclaration', 'FunctionExpression', 'ArrowFunctionExpression'];
const epics = /^(on(Success|Failure|Done|Refused|UnknownOutcome|Set|AnySet|ViewedParty))$/;

/**
 * After an `await`, and in an epic, the user may already be on another screen. The screen handle checks that before it
 * navigates or shows an alert. The callback of a dialog button is a press again, so it may call these functions.
 */
export const noNavigationAfterAwait = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const imported = new Set();
    return {
      ImportSpecifier(node) {
        const isChecked = actOnFocusedScreen.includes(node.imported.name) && isUiKit(node.parent.source.value);
        if (isChecked) imported.add(node.local.name);
        if (onlyForQuizzes.includes(node.imported.name) && !context.filename.includes(quizEpics)) {
          context.report({ node, message: 'Await `sendSilently` and handle its result instead.' });
        }
      },
      CallExpression(node) {
        if (node.callee.type !== 'Identifier' || !imported.has(node.callee.name)) return;
        const enclosing = context.sourceCode.getAncestors(node).findLast(({ type }) => functions.includes(type));
        const caller = enclosing?.parent.type === 'CallExpression' ? enclosing.parent.callee.name : undefined;
        if (!enclosing?.async && !epics.test(caller)) return;
        const message =
          'The user may be on another screen by now. Call this on the screen handle: `screen` of SliceApi or EpicApi, ' +
          'or `focusedScreen()` taken before the first `await`.';
        context.report({ node, message });
      },
    };
  },
};
