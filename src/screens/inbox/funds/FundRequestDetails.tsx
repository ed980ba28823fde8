export function FundRequestDetails(_props: { userMessageId: string }) {
  return null;
}
