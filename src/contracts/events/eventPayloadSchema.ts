import { z } from 'zod';

/** The base schema that every event payload shares. */
export const eventPayloadSchema = z.object({ version: z.number().optional() });
