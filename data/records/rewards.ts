import type { DateTimeText, Id, ScoreInfo, ScoreType } from './common';
import type { Party } from './organization';

export interface RewardCost {
  RewardCostId: Id;
  Score?: number;
  ScoreType?: ScoreType | null;
}

/** A reward in the catalog. */
export interface RewardDefinition {
  RewardUId: string;
  /** "BDG" badge, "GDS" goods, "CMN" commission, "XPH" voucher. */
  RewardUType?: string;
  RewardGroupId?: Id;
  Name?: string;
  Description?: string;
  /** An absolute URL, or a path on the portal that begins with "/". */
  ImageUrl?: string;
  RewardCosts?: RewardCost[];
  RemainingStock?: number | null;
  /** 0: cannot be bought; absent: no limit. */
  MaxCount?: number | null;
  /** Terms of purchase, HTML */
  Specification?: string | null;
  ScoreInfos?: ScoreInfo[];
  RewardCount?: number;
  ChildrenInfo?: { EarnedRewardCount?: number };
  /** For a kudos title: how many the user has received. */
  WinCount?: number;
}

/** A reward that a user has. */
export interface UserReward {
  UserRewardId: Id;
  RewardUId: string;
  RewardUType?: string;
  RewardGroupId?: Id;
  Name?: string;
  Description?: string;
  ImageUrl?: string;
  ScoreInfos?: ScoreInfo[];
  WinTime?: DateTimeText;
  RewardCount?: number;
  /** For the rewards that rankings show beside a name. */
  ChildrenInfo?: { Count?: number };
  /** "ERN" available, "DST" used, "WTG" use requested. */
  CurrentStatus?: string;
  CurrentStatusExplanation?: string | null;
  IsManual?: boolean;
  PurchaseSummaries?: { Value?: string }[];
  /** The year 9999 means no end. */
  PrizeUseEndTime?: DateTimeText | null;
  /** For kudos, `ReferenceParty` has sent it, and `Party` has received it. */
  ReferenceParty?: Party | null;
  Party?: Party | null;
}

export interface RewardGroup {
  RewardGroupId: Id;
  Name?: string;
  RewardUType?: string;
  Ordinal?: number;
  ChildrenInfo?: { RewardCount?: number };
}

export interface PeriodBadges {
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText;
  PartyRewards?: UserReward[];
}

export interface RewardLevel {
  Level?: number;
  Name?: string;
  Description?: string;
  ImageUrl?: string;
}

export interface KudosCondition {
  ThresholdValue?: number | null;
  SendableMaxCount?: number | null;
}

/** A row in the ranking of those who have received a kudos title most often. */
export interface KudosPerformance {
  Rank?: number;
  Party?: Party | null;
  Count?: number;
  RewardUId?: string;
}
