import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

import { look } from './tools/style-rules.ts';

/** It would go on showing what the state was when it was first asked. */
const staleView = {
  selector: 'CallExpression[callee.name="computed"] Identifier[name="AppState"]',
  message: 'Only `viewOf` notices that the state has changed.',
};

/** What the files of a folder import from beyond it. Where two fit a file, the later one holds. */
const layers = [
  ['platform', 'core/failure|core/start-once|core/text|records'],
  ['records', 'core/text'],
  ['core', 'platform|records'],
  ['places', 'core|records'],
  ['products', 'core|platform|records|schemes/engine'],
  ['schemes', 'core|downloads|records'],
  ['schemes/engine', 'core/text|records'],
  ['sales', 'core|platform|products|records|schemes/engine'],
  ['payments', 'core|places|records'],
  ['downloads', 'core|payments|records'],
  ['check-in', 'core|places|platform|records'],
  ['printing', 'core|payments|platform|records|sales'],
].flatMap(([folder, allowed]) => {
  const toApp = '../'.repeat(folder.split('/').length - 1);
  const message = `Outside its folder this file imports only ${allowed.replaceAll('|', ', ')}.`;
  return ['*', '*/*'].map((files) => {
    const out = files.replaceAll('*', '..');
    // Every test may have the phone of `testing.ts`.
    const pattern = `^${out}/(?!${toApp}(${allowed}|testing)(/|$))`;
    const selector = `[source.value=/${pattern.replaceAll('.', '\\.').replaceAll('/', '\\u002F')}/]`;
    return {
      files: [`src/app/${folder}/${files}.ts`],
      rules: { 'no-restricted-syntax': ['error', staleView, { selector, message }] },
    };
  });
});

export default defineConfig(
  { ignores: ['dist/', 'android/', '.angular/', 'coverage/', 'test-results/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    // One program for all files: several would read the same types again.
    languageOptions: { parserOptions: { project: 'tsconfig.lint.json' } },
    rules: {
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': 'error',
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_' },
      ],
      '@typescript-eslint/consistent-indexed-object-style': 'off',
      // A stand-in for a phone service may have nothing to do.
      '@typescript-eslint/no-empty-function': 'off',
      // Failures are small plain records.
      '@typescript-eslint/only-throw-error': 'off',
      'no-restricted-properties': [
        'error',
        { property: 'innerHTML', message: 'Outside text is never markup.' },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { look },
    rules: {
      'look/theme': 'error',
      'no-restricted-syntax': ['error', staleView],
      // Screens keep the selectors by which they are found from outside.
      '@angular-eslint/component-selector': 'off',
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      // A tile writes its caption itself.
      '@angular-eslint/template/elements-content': ['error', { allowList: ['caption'] }],
    },
  },
  {
    files: ['src/**/*.css'],
    // A printed document has the sizes of its paper.
    ignores: ['src/theme.css', 'src/app/printing/document.css'],
    plugins: { look },
    processor: 'look/files',
  },
  ...layers,
);
