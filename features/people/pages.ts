export { AccessUser } from './access/AccessUser';
export { UserProfile } from './colleague/UserProfile';
export { UserCompare } from './compare/UserCompare';
export { Profile } from './own/Profile';
export { TabbedProfile } from './own/TabbedProfile';
