import type { DistanceUnit } from '#/contracts/mileage/Mileage';
import { NavigationBase } from '#/stores/navigation/NavigationBase';
import type { RouteLeg } from '#/stores/navigation/routes';

export class MileageNavigation extends NavigationBase {
  pickLocation(index: number, locationPermission?: boolean) {
    this.open('Mileage_PickLocation', { index, locationPermission });
  }

  pickOnMap(index: number, locationPermission?: boolean) {
    this.open('Mileage_PickOnMap', { index, locationPermission });
  }

  editDistance(data: RouteLeg[], distanceUnit: DistanceUnit) {
    this.open('Mileage_EditDistance', { data, distanceUnit });
  }

  selectRate(rateTypes: string[], selectedRate?: string) {
    this.open('Mileage_SelectRate', { rateTypes, selectedRate });
  }
}
