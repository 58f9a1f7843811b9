import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { myOrganizationApi } from '#/data/organization';
import type { User } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { navigateBack } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { outfitChanged } from '../contestSignals';
import { useAuthorPopup } from '../useAuthorPopup';
import { CombinationCard } from './CombinationCard';

/** One outfit alone. What a press on its star does is up to the page that has opened it. */
export function CombinationDetailList({ navigation, route }: ScreenProps<'CombinationDetailList'>) {
  const { Colors } = useTheme();
  const { item, showVote = false, onSendFav, onDeleteFav } = route.params ?? {};
  const [user, setUser] = useState<User | null>(null);
  const [outfit, setOutfit] = useState(item);
  const author = useAuthorPopup(user);

  useEffect(() => {
    // Only with it can the outfit be told from one's own; without it, it can still be looked at.
    firstValueFrom(myOrganizationApi.getCurrentUser()).then(setUser, () => undefined);
    return outfitChanged.listen((changed) =>
      setOutfit((shown) => (shown?.PostUId === changed.PostUId ? changed : shown)),
    );
  }, [navigation]);

  const handOver = (act: ((postUId: string) => void) | undefined) => (postUId: string) => {
    if (!act) return;
    act(postUId);
    navigateBack(1);
  };
  if (!outfit) return null;
  return (
    <>
      <ScrollView style={{ backgroundColor: Colors.DefaultBackground }}>
        <CombinationCard
          item={outfit}
          user={user}
          showVote={showVote}
          hasVotesLeft
          canChangeVote
          onSendFav={handOver(onSendFav)}
          onDeleteFav={handOver(onDeleteFav)}
          onAuthor={author.open}
        />
      </ScrollView>
      <AreaLoader isLoading={author.isLoading} />
    </>
  );
}
