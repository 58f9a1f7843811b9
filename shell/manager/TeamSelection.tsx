import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Party } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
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
export function TeamSelection({ teams, teamMembers, onSelectTeam, onSelectUser, ...active }: Props) {
  const [teamUId, setTeamUId] = useState(active.activeTeamUId);
  const [userUId, setUserUId] = useState(active.activeUserUId);
  const [typedTeam, setTypedTeam] = useState('');
  const [typedMember, setTypedMember] = useState('');

  const chooseTeam = (team: Party) => {
    setTypedTeam('');
    setTeamUId(team.PartyUId);
    onSelectTeam(team);
  };
  const chooseUser = (user: Party) => {
    setUserUId(user.PartyUId);
    onSelectUser(user);
  };

  // The pop-up opens anew with the members of another team; until then those of the last one stay in sight.
  const areOfOtherTeam = teamUId !== active.activeTeamUId;
  const members = teamUId ? searchParties(teamMembers, typedMember) : [];
  return (
    <View style={styles.content}>
      <AutocompleteInput
        items={searchParties(teams, typedTeam).sort(byNameDescending)}
        keyOf={(team) => team.PartyUId}
        titleOf={(team) => team.Name ?? ''}
        text={typedTeam || (partyOf(teams, teamUId)?.Name ?? '')}
        onChangeText={setTypedTeam}
        onItemSelected={chooseTeam}
        onClear={() => {
          setTypedTeam('');
          setTeamUId(null);
        }}
        placeholder="Takım Ara"
        emptyText="Takım Bulunamadı"
      />
      <SearchBar onSearchChange={setTypedMember} />
      {members.length > 0 ? (
        <ScrollView style={styles.members} nestedScrollEnabled keyboardShouldPersistTaps="handled">
          {members.map((user) => (
            <TeamUser
              key={user.PartyUId}
              user={user}
              activeUId={userUId}
              disabled={areOfOtherTeam}
              onUserSelect={chooseUser}
            />
          ))}
        </ScrollView>
      ) : (
        <Text color="SecondaryTextColor" align="center" style={styles.hint}>
          Profilini görüntülemek istediğiniz için kullanıcıyı yukarıda yer alan seçenekleri kullanarak bulabilirsiniz.
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Room for the list of teams, which opens over what lies below the field.
  content: { alignSelf: 'stretch', minHeight: 280, padding: 16, gap: 12 },
  members: { height: 180 },
  hint: { padding: 16 },
});
