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
      /** One's own. A link may name a colleague, and leads on to theirs. */
      Profile: { userUId?: string } | undefined;
      UserCompare: UserCompareParams | undefined;
      UserProfile: UserProfileParams | undefined;
    }
  }
}
