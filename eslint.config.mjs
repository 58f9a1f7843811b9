import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';
import own from './scripts/lintRules.mjs';

const kitComponents = {
  Text: 'Text',
  Image: 'Image',
  Pressable: 'Touchable',
  TouchableOpacity: 'Touchable',
  TouchableHighlight: 'Touchable',
  TouchableWithoutFeedback: 'Touchable',
  FlatList: 'List',
  Modal: 'Layer',
};

// Repeated in each block with `no-restricted-syntax`, because a later block replaces the whole rule.
const noWindowSize = {
  selector:
    'ImportSpecifier[imported.name=/^(Dimensions|useWindowDimensions)$/], ' +
    'MemberExpression[property.name="measureInWindow"]',
  message:
    'The browser window may be wider than the app. Use useScreenSize, screenSize or measureOnScreen from ' +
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
      'own/boundaries': 'error',
      'own/no-mutable-exports': 'error',
      'own/no-theme-at-module-scope': 'error',
      'own/no-cycle': 'error',
      'own/no-case-clash': 'error',
      curly: ['error', 'multi-line'],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-duplicate-imports': ['error', { allowSeparateTypeImports: true }],
      'no-var': 'error',
      'prefer-const': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      // Features declare the parameters of their routes in the namespace of React Navigation.
      '@typescript-eslint/no-namespace': ['error', { allowDeclarations: true }],
      // Metro bundles pictures, fonts and sounds that are loaded with `require`.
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
    rules: { 'own/no-device-time': 'error', 'own/no-navigation-after-await': 'error' },
  },
  {
    files: ['{features,shell,ui-kit}/**/*.{ts,tsx}'],
    rules: { 'no-restricted-syntax': ['error', noWindowSize] },
  },
  {
    // These tests open every screen with its real store, so they import from all folders.
    files: ['e2e/staleness/**'],
    rules: { 'own/boundaries': 'off' },
  },
  {
    files: ['{features,shell,ui-kit}/**/*.{ts,tsx}'],
    ignores: ['ui-kit/base/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            ...Object.entries(kitComponents).map(([name, component]) => ({
              name: 'react-native',
              importNames: [name],
              message: `Use ${component} from ui-kit/base, which handles theme, font size and accessibility.`,
            })),
            { name: 'react-native-svg', message: 'Use ui-kit/base/svg, which needs no library in browsers.' },
            { name: 'expo-image', message: 'Use Image from ui-kit/base, which needs no library in browsers.' },
            {
              name: 'react-redux',
              importNames: ['useDispatch'],
              message: 'Use sendRequest. The response to what useDispatch sends lands in no slice.',
            },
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
        noWindowSize,
        {
          selector: 'JSXOpeningElement[name.name="Icon"] JSXAttribute[name.name=/^(name|outline)$/] TemplateLiteral',
          message: 'Write the whole icon name as a literal: the bundler inlines the icons that it finds by name.',
        },
      ],
    },
  },
);
