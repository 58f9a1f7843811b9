import type { Commessage } from '#/data/records';

type Params = object | undefined;

export interface CreateStoryParams {
  /** The story to change; without one a new one is made. */
  announcement?: Commessage;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      CreateStory: CreateStoryParams | undefined;
      Feeds: Params;
      Notifications: Params;
      Tips: Params;
    }
  }
}
