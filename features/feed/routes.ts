import type { Commessage } from '#/data/records';

type Params = object | undefined;

export interface CreateStoryParams {
  /** The story to edit. Without one, the screen creates a new story. */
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
