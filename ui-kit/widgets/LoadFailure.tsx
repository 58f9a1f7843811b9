import { t, useLanguage } from '../texts';
import { EmptyState } from './EmptyState';

/** In place of what could not be loaded, which must not read as if there were nothing. */
export function LoadFailure() {
  useLanguage();
  return <EmptyState title={null} description={t('dialog_error_occurred')} />;
}
