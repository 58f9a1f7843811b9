import type { MainParams } from '#/shell/routes/ScreenProps';

export interface SplashParams {
  /** Restarts with another app or as an impersonated user. */
  acr_values?: string;
  /** The user whose session has ended in another tab. No other user's session may be restored instead. */
  userId?: string;
}
export interface TenantParams extends MainParams {
  appInfo?: { ImageUrl?: string };
}
export interface WalkthroughParams extends MainParams {
  /** The app to introduce and then switch to. */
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
