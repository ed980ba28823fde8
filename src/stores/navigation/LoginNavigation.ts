import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { returnTo } from '#/stores/navigation/returnTo';

export class LoginNavigation extends NavigationBase {
  workEmailError(email: string) {
    this.navigate(returnTo('CompanyEmailError', { email }));
  }
}
