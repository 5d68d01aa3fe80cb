/*
 * Sets the lint rules for the whole repository, from general to particular. The first entry gives
 * every TypeScript file type-aware rules, and later ones add to them or switch them off by path,
 * so an exception such as the one for tests has to stand below the rule it lifts. The Angular
 * processor hands inline templates on as HTML files, which brings them under the template rules
 * too. The plugin name velmora stands for the import rules in TypeScript and for the table rules
 * in HTML; the two file patterns do not meet.
 */
import js from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';
import imports from './tools/lint/imports.ts';
import tables from './tools/lint/tables.ts';

/** Names of ids that have types of their own; MindBody counts its locations itself. */
const ownId = '/^(?!mindBody).*(contact|customer(Details)?|location|dashboard)Ids?$/i';

/**
 * The restricted syntax refuses a plain number as the type of an id whose name matches ownId, both
 * in an annotation, as in contactId: number, and as a type argument of a call, as in locationId =
 * input<number>(). The match ignores case, so customerDetailsIds is caught, while
 * mindBodyLocationId and a bare id are not. Specs are exempt. Strict equality is demanded except
 * against null, where == null also covers undefined.
 */
export default defineConfig(
  globalIgnores(['out/', '.angular/', 'node_modules/']),
  {
    files: ['**/*.ts'],
    extends: [js.configs.recommended, ...tseslint.configs.recommended],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    plugins: { velmora: imports },
    rules: {
      'velmora/layers': 'error',
      'velmora/no-cycle': 'error',
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', name: 'test', package: 'node:test' }] },
      ],
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-unnecessary-type-assertion': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'separate-type-imports' }],
      'no-empty': ['error', { allowEmptyCatch: false }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'max-lines': ['error', { max: 400, skipBlankLines: true, skipComments: true }],
    },
  },
  {
    files: ['client/**/*.ts', 'admin/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: ['vlm', 'admin'], style: 'kebab-case' },
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: ['vlm', 'cb', 'autosize', 'featureFlag'], style: 'camelCase' },
      ],
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-rename': 'off',
      'no-console': ['error', { allow: ['warn', 'error', 'log'] }],
    },
  },
  {
    files: ['client/**/*.ts', 'admin/**/*.ts'],
    ignores: ['**/*.spec.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...[
          `Identifier[name=${ownId}] > TSTypeAnnotation`,
          `[key.name=${ownId}] > TSTypeAnnotation`,
          `[key.name=${ownId}] > CallExpression > TSTypeParameterInstantiation`,
        ].map((place) => ({
          selector: `${place} TSNumberKeyword`,
          message: 'Say whose id it is: ContactId, CustomerId or LocationId.',
        })),
      ],
    },
  },
  {
    files: ['client/**/*.html', 'admin/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    plugins: { velmora: tables },
    rules: { '@angular-eslint/template/label-has-associated-control': 'off', 'velmora/columns': 'error' },
  },
  {
    files: ['service/**/*.ts'],
    rules: {
      // Node takes most of a second for the whole, at each start of the service and in each test.
      'no-restricted-imports': ['error', { name: 'date-fns', message: "Import 'date-fns/format' and the like." }],
    },
  },
  {
    files: ['**/*.spec.ts', '**/*.test.ts'],
    rules: { 'max-lines': 'off', '@typescript-eslint/no-non-null-assertion': 'off' },
  },
  {
    files: ['**/*.mjs'],
    extends: [js.configs.recommended],
    languageOptions: { globals: { console: 'readonly', process: 'readonly' } },
  },
);
