import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

import { layoutOrder } from './scripts/lint/layoutOrder.mjs';

export default tseslint.config(
  {
    ignores: [
      'node_modules',
      'dist',
      '.expo',
      '.cache',
      'android',
      'ios',
      '*.config.js',
      'jest.setup.js',
    ],
  },
  ...tseslint.configs.recommended,
  {
    files: ['**/*.{ts,tsx}'],
    plugins: { 'react-hooks': reactHooks, layout: { rules: { order: layoutOrder } } },
    rules: {
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      'layout/order': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-console': 'error',
      'no-restricted-imports': [
        'error',
        {
          name: 'react-native',
          importNames: ['Modal'],
          message: 'It takes the focus away in a browser: use what `ui/overlays` has.',
        },
        {
          name: 'react-native',
          importNames: ['KeyboardAvoidingView'],
          message: 'It forgets what stands above it: use the one of `platform/keyboard`.',
        },
        {
          name: 'react-native',
          importNames: ['Image'],
          message: 'Use `Picture`, which asks for a label and is sharp in the browser too.',
        },
      ],
      '@typescript-eslint/no-non-null-assertion': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      // Metro finds a picture by the `require` that names it.
      '@typescript-eslint/no-require-imports': ['error', { allow: ['\\.png$'] }],
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
    },
  },
  {
    files: ['src/platform/**', 'src/ui/components/Picture.tsx'],
    rules: { 'no-restricted-imports': 'off' },
  },
  {
    files: ['src/screens/**'],
    ignores: ['src/screens/confirmations/**'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'MethodDefinition[kind="constructor"] CallExpression[callee.name=/^(reaction|autorun|when|follow[A-Z]|setTimeout|setInterval)/]',
          message:
            'React may draw a screen that never opens: begin in `open()`, which answers how to stop.',
        },
      ],
    },
  },
  // Tests of stores start the whole app on a sandbox.
  { files: ['src/**/*.test.{ts,tsx}'], rules: { 'layout/order': 'off' } },
  { files: ['sandbox/**', 'scripts/**', 'e2e/**', 'bench/**'], rules: { 'no-console': 'off' } },
);
