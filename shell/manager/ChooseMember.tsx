import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';

/** Asks a manager who has chosen a team for one of its members. */
export function ChooseMember() {
  useLanguage();
  return <EmptyState svg={<EmptyPicture name="achievements" />} title={t('choose_member_title')} description={t('choose_member')} />;
}
