import { runInNewContext } from 'node:vm';
import { parseAst } from 'vite';

type AstNode = { type: string; [key: string]: unknown };

/** Names that each JavaScript engine has, such as `Map`. */
const KNOWN = new Set(runInNewContext('Object.getOwnPropertyNames(globalThis)'));

const isNode = (value: unknown): value is AstNode =>
  typeof value === 'object' && value !== null && typeof (value as AstNode).type === 'string';

/** Globals of a browser to which a script refers: names that it uses, but never declares. */
export function usedGlobals(code: string): Set<string> {
  const used = new Set<string>();
  const declared = new Set(['arguments', 'exports', 'module', 'require']);
  const visit = (node: AstNode, isDeclared: boolean): void => {
    if (node.type === 'Identifier') (isDeclared ? declared : used).add(node.name as string);
    for (const [key, value] of Object.entries(node)) {
      const isMember = (key === 'property' || key === 'key') && !node.computed;
      if (isMember || key === 'label') continue;
      const declares = declaresNames(node, key, isDeclared);
      for (const child of Array.isArray(value) ? value : [value]) if (isNode(child)) visit(child, declares);
    }
  };
  visit(parseAst(code) as unknown as AstNode, false);
  return new Set([...used].filter((name) => !declared.has(name) && !KNOWN.has(name)));
}

/** Whether identifiers in this part of the node are new names. Default values of patterns aren't. */
function declaresNames(node: AstNode, key: string, isDeclared: boolean): boolean {
  if (key === 'params' || key === 'param') return true;
  if (key === 'id') return node.type !== 'ImportDeclaration';
  if (node.type === 'AssignmentPattern') return key === 'left' && isDeclared;
  return isDeclared && /Pattern|Property|RestElement/.test(node.type);
}
