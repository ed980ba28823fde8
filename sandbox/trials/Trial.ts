import type { TestApp } from '../startApp';
import type { Scenario } from '../state/records';
import type { Endpoint } from '#/services/endpoint';

/** One call that changes something, and the press that sends it. */
export interface Trial {
  endpoint: Pick<Endpoint, 'method' | 'path'>;
  /** Tells two trials of one endpoint apart. */
  what?: string;
  as: string;
  scenario?: Scenario;
  /** Opens what the user would have open. Gives the press, which tells whether the user is told that it worked. */
  open: (app: TestApp) => Promise<() => Promise<boolean>>;
  /** How often the platform has done it. */
  timesDone: (app: TestApp) => number;
  /** A lost answer leaves no trace by which it could be recognised: the user is told so. */
  isUntraceable?: boolean;
}

/** For a press that rejects when it fails. */
export const worked = (sent: Promise<unknown>): Promise<boolean> =>
  sent.then(
    () => true,
    () => false,
  );
