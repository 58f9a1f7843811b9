import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';
import own from './scripts/lintRules.mjs';

const kitPieces = {
  Text: 'Text',
  Image: 'Image',
  Pressable: 'Touchable',
  TouchableOpacity: 'Touchable',
  TouchableHighlight: 'Touchable',
  TouchableWithoutFeedback: 'Touchable',
  FlatList: 'List',
  Modal: 'Layer',
};

// Repeated in every block with a rule of this name, since a later block replaces the rule as a whole.
const ownMeasures = {
  selector:
    'ImportSpecifier[imported.name=/^(Dimensions|useWindowDimensions)$/], ' +
    'MemberExpression[property.name="measureInWindow"]',
  message:
    'A browser window may be wider than the application. Take useScreenSize, screenSize or findOnScreen from ' +
    '#/platform/screen.',
};

export default tseslint.config(
  { ignores: ['node_modules', 'android', 'ios', 'build', 'dist', '.expo', 'public'] },
  { linterOptions: { reportUnusedDisableDirectives: 'error' } },
  {
    files: ['**/*.{ts,tsx}'],
    extends: [tseslint.configs.recommended],
    plugins: { 'react-hooks': reactHooks, own },
    rules: {
      'own/borders': 'error',
      'own/fixed-exports': 'error',
      'own/read-when-drawn': 'error',
      'own/no-rings': 'error',
      'own/one-spelling': 'error',
      curly: ['error', 'multi-line'],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-var': 'error',
      'prefer-const': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      // The form in which features add their routes to the navigation library's own table.
      '@typescript-eslint/no-namespace': ['error', { allowDeclarations: true }],
      // Pictures and sounds are taken with require, the form that the bundler knows on all targets.
      '@typescript-eslint/no-require-imports': [
        'error',
        { allow: ['\\.(png|jpe?g|gif|webp|svg|json|ttf|otf|mp3|wav)$'] },
      ],
    },
  },
  {
    files: ['{features,shell,ui-kit,data}/**/*.{ts,tsx}', 'bench/*.tsx'],
    rules: {
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      'own/tenants-in-config': 'error',
    },
  },
  {
    files: ['{features,shell}/**/*.{ts,tsx}'],
    ignores: ['**/*.test.ts'],
    rules: { 'own/servers-time': 'error', 'own/pages-lead': 'error' },
  },
  {
    files: ['{features,shell,ui-kit}/**/*.{ts,tsx}'],
    rules: { 'no-restricted-syntax': ['error', ownMeasures] },
  },
  {
    // It opens every page by itself, with what belongs to it.
    files: ['e2e/staleness/**'],
    rules: { 'own/borders': 'off' },
  },
  {
    files: ['{features,shell,ui-kit}/**/*.{ts,tsx}'],
    ignores: ['ui-kit/base/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            ...Object.entries(kitPieces).map(([name, piece]) => ({
              name: 'react-native',
              importNames: [name],
              message: `Use ${piece} from ui-kit/base: it knows theme, text size and accessibility.`,
            })),
            { name: 'react-native-svg', message: 'Use ui-kit/base/svg: browsers draw without this library.' },
            { name: 'expo-image', message: 'Use Image from ui-kit/base: browsers show pictures without this library.' },
          ],
        },
      ],
    },
  },
  {
    files: ['{features,shell,ui-kit}/**/*.tsx'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ownMeasures,
        {
          selector: 'JSXOpeningElement[name.name="Icon"] JSXAttribute[name.name=/^(name|outline)$/] TemplateLiteral',
          message: 'Write the name of the icon out: its drawing is put into the module that names it.',
        },
      ],
    },
  },
);
