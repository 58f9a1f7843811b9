export { UserProfile } from './colleague/UserProfile';
