import { type ComponentProps, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import type { Party } from '#/data/records';
import { List, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { show } from '#/ui-kit/dialog';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { managerChoice, useManagerChoice } from './managerChoice';
import { byNameDescending, searchParties } from './searchParties';
import { loadMembers, type TeamState, teamStore } from './teamStore';
import { TeamUser } from './TeamUser';

interface Props {
  teams: readonly Party[] | null;
  teamMembers: readonly Party[] | null;
  onChosen?: (party: Party) => void;
}

/** The content of the manager's dialog: a search for a team, and its members. */
function TeamSelection({ teams, teamMembers, onChosen }: Props) {
  const [typedTeam, setTypedTeam] = useState('');
  const [typedMember, setTypedMember] = useState('');
  // Clearing the field starts the search for another team. The screen keeps showing the current one.
  const [isTeamCleared, setTeamCleared] = useState(false);
  const chosen = useManagerChoice();
  const team = isTeamCleared ? null : chosen.team;

  const searchTeam = (typed: string) => {
    setTypedTeam(typed);
    if (!typed) setTeamCleared(true);
  };
  const chooseTeam = (next: Party) => {
    setTypedTeam('');
    setTeamCleared(false);
    if (next.PartyUId === chosen.team?.PartyUId) return;
    loadMembers(next);
    managerChoice.set({ team: next });
    onChosen?.(next);
  };
  const chooseMember = (member: Party) => {
    managerChoice.set({ member });
    onChosen?.(member);
  };

  return (
    // Scrolls in low windows and above the keyboard.
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <AutocompleteInput
        items={searchParties(teams, typedTeam).sort(byNameDescending)}
        keyExtractor={({ PartyUId }) => PartyUId}
        titleOf={({ Name }) => Name ?? ''}
        text={typedTeam || (team?.Name ?? '')}
        onChangeText={searchTeam}
        onItemSelected={chooseTeam}
        onClear={() => searchTeam('')}
        placeholder="Takım Ara"
        emptyText="Takım Bulunamadı"
      />
      <SearchBar onSearchChange={setTypedMember} />
      <Members
        members={team ? searchParties(teamMembers, typedMember) : []}
        isAwaited={!teams || (!!team && !teamMembers)}
        activeUId={chosen.member?.PartyUId}
        onUserSelect={chooseMember}
      />
    </ScrollView>
  );
}

interface MembersProps extends Omit<ComponentProps<typeof TeamUser>, 'user'> {
  members: readonly Party[];
  isAwaited: boolean;
}

function Members({ members, isAwaited, ...row }: MembersProps) {
  const { isLoading, retry } = useLoadStatus();
  if (isAwaited && isLoading) return <Skeleton height={78} radius={12} />;
  if (isAwaited && retry) return <LoadFailure onRetry={retry} isSmall />;
  if (!members.length) {
    return (
      <Text color="SecondaryTextColor" align="center" style={styles.hint}>
        Profilini görüntülemek istediğiniz için kullanıcıyı yukarıda yer alan seçenekleri kullanarak bulabilirsiniz.
      </Text>
    );
  }
  return (
    <List
      items={members}
      keyExtractor={({ PartyUId }) => PartyUId}
      renderItem={({ item: user }) => <TeamUser user={user} {...row} />}
      nestedScrollEnabled
      style={styles.members}
    />
  );
}

const Selection = connectSlice(TeamSelection, ['teams', 'teamMembers'])<TeamState>('currentInfo');

/** Opens the dialog in which a manager chooses a team or a member. */
export function openSelection(onChosen?: (party: Party) => void): void {
  teamStore.setFocused(true);
  loadMembers(managerChoice.get().team);
  const content = (
    <Provider store={teamStore}>
      <Selection onChosen={onChosen} />
    </Provider>
  );
  const buttons = { negativeButton: { text: t('dialog_close_upper') } };
  show({ title: t('user_selection'), content, icon: 'info', buttons });
}

const styles = StyleSheet.create({
  // Leaves room for the suggested teams, which open over the content below the field.
  content: { minHeight: 280, padding: 16, gap: 12 },
  members: { height: 180 },
  hint: { padding: 16 },
});
