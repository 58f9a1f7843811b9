import { EmptyPicture } from '#/ui-kit/pictures';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';

interface Props {
  picture?: Parameters<typeof EmptyPicture>[0]['name'];
  text?: TextKey;
}

/** Asks a manager who has chosen a team to choose one of its members. */
export function ChooseMember({ picture = 'member', text = 'choose_member' }: Props) {
  useLanguage();
  return <EmptyState svg={<EmptyPicture name={picture} />} title={t('choose_member_title')} description={t(text)} />;
}
