import { Feeds } from './news/Feeds';
import { Notifications } from './notifications/Notifications';
import { Tips } from './tips/Tips';
import { CreateStory } from './stories/CreateStory';

export const screens = {
  Feeds: () => Feeds,
  Notifications: () => Notifications,
  Tips: () => Tips,
  CreateStory: () => CreateStory,
};
