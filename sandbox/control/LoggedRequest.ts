export interface LoggedRequest {
  method: string;
  path: string;
  /** A name that occurs several times holds a list. */
  query: Record<string, string | string[]>;
  authorization?: string;
  body?: unknown;
  /** 0 while the call is being answered. */
  status: number;
  at: string;
}
