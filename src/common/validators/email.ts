const ATOM = /^[^<>()[\]\\.,;:\s@"]+$/;
const QUOTED_LOCAL_PART = /^".+"$/;
const DOMAIN_LABEL = /^[a-z\d-]+$/i;
const TOP_LEVEL_LABEL = /^[a-z]{2,}$/i;
const ADDRESS_LITERAL = /^\[\d{1,3}(\.\d{1,3}){3}\]$/;

export function validateEmail(text: string): boolean {
  // Split at the last "@", because a quoted local part may contain one but a domain may not.
  const at = text.lastIndexOf('@');
  return at >= 0 && isLocalPart(text.slice(0, at)) && isDomain(text.slice(at + 1));
}

function isLocalPart(text: string): boolean {
  return QUOTED_LOCAL_PART.test(text) || text.split('.').every((atom) => ATOM.test(atom));
}

function isDomain(text: string): boolean {
  if (ADDRESS_LITERAL.test(text)) return true;
  const labels = text.split('.');
  const topLevel = labels.pop() ?? '';
  return (
    labels.length > 0 &&
    labels.every((label) => DOMAIN_LABEL.test(label)) &&
    TOP_LEVEL_LABEL.test(topLevel)
  );
}
