/*
 * Describes exports by data format, target and type, and passes FrequencyType on so that importers
 * find it here too.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export { FrequencyType } from '#/contracts/general/frequencies';

/**
 * Values are camel case whatever the key: CustomCSV is 'customCsv'.
 */
export const DataFormat = {
  CSV: 'csv',
  CSVWithFiles: 'csvWithFiles',
  Excel: 'excel',
  DatevXml: 'datevXml',
  Pdf: 'pdf',
  SAP: 'sap',
  NetSuite: 'netSuite',
  CustomCSV: 'customCsv',
  MT940: 'mt940',
  CarbonEmissions: 'carbonEmissions',
} as const;
export type DataFormat = ValueOf<typeof DataFormat>;

export const ExportTargetType = {
  Email: 'email',
  EmailLink: 'emailLink',
  Download: 'download',
} as const;
export type ExportTargetType = ValueOf<typeof ExportTargetType>;

/**
 * Capitalised, unlike the other values here.
 */
export const ExportType = {
  Export: 'Export',
  Report: 'Report',
} as const;
export type ExportType = ValueOf<typeof ExportType>;
