import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';
import { CampaignOverlay } from './campaign/CampaignOverlay';

const screen = lazyScreens(() => import('./screens'));

export const surveys = {
  screens: {
    NewSurvey: screen('NewSurvey'),
    Survey: screen('Survey'),
  },
  mainOverlay: CampaignOverlay,
  gallery: { Surveys: async () => (await import('./surveyEntries')).surveyEntries },
} satisfies Feature;
