/*
 * Holds constants for export periods, progress reports, failed events and templates.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Shares its name, but no values, with the PeriodType of the filters, which has entries such as
 * 'current_month'.
 */
export const PeriodType = {
  Monthly: 'monthly',
  Daily: 'daily',
  Weekly: 'weekly',
} as const;
export type PeriodType = ValueOf<typeof PeriodType>;

export const PeriodProgressReportType = {
  NotifyAdmin: 'notifyAdmin',
  NotifyEmployee: 'notifyEmployee',
} as const;
export type PeriodProgressReportType = ValueOf<typeof PeriodProgressReportType>;

export const FailedEventStatus = {
  Open: 'open',
  Acknowledged: 'acknowledged',
  Resolved: 'resolved',
} as const;
export type FailedEventStatus = ValueOf<typeof FailedEventStatus>;

/**
 * The same string as the USRegistrationDataCredibility entry of FileType, though the two are
 * declared separately.
 */
export const TemplateId = {
  UsRegistrationDataCredibility: 'us_registration_data_credibility',
} as const;
export type TemplateId = ValueOf<typeof TemplateId>;

export const FileFormat = {
  Pdf: 'pdf',
} as const;
export type FileFormat = ValueOf<typeof FileFormat>;
