export {
  ExpenseFilterNames,
  FilterDefinitionsMap,
  FilterParams,
  SegmentFilterParamsMap,
} from '#/contracts/filters/expenseFilters';
export { extractParamFromJson } from '#/contracts/filters/extractParamFromJson';
export {
  ApprovalStatusFilter,
  FilterParamTypes,
  FuturePeriodDays,
  PeriodType,
} from '#/contracts/filters/filterParams';
export type { FilterSegment } from '#/contracts/filters/filterSegment';
export {
  PurchaseOrderFilterDefinitionsMap,
  PurchaseOrderFilterNames,
  PurchaseOrderFilterParams,
  PurchaseOrderSegmentFilterParamsMap,
} from '#/contracts/filters/purchaseOrderFilters';
