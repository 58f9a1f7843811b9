import { EmptyPicture } from '#/ui-kit/pictures';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';

/** A team holds no rewards of its own. */
export const isTeamAlone = (chosen: { activeTeamUId: string | null; activeUserUId: string | null }): boolean =>
  !!chosen.activeTeamUId && !chosen.activeUserUId;

/** Asks a manager who has chosen a team for one of its members. */
export function ChooseMember({ what }: { what: 'badges' | 'goods' }) {
  const things = what === 'badges' ? 'Rozetleri' : 'Ürünleri';
  return (
    <EmptyState
      svg={<EmptyPicture name={what === 'badges' ? 'medal' : 'market'} />}
      title="Kullanıcı Seçimi Yapın"
      description={`${things} görüntüleyebilmek için bir kullanıcı seçimi yapmalısın.`}
    />
  );
}
