import type { ComponentType } from 'react';
import { featureScreen } from '../routes/featureScreen';

const BusinessGoals = featureScreen('BusinessGoals') as ComponentType<{ popupType?: string }>;

/** The business goals screen, with the details in a sheet instead of on cards. */
export function BusinessGoalWrapper(props: object) {
  return <BusinessGoals {...props} popupType="Slider" />;
}
