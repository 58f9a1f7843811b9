import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myOrganizationApi } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { navigateBack } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { useAsyncData } from '#/ui-kit/useAsyncData';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { outfitChanged } from '../contestSignals';
import type { OutfitParams } from '../routes';
import { useAuthorPopup } from '../useAuthorPopup';
import { isFavourite } from '../votingRules';
import { CombinationCard } from './CombinationCard';

/** Shows a single outfit. The screen that opened it handles the votes. */
export class CombinationDetailList extends NativeLoader<ScreenProps<'CombinationDetailList'>> {
  override renderContent() {
    const { params } = this.props.route;
    return params?.item && <Outfit {...params} />;
  }
}

function Outfit({ item, showVote = false, onSendFav, onDeleteFav }: OutfitParams) {
  const { Colors } = useTheme();
  // Decides whether the outfit can be edited. If this query fails, the outfit is still shown.
  const { data: user = null } = useAsyncData('user', () => myOrganizationApi.getCurrentUser());
  const [outfit, setOutfit] = useState(item);
  const author = useAuthorPopup(user);

  useEffect(
    () =>
      outfitChanged.listen((changed) => setOutfit((shown) => (shown.PostUId === changed.PostUId ? changed : shown))),
    [],
  );

  const thenClose = (onVote: ((postUId: string) => void) | undefined) => (postUId: string) => {
    if (!onVote) return;
    onVote(postUId);
    navigateBack(1);
  };
  return (
    <>
      <ScrollView style={{ backgroundColor: Colors.DefaultBackground }}>
        <CombinationCard
          item={outfit}
          user={user}
          showVote={showVote}
          isVoted={isFavourite(outfit)}
          hasVotesLeft
          canChangeVote
          onSendFav={thenClose(onSendFav)}
          onDeleteFav={thenClose(onDeleteFav)}
          onAuthor={author.open}
        />
      </ScrollView>
      <AreaLoader isLoading={author.isLoading} />
    </>
  );
}
