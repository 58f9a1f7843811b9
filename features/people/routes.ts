export interface UserProfileParams {
  userUId?: string;
  hasBackButton?: boolean;
}

export interface UserCompareParams {
  /** The colleague to compare with. Without one, the screen lets the user choose. */
  PartyUId?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AccessUser: object | undefined;
      /** The user's own profile. If a link contains a colleague's id, the screen opens theirs instead. */
      Profile: { userUId?: string } | undefined;
      UserCompare: UserCompareParams | undefined;
      UserProfile: UserProfileParams | undefined;
    }
  }
}
