import type { DateTimeText, Id, ScoreInfo, ScoreType } from './common';
import type { Party } from './organization';

export interface RewardCost {
  RewardCostId: Id;
  Score?: number;
  ScoreType?: ScoreType | null;
}

/** A reward of the catalogue. */
export interface RewardDefinition {
  RewardUId: string;
  /** "BDG" badge, "GDS" goods, "CMN" commission, "XPH" spend-points goods. */
  RewardUType?: string;
  RewardGroupId?: Id;
  Name?: string;
  Description?: string;
  /** Absolute, or a path that begins with "/" and belongs to the portal. */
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
  /** Of a kudos title: how many the user has received. */
  WinCount?: number;
}

/** A reward that somebody holds. */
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
  /** In the inventory that stands beside a name in rankings. */
  ChildrenInfo?: { Count?: number };
  /** "ERN" held, "DST" used, "WTG" use requested. */
  CurrentStatus?: string;
  CurrentStatusExplanation?: string | null;
  IsManual?: boolean;
  PurchaseSummaries?: { Value?: string }[];
  /** In the year 9999: no end. */
  PrizeUseEndTime?: DateTimeText | null;
  /** Of a kudos: who sent it, and who received it. */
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

/** One of those who received a kudos title most often. */
export interface KudosPerformance {
  Rank?: number;
  Party?: Party | null;
  Count?: number;
  RewardUId?: string;
}
