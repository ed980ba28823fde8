import type { Attempt } from '#/services/http/sendOnce';

/** For tests that call a service itself: whatever it does twice is what they mean. */
export const attempt = {} as Attempt;
