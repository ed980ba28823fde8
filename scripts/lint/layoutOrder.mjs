import path from 'node:path';

/** Each folder of src/ may import only from itself and the folders before it; types may come from anywhere. */
const LAYOUT = [
  'config',
  'contracts',
  'common',
  'platform',
  'i18n',
  'services',
  'access',
  'stores',
  'ui',
  'screens',
  'app',
];
const src = path.resolve(import.meta.dirname, '../../src');

function layerOf(file) {
  const relative = path.relative(src, file);
  if (relative.startsWith('..')) return -1;
  return LAYOUT.indexOf(relative.split(path.sep)[0].replace(/\.\w+$/, ''));
}

function resolve(from, source) {
  if (source.startsWith('#/')) return path.join(src, source.slice(2));
  if (source.startsWith('.')) return path.resolve(path.dirname(from), source);
  return undefined;
}

export const layoutOrder = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      upward: "'{{from}}' comes before '{{to}}' in the layout, so it can't import from it.",
      outside: 'The app never imports from outside src/.',
    },
  },
  create(context) {
    const from = layerOf(context.filename);
    if (from < 0) return {};
    const check = (node, source) => {
      const target = typeof source === 'string' ? resolve(context.filename, source) : undefined;
      if (!target) return;
      const to = layerOf(target);
      if (to > from) {
        context.report({
          node,
          messageId: 'upward',
          data: { from: LAYOUT[from], to: LAYOUT[to] },
        });
      } else if (to < 0 && !/\.(png|jpe?g|svg|ttf|json)$/.test(target)) {
        context.report({ node, messageId: 'outside' });
      }
    };
    const typesOnly = (node) =>
      node.importKind === 'type' ||
      (node.specifiers.length > 0 && node.specifiers.every((it) => it.importKind === 'type'));
    return {
      ImportDeclaration: (node) => typesOnly(node) || check(node, node.source.value),
      ExportNamedDeclaration: (node) =>
        node.exportKind === 'type' || (node.source && check(node, node.source.value)),
      ExportAllDeclaration: (node) => node.exportKind === 'type' || check(node, node.source.value),
      ImportExpression: (node) => check(node, node.source.value),
    };
  },
};
