import { StyleSheet, View } from 'react-native';
import { myOrganizationAction } from '#/data/organization';
import type { PagedResult, User } from '#/data/records';
import { List, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { nameOf } from '../person/nameParts';
import { type CompareState, teammatesNamed } from './compareStore';

interface Props {
  isLoading?: boolean;
  myUserInfo: User | null;
  teammates: PagedResult<User> | null;
  onUserChange: (partyUId: string) => void;
  onSearchChange: (query: string) => void;
}

const keyOf = ({ PartyUId }: User) => PartyUId;

/** Lets the user choose a colleague to compare with. */
function TeammateSearch({ isLoading, myUserInfo, teammates, onUserChange, onSearchChange }: Props) {
  const choose = ({ PartyUId }: User) => {
    if (PartyUId !== myUserInfo?.PartyUId) onUserChange(PartyUId);
  };
  return (
    <View style={styles.screen}>
      <Text text="compare_search_user" role="heading" size="HeaderSize" weight="700" align="center" />
      <SearchBar onSearchChange={onSearchChange} />
      <List
        items={teammates?.Data}
        page={teammates}
        keyExtractor={keyOf}
        renderItem={({ item: user }) => <TeammateRow user={user} onPress={() => choose(user)} />}
        isLoading={isLoading}
        empty={<EmptyState />}
      />
    </View>
  );
}

function TeammateRow({ user, onPress }: { user: User; onPress: () => void }) {
  const { Colors } = useTheme();
  const details = [user.Taxonomies?.[0]?.Name, user.Group?.DisplayName || user.Group?.Name].filter(Boolean);
  return (
    <Touchable
      eventName="userCompare"
      eventParams={{ partyUId: user.PartyUId }}
      onPress={onPress}
      style={[styles.row, { borderBottomColor: Colors.GrayBackground }]}
    >
      <View>
        <Text weight="600">{nameOf(user)}</Text>
        {details.map((detail, index) => (
          <Text key={index} size="SmallSize" color="#333333">
            {detail}
          </Text>
        ))}
      </View>
    </Touchable>
  );
}

export const Teammates = connectSlice(
  TeammateSearch,
  { myUserInfo: 'user', teammates: 'teammates' },
  ({ set, sendRequest }) => ({
    onUserChange: (partyUId: string) => set(myOrganizationAction.setActiveUserUId, partyUId),
    onSearchChange: (query: string) => void sendRequest(myOrganizationAction.loadTeamMates, teammatesNamed(query)),
  }),
)<CompareState>('currentInfo');

const styles = StyleSheet.create({
  screen: { flex: 1, gap: 12, padding: 16 },
  row: { minHeight: 56, justifyContent: 'center', paddingVertical: 8, borderBottomWidth: 1 },
});
