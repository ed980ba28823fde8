/*
 * Opens two of the per diem screens by handing a route name and its params to the inherited
 * `open`; the param names must match those that `AppRoutes` declares for that route.
 */
import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { PerDiemRule, TripDay } from '#/contracts/records/perDiem';
import { NavigationBase } from '#/stores/navigation/NavigationBase';

export class PerDiemNavigation extends NavigationBase {
  pickLocation(index: number, locationPermission?: boolean, expense?: ExpenseRecord) {
    this.open('PerDiem_PickLocation', { index, locationPermission, expense });
  }

  selectDeductions(tripDays: TripDay[], deductionRules: PerDiemRule[], expense?: ExpenseRecord) {
    this.open('PerDiem_SelectDeductions', { tripDays, deductionRules, expense });
  }
}
