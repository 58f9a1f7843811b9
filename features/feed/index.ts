export { createCurrentUserMottoList, MottoList, type MottoListProps } from './mottos/MottoList';
export { createCurrentUserNewsFeedList, NewsFeedList, type NewsFeedListProps } from './news/NewsFeedList';
export { popUpAnnouncement, popUpNotifications } from './popups/popUp';
export {
  Announcements,
  type AnnouncementsProps,
  createCurrentUserAnnouncements,
  createCurrentUserShorts,
} from './stories/Announcements';
