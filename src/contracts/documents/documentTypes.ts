/*
 * Picks the file types that count as generated documents and names the directions in which a
 * document can be rotated. The document values come from `FileType`, so the two can't drift apart.
 */
import { FileType } from '#/contracts/exports/commonFileType';
import type { ValueOf } from '#/contracts/ValueOf';

/** Documents that the platform generates. */
export const DocumentType = {
  PerDiemRates: FileType.PerDiemRates,
  MileageRouteMap: FileType.MileageRouteMap,
  TripSummaryReport: FileType.TripSummaryReport,
} as const;
export type DocumentType = ValueOf<typeof DocumentType>;

export const DocumentRotationDirection = {
  Clockwise: 'clockwise',
  CounterClockwise: 'counterclockwise',
} as const;
export type DocumentRotationDirection = ValueOf<typeof DocumentRotationDirection>;
