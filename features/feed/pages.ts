export { Feeds } from './news/Feeds';
export { Notifications } from './notifications/Notifications';
export { Tips } from './tips/Tips';
export { CreateStory } from './stories/CreateStory';
