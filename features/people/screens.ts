import { AccessUser } from './access/AccessUser';
import { UserProfile } from './colleague/UserProfile';
import { UserCompare } from './compare/UserCompare';
import { Profile } from './own/Profile';
import { TabbedProfile } from './own/TabbedProfile';

export const screens = {
  AccessUser: () => AccessUser,
  UserProfile: () => UserProfile,
  UserCompare: () => UserCompare,
  Profile: () => Profile,
  TabbedProfile: () => TabbedProfile,
};
