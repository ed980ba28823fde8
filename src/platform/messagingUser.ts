/** The user details that support staff see in a conversation. */
export interface MessagingUser {
  id: string;
  email: string;
  name: string;
}
