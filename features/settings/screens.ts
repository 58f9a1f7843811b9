import { Documents } from './documents/Documents';
import { PDFView } from './documents/PDFView';
import { Help } from './help/Help';
import { Licenses } from './licenses/Licenses';
import { NotificationSettings } from './NotificationSettings';
import { ElectronicsPolicies } from './policies/ElectronicsPolicies';
import { Policies } from './policies/Policies';
import { Settings } from './Settings';
import { TermsConditions } from './TermsConditions';
import { WebPage } from './WebPage';

export const screens = {
  Documents: () => Documents,
  PDFView: () => PDFView,
  Help: () => Help,
  Licenses: () => Licenses,
  NotificationSettings: () => NotificationSettings,
  ElectronicsPolicies: () => ElectronicsPolicies,
  Policies: () => Policies,
  Settings: () => Settings,
  TermsConditions: () => TermsConditions,
  WebPage: () => WebPage,
};
