import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Party } from '#/data/records';
import { Shimmer, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoad } from '#/ui-kit/failedLoad';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { byNameDescending, partyOf, searchParties } from './searchParties';
import { TeamUser } from './TeamUser';

interface Props {
  teams: readonly Party[] | null;
  teamMembers: readonly Party[] | null;
  activeTeamUId: string | null;
  activeUserUId: string | null;
  onSelectTeam: (team: Party) => void;
  onSelectUser: (user: Party) => void;
}

/** What the manager's pop-up holds: one of their teams, and its members. */
function TeamSelection({ teams, teamMembers, activeTeamUId, activeUserUId, onSelectTeam, onSelectUser }: Props) {
  const [typedTeam, setTypedTeam] = useState('');
  const [typedMember, setTypedMember] = useState('');
  // Emptying the field looks for another team; the page stays with the present one.
  const [isTeamCleared, setTeamCleared] = useState(false);
  const teamUId = isTeamCleared ? null : activeTeamUId;
  return (
    <View style={styles.content}>
      <AutocompleteInput
        items={searchParties(teams, typedTeam).sort(byNameDescending)}
        keyOf={(team) => team.PartyUId}
        titleOf={(team) => team.Name ?? ''}
        text={typedTeam || (partyOf(teams, teamUId)?.Name ?? '')}
        onChangeText={setTypedTeam}
        onItemSelected={(team) => {
          setTypedTeam('');
          setTeamCleared(false);
          onSelectTeam(team);
        }}
        onClear={() => {
          setTypedTeam('');
          setTeamCleared(true);
        }}
        placeholder="Takım Ara"
        emptyText="Takım Bulunamadı"
      />
      <SearchBar onSearchChange={setTypedMember} />
      <Members
        members={teamUId ? searchParties(teamMembers, typedMember) : []}
        isAwaited={!!teamUId && !teamMembers}
        activeUserUId={activeUserUId}
        onSelectUser={onSelectUser}
      />
    </View>
  );
}

interface MembersProps extends Pick<Props, 'activeUserUId' | 'onSelectUser'> {
  members: readonly Party[];
  isAwaited: boolean;
}

function Members({ members, isAwaited, activeUserUId, onSelectUser }: MembersProps) {
  const { isComing, retry } = useLoad();
  if (isAwaited && isComing) return <Shimmer height={78} radius={12} />;
  if (isAwaited && retry) return <LoadFailure onRetry={retry} isSmall />;
  if (!members.length) {
    return (
      <Text color="SecondaryTextColor" align="center" style={styles.hint}>
        Profilini görüntülemek istediğiniz için kullanıcıyı yukarıda yer alan seçenekleri kullanarak bulabilirsiniz.
      </Text>
    );
  }
  return (
    <ScrollView style={styles.members} nestedScrollEnabled keyboardShouldPersistTaps="handled">
      {members.map((user) => (
        <TeamUser key={user.PartyUId} user={user} activeUId={activeUserUId} onUserSelect={onSelectUser} />
      ))}
    </ScrollView>
  );
}

export const createTeamSelection = connectSlice(TeamSelection, ['teams', 'teamMembers', 'activeTeamUId', 'activeUserUId']);

const styles = StyleSheet.create({
  // Room for the list of teams, which opens over what lies below the field.
  content: { alignSelf: 'stretch', minHeight: 280, padding: 16, gap: 12 },
  members: { height: 180 },
  hint: { padding: 16 },
});
