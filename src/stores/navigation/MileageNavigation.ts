import type { DistanceUnit } from '#/contracts/mileage/Mileage';
import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { returnTo } from '#/stores/navigation/returnTo';
import type { RouteLeg } from '#/stores/navigation/routes';

export class MileageNavigation extends NavigationBase {
  pickLocation(index: number, locationPermission?: boolean) {
    this.navigate(returnTo('Mileage_PickLocation', { index, locationPermission }));
  }

  pickOnMap(index: number, locationPermission?: boolean) {
    this.navigate(returnTo('Mileage_PickOnMap', { index, locationPermission }));
  }

  editDistance(data: RouteLeg[], distanceUnit: DistanceUnit) {
    this.navigate(returnTo('Mileage_EditDistance', { data, distanceUnit }));
  }

  selectRate(rateTypes: string[], selectedRate?: string) {
    this.navigate(returnTo('Mileage_SelectRate', { rateTypes, selectedRate }));
  }
}
