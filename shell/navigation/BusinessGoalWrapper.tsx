import type { ComponentType } from 'react';
import { featureScreen } from '../routes/featureScreen';

const BusinessGoals = featureScreen('BusinessGoals') as ComponentType<{ popupType?: string }>;

/** The business goals as a page of their own: details slide up instead of opening in place. */
export function BusinessGoalWrapper(props: object) {
  return <BusinessGoals {...props} popupType="Slider" />;
}
