// A lint rule that finds a column whose head or cells were forgotten.
import type { Rule } from 'eslint';

/** What the parser makes of a template's elements and blocks. */
interface TemplateNode {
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

/** The rows of a part of a table, in whatever blocks they stand. */
const rowsOf = (node: TemplateNode): TemplateNode[] => (node.name === 'tr' ? [node] : inside(node).flatMap(rowsOf));

/** What large screens leave out, and what small ones do. */
const screens = ['vlm-narrow', 'vlm-wide'];

/** The most columns that a row can fill on a screen; not a number where only its data can tell. */
function widthOf(node: TemplateNode, hidden: string): number {
  if (valueOf(node, 'class')?.split(' ').includes(hidden)) return 0;
  if (node.name === 'td' || node.name === 'th') {
    const columns = hasInput(node, 'colspan') ? NaN : Number(valueOf(node, 'colspan') ?? 1);
    // Nothing shows of the columns that it spans beyond those of a small screen.
    return hidden === 'vlm-wide' && columns > 1 ? NaN : columns;
  }
  const widths = inside(node).map((each) => widthOf(each, hidden));
  if (node.branches || node.groups) return Math.max(0, ...widths);
  // Such a row begins with the cell that opens it.
  return widths.reduce((sum, each) => sum + each, hasInput(node, 'vlmReportRow') ? 1 : 0);
}

const columns: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    'Element[name=table]'(table: TemplateNode) {
      const head = inside(table).find(({ name }) => name === 'thead');
      if (!head) return;
      const body = inside(table).filter((part) => part !== head);
      for (const row of body.flatMap(rowsOf)) {
        for (const hidden of screens) {
          const [width, cells] = [widthOf(head, hidden), widthOf(row, hidden)];
          // A row without any is a component, which has them in a template of its own.
          if (!cells || !width || cells === width) continue;
          const message = `Without "${hidden}" the head has ${width} columns, this row ${cells}.`;
          context.report({ node: row as never, message });
          break;
        }
      }
    },
  }),
};

export default { rules: { columns } };
