export interface LoggedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  authorization?: string;
  body?: unknown;
  /** 0 while the call is being answered. */
  status: number;
  at: string;
}
