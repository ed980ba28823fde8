export function CardRequestDetails(_props: { userMessageId: string }) {
  return null;
}
