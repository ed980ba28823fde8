/** A node as the pickers list it. `level` is its depth below the screen's own level. */
export type Entry<Node> = Node & { level: number };

interface TreeNode<Node> {
  children?: readonly Node[];
}

export const isParent = ({ children }: TreeNode<unknown>) => Boolean(children?.length);

export const atTopLevel = <Node extends object>(nodes: readonly Node[]): Entry<Node>[] =>
  nodes.map((node) => ({ ...node, level: 0 }));

/** Returns the leaves that contain `text` (pass it in upper case), each after its ancestors. */
export function searchTree<Node extends TreeNode<Node>>(
  nodes: readonly Node[],
  text: string,
  getText: (node: Node) => string,
  level = 0,
): Entry<Node>[] {
  return nodes.flatMap((node) => {
    const below = searchTree(node.children ?? [], text, getText, level + 1);
    const isFound = isParent(node) ? below.length > 0 : getText(node).toUpperCase().includes(text);
    return isFound ? [{ ...node, level }, ...below] : [];
  });
}
