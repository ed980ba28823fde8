export function ExpenseRequestDetails(_props: { userMessageId: string }) {
  return null;
}
