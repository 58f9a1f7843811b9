import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const settings = {
  pages: {
    Documents: page('Documents'),
    ElectronicsPolicies: page('ElectronicsPolicies'),
    Help: page('Help'),
    Licenses: page('Licenses'),
    NotificationSettings: page('NotificationSettings'),
    PDFView: page('PDFView'),
    Policies: page('Policies'),
    Settings: page('Settings'),
    TermsConditions: page('TermsConditions'),
    WebPage: page('WebPage'),
  },
  gallery: { Settings: async () => (await import('./settingsEntries')).settingsEntries },
} satisfies Feature;
