import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';
import { CampaignOverlay } from './campaign/CampaignOverlay';

const page = lazyPages(() => import('./pages'));

export const surveys = {
  pages: {
    NewSurvey: page('NewSurvey'),
    Survey: page('Survey'),
  },
  mainOverlay: CampaignOverlay,
  gallery: { Surveys: async () => (await import('./surveyEntries')).surveyEntries },
} satisfies Feature;
