import type { DateTimeText, Id, PagedResult, Post, Topic } from '#/data/records';

/** A contest as the page that leads here had it. */
export interface ContestParams {
  topic: Topic;
  /** No more outfits come in. */
  isFinished?: boolean;
  /** Somebody has sent an outfit. */
  hasJoined?: boolean;
}

export interface SpecificationParams {
  item: Topic;
  isFinished?: boolean;
  hasJoined?: boolean;
}

export interface ShareCombinationParams {
  topic?: Topic;
  /** The own outfit that is to be changed. */
  post?: Post;
}

export interface OutfitParams {
  item: Post;
  showVote?: boolean;
  /** How many votes somebody has in the contest. */
  threshold?: number;
  showDetail?: boolean;
  /** What the page that leads here does about a vote; this one then closes. */
  onSendFav?: (postUId: string) => void;
  onDeleteFav?: (postUId: string) => void;
}

export interface MyVotesParams {
  topic?: Topic;
  topicId: Id;
  favPosts?: PagedResult<Post> | null;
  /** Votes can no longer be taken back. */
  hideDelete?: boolean;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Combination: ContestParams | undefined;
      CombinationDetail: { item: Topic } | undefined;
      CombinationDetailList: OutfitParams | undefined;
      CombinationSearch: { topicId: Id; topic?: Topic } | undefined;
      FashionIcons: { topicId: Id; endTime?: DateTimeText | null } | undefined;
      MyVotes: MyVotesParams | undefined;
      ShareCombination: ShareCombinationParams | undefined;
      Specification: SpecificationParams | undefined;
      UserVote: undefined;
    }
  }
}
