/** Whom the company's support sees in a conversation. */
export interface MessagingUser {
  id: string;
  email: string;
  name: string;
}
