import { z } from 'zod';

/** What the payload of every event has in common. */
export const eventPayloadSchema = z.object({ version: z.number().optional() });
