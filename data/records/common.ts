/** Ids are opaque. The server sends some as numbers and some as texts, so compare them as texts. */
export type Id = string | number;

/** ISO 8601. Without an offset it is local time. */
export type DateTimeText = string;

export interface PagedResult<T> {
  Data: T[];
  PageNumber: number;
  PageSize?: number;
  HasNext?: boolean;
  TotalPageCount?: number;
  TotalRecordCount?: number;
}

/** The loaded records of a group. `Key` is "<group id>_<status>", or only the id for a group of goods. */
export interface GroupedPageEntry<T, K = string> {
  Key: K;
  Value: PagedResult<T> | null;
}

/** The response body of a refusal. The identity server sends `error` instead of a code. */
export interface ApiError {
  ErrorCode?: string | number | null;
  ErrorMessages?: string[];
  error?: string;
  error_description?: string;
  /** The status of the response. Only sign-ins have it. */
  status?: number;
}

/** A response body with status 200. With `IsError` it is a refusal nevertheless. */
export interface Result<T = unknown> {
  IsError?: boolean;
  ErrorCode?: string | number | null;
  ErrorMessages?: string[];
  Data?: T;
}

export interface CodeValue {
  Code: string;
  Value: string;
  Name?: string;
}

export interface UserFieldValue {
  Code: string;
  Value: string;
}

/** One entry of a user's parameter list (UIConfiguration, DrawerList, LeagueConfiguration …). */
export interface ParamDefinition {
  Code?: string;
  Name?: string;
  Value?: string;
}

export interface FieldDefinition {
  Name: string;
  Value: string;
}

export interface PeriodDefinition {
  PeriodDefinitionId: Id;
  PeriodTypeCode?: string;
  Name?: string;
  Ordinal?: number;
}

export interface Period {
  BeginTime: DateTimeText;
  EndTime: DateTimeText;
  Name?: string;
}

export interface Unit {
  UnitId: Id;
  Name?: string;
  Abbreviation?: string;
  Icon?: string;
  UnitUType?: string;
}

export interface Avatar {
  ShortId: string;
  DownloadUrl?: string;
}

/** A value with its unit, as shown in rows, on cards and in prices. */
export interface ValueInfo {
  Id?: Id;
  Name?: string;
  Value?: number | null;
  EarnedValue?: number | null;
  Abbreviation?: string;
  Icon?: string;
  /** "UNT", "PER", "SCR", "MLU", "MLS", "CNT", and on leaderboards "Score", "Answer", "Duration", "Instance". */
  ValueInfoType?: string;
  /** On totals of a period. */
  ScoreTypeId?: Id;
  IsHidden?: boolean;
  IsEarnedHidden?: boolean;
  MissionTaskName?: string;
}

/** A balance of one score type. */
export interface ScoreInfo {
  ScoreTypeId?: Id;
  ScoreTypeName?: string;
  Name?: string;
  Icon?: string;
  Abbreviation?: string;
  Value?: number;
  Ordinal?: number;
  IsDefault?: boolean;
}

export interface ScoreType {
  ScoreTypeId?: Id;
  Name?: string;
  Abbreviation?: string;
  Icon?: string;
}

export interface ScoreLine {
  Score?: number;
  TotalScore?: number;
  ScoreType?: ScoreType | null;
}
