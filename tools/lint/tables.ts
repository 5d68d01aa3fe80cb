// A lint rule that finds a column whose head or cells were forgotten.
import type { Rule } from 'eslint';

/** What the parser makes of a template's elements and blocks. */
interface TemplateNode {
  type?: string;
  name?: string;
  attributes?: { name: string; value: string }[];
  inputs?: { name: string }[];
  children?: TemplateNode[];
  branches?: TemplateNode[];
  groups?: TemplateNode[];
}

const inside = ({ children, branches, groups }: TemplateNode) => children ?? branches ?? groups ?? [];
const valueOf = ({ attributes }: TemplateNode, name: string) => attributes?.find((each) => each.name === name)?.value;
const hasInput = ({ inputs }: TemplateNode, name: string) => inputs?.some((input) => input.name === name);

/** Whether it is only for small screens, which show other columns. */
const isNarrow = (node: TemplateNode) => /\bvlm-narrow\b/.test(valueOf(node, 'class') ?? '');

/** The rows of a part of a table, in whatever blocks they stand. */
const rowsOf = (node: TemplateNode): TemplateNode[] =>
  node.name === 'tr' ? [node].filter((row) => !isNarrow(row)) : inside(node).flatMap(rowsOf);

/** The most columns that a row can fill; not a number where only its data can tell. */
function widthOf(node: TemplateNode): number {
  if (node.name === 'td' || node.name === 'th') {
    return isNarrow(node) ? 0 : hasInput(node, 'colspan') ? NaN : Number(valueOf(node, 'colspan') ?? 1);
  }
  const widths = inside(node).map(widthOf);
  if (node.branches || node.groups) return Math.max(...widths);
  const width = widths.reduce((sum, each) => sum + each, 0);
  if (node.type === 'ForLoopBlock' && width) return NaN;
  // Such a row begins with the cell that opens it.
  return width + (hasInput(node, 'vlmReportRow') ? 1 : 0);
}

const columns: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    'Element[name=table]'(table: TemplateNode) {
      const head = inside(table).find(({ name }) => name === 'thead');
      const width = head ? widthOf(head) : 0;
      for (const row of inside(table).flatMap((part) => (part === head ? [] : rowsOf(part)))) {
        const cells = widthOf(row);
        // A row without any is a component, which has them in a template of its own.
        if (!cells || !width || cells === width) continue;
        context.report({ node: row as never, message: `The head has ${width} columns, this row ${cells}.` });
      }
    },
  }),
};

export default { rules: { columns } };
