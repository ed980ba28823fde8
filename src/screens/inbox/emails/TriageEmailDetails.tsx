export function TriageEmailDetails(_props: { userMessageId: string }) {
  return null;
}
