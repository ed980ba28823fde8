import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { PerDiemRule, TripDay } from '#/contracts/records/perDiem';
import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { returnTo } from '#/stores/navigation/returnTo';

export class PerDiemNavigation extends NavigationBase {
  pickLocation(index: number, locationPermission?: boolean, expense?: ExpenseRecord) {
    this.navigate(returnTo('PerDiem_PickLocation', { index, locationPermission, expense }));
  }

  selectDeductions(tripDays: TripDay[], deductionRules: PerDiemRule[], expense?: ExpenseRecord) {
    this.navigate(returnTo('PerDiem_SelectDeductions', { tripDays, deductionRules, expense }));
  }
}
