import type { Chapter } from '#/data/records';

export interface JourneyParams {
  /** The chapter to be played. */
  storyInfo?: Chapter;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Journey: JourneyParams | undefined;
      Journies: undefined;
      StartStory: undefined;
    }
  }
}
