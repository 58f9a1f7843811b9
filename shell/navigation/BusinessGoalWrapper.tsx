import type { ComponentType } from 'react';
import { page } from '../routes/page';

const BusinessGoals = page('BusinessGoals') as ComponentType<{ popupType?: string }>;

/** The business goals as a page of their own: details slide up instead of opening in place. */
export function BusinessGoalWrapper(props: object) {
  return <BusinessGoals {...props} popupType="Slider" />;
}
