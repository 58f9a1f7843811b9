import type { DateTimeText, Id, UserFieldValue } from './common';

/** A user or a team. The server also returns titles and companies in this form. */
export interface Party {
  PartyUId: string;
  /** "USR" user, "GRP" or "GRT" team, "TIT" title, "COY" company. */
  PartyUType?: string;
  Code?: string;
  Name?: string;
  DisplayName?: string | null;
  ImageUrl?: string | null;
  Group?: Party | null;
  /** How the tenant classifies a user. The entry with the type "TIT" is their title. */
  Taxonomies?: Party[] | null;
  /** For participants of a contest: when they joined it. */
  BeginTime?: DateTimeText;
}

export interface User extends Party {
  /** The same as `PartyUId`. Use that one, because some servers don't send a `UserUId`. */
  UserUId?: string;
  FirstName?: string;
  LastName?: string;
  Email?: string;
  Gsm?: string;
  /** "E" male, another text female, empty when not stated. */
  Gender?: string;
  TenantId?: number;
  DefaultLangCode?: string;
  FieldValues?: UserFieldValue[];
  OrganizationUnit?: unknown;
}

export interface UserRole {
  /** "MNG" manager, "AAD" administrator. */
  RoleCode: string;
  /** The role only counts in apps of this product line. */
  SoftwareCode?: string;
}

export interface App {
  AppId: Id;
  Name?: string;
  /** The product line. Several apps can have the same code. */
  SoftwareCode?: string;
}

/** What the server says about a tenant. The app's own settings and options are `tenant` in `ui-kit/theme`. */
export interface Tenant {
  TenantId: number;
  Name?: string;
}

export interface AuthInfo {
  App?: App;
  Tenant?: Tenant;
  User?: User & { IsImpersonating?: boolean; App?: App };
}

/** The identity server's response to a grant. */
export interface TokenResponse {
  access_token?: string;
  token_type?: string;
  refresh_token?: string;
  expires_in?: number;
  id_token?: string;
  session_state?: string;
  scope?: string;
  error_description?: string;
}

export interface AccessTokenClaims {
  /** The id of the user. */
  sub?: string;
  app_id?: number | string;
  tnt_id?: number | string;
  /** A list if the server puts the claim into the token twice. */
  locale?: string | string[];
  tnt_locale?: string | string[];
  app_cd?: string;
  app_name?: string;
  app_picture?: string;
  tnt_picture?: string;
  sft_cd?: string;
  /** One role as text, several as a list. */
  role?: string | string[];
  name?: string;
}

export interface VersionInfo {
  /** 100001 if the server no longer supports this version of the app. */
  ErrorCode?: string | number | null;
}
