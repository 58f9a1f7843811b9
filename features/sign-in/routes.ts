import type { MainParams } from '#/shell/routes/ScreenProps';

export interface SplashParams {
  /** Starts again as another person or in another application. */
  acr_values?: string;
  /** Whose session another page of this browser has ended: nobody else's opens in its place. */
  person?: string;
}
export interface TenantParams extends MainParams {
  appInfo?: { ImageUrl?: string };
}
export interface WalkthroughParams extends MainParams {
  /** Introduces this application and then opens it. */
  appId?: string | number | null;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AppSelect: MainParams | undefined;
      ChangePassword: object | undefined;
      ForgotPassword: object | undefined;
      Login: MainParams | undefined;
      LoginMail: MainParams | undefined;
      LoginSSO: object | undefined;
      LoginUsername: MainParams | undefined;
      LoginVantrel: MainParams | undefined;
      ResetPassword: object | undefined;
      Splash: SplashParams | undefined;
      Tenant: TenantParams;
      Walkthrough: WalkthroughParams | undefined;
    }
  }
}
