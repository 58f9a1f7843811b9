export interface UserProfileParams {
  /** Whose profile. */
  userUId?: string;
  hasBackButton?: boolean;
}

export interface UserCompareParams {
  /** Whom to compare oneself with; without it the page lets people choose. */
  PartyUId?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AccessUser: object | undefined;
      /** A link may name somebody; it is one's own profile all the same. */
      Profile: object | undefined;
      UserCompare: UserCompareParams | undefined;
      UserProfile: UserProfileParams | undefined;
    }
  }
}
