import assert from 'node:assert/strict';
import { test } from 'node:test';
import angular from 'angular-eslint';
import { Linter } from 'eslint';
import tables from './tables.ts';

test('a column needs a head and cells', () => {
  const errorsIn = (head: string, body: string) =>
    new Linter().verify(
      `<table><thead><tr>${head}</tr></thead><tbody>@for (a of b; track a) {${body}}</tbody></table>`,
      [{ files: ['**/*.html'], ...parsed, plugins: { velmora: tables }, rules: { 'velmora/columns': 'error' } }],
      'list.html',
    ).length;
  const parsed = { languageOptions: { parser: angular.templateParser } };
  const cases: [head: string, body: string, errors: number][] = [
    ['<th>A</th><th>B</th>', '<tr><td></td><td></td></tr>', 0],
    ['<th>A</th><th>B</th>', '<tr><td></td></tr>', 1],
    ['<th>A</th>', '<tr><td></td><td></td></tr>', 1],
    ['@if (x) {<td></td>}<th>A</th>', '<tr><td></td></tr>', 1],
    ['@if (x) {<th>A</th>} @else {<th>B</th>}', '<tr><td></td></tr>', 0],
    ['<th>A</th><th>B</th>', '<tr><td></td>@switch (a) {@case (1) {<td>1</td>} @default {<td>2</td>}}</tr>', 0],
    ['<th>A</th>', '@switch (a) {@case (1) {<tr><td></td><td></td></tr>}}', 1],
    ['<th>A</th><th class="vlm-wide">B</th>', '<tr><td></td><td></td></tr>', 1],
    ['<th>A</th><th>B</th>', '<tr><td class="vlm-narrow"></td><td colspan="2"></td></tr>', 0],
    ['<th>A</th><th>B</th>', '<tr><td [attr.colspan]="all"></td></tr><tr vlm-row [row]="a"></tr>', 0],
  ];
  for (const [head, body, errors] of cases) assert.equal(errorsIn(head, body), errors, `${head} over ${body}`);
});
