import type { DateTimeText, Id, ScoreType } from './common';
import type { Party, User } from './organization';
import type { RewardDefinition } from './rewards';

/** Any message to users: news, notification, tip, motto, announcement, question or document. */
export interface Commessage {
  CommessageId: Id;
  Name?: string;
  /** HTML for news, tips, answers and announcements. */
  Description?: string;
  MediaUrl?: string | null;
  /** "IMG", "VID", "PDF" */
  MediaType?: string;
  ActionLink?: string | null;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText | null;
  ReporterUser?: User | null;
  ReporterUserUId?: string;
  ReporterType?: string;
  ReferenceKey?: string | null;
  /** `HashtagEntry` spells it `Hashtag`. */
  HashTag?: string;
  Status?: string;
  ShortId?: string;
}

export interface HashtagEntry {
  Hashtag: string;
}

export interface Category {
  CategoryId: Id;
  Name?: string;
  ParentCategoryId?: Id | null;
  Ordinal?: number;
}

export interface PostMedia {
  Ordinal?: number;
  MediaType?: string;
  MediaUrl?: string;
  ShortId?: string;
  /** The picture's path on the device that has uploaded it. */
  Uri?: string;
}

/** A prize for the ranks from `MinLevel` to `MaxLevel`. Both limits are optional. */
export interface TopicPrize {
  TopicPrizeId: Id;
  MinLevel?: number | null;
  MaxLevel?: number | null;
  PrizeType?: string;
  PrizeMechanism?: string;
  PrizeValue?: number;
  Interval?: number;
  ScoreType?: ScoreType | null;
  Reward?: RewardDefinition | null;
}

/** A feedback ticket ("TKT") or a contest ("CHL"). */
export interface Topic {
  TopicId: Id;
  TopicUType?: string;
  Name?: string;
  Description?: string;
  Specification?: string | null;
  Status?: string;
  BeginTime?: DateTimeText;
  /** From then on, a contest accepts no more outfits. In most contests, the voting starts. */
  EndTime?: DateTimeText | null;
  /** When the voting in a contest ends. */
  CompletionTime?: DateTimeText | null;
  CategoryId?: Id;
  Category?: Category;
  TopicMedias?: PostMedia[];
  TopicPrizes?: TopicPrize[];
  /** "ALL": users can vote while others still post. */
  RateTimeType?: string;
  CanVote?: boolean;
  CanShare?: boolean;
  CanChangeVote?: boolean;
  MaxFavouriteCount?: number;
  PostCount?: number;
  HasFilterParty?: boolean;
  HasExcludeParty?: boolean;
  ChildrenInfo?: { MyPostIds?: Id[] };
  FirstPost?: Post;
  Post?: Post;
}

export interface Post {
  PostUId?: string;
  PostId?: Id;
  TopicId?: Id;
  Topic?: Topic;
  Name?: string;
  Description?: string;
  BeginTime?: DateTimeText;
  Status?: string;
  ReporterType?: string;
  Party?: Party;
  PostMedias?: PostMedia[];
  ChildrenInfo?: { FavouriteCount?: number; LikeCount?: number; IsFavourite?: number };
}
