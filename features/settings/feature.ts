import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const settings = {
  screens: {
    Documents: screen('Documents'),
    ElectronicsPolicies: screen('ElectronicsPolicies'),
    Help: screen('Help'),
    Licenses: screen('Licenses'),
    NotificationSettings: screen('NotificationSettings'),
    PDFView: screen('PDFView'),
    Policies: screen('Policies'),
    Settings: screen('Settings'),
    TermsConditions: screen('TermsConditions'),
    WebPage: screen('WebPage'),
  },
  gallery: { Settings: async () => (await import('./settingsEntries')).settingsEntries },
} satisfies Feature;
