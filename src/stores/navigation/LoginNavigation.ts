import { NavigationBase } from '#/stores/navigation/NavigationBase';

export class LoginNavigation extends NavigationBase {
  workEmailError(email: string) {
    this.open('CompanyEmailError', { email });
  }
}
