import { StyleSheet, View } from 'react-native';
import type { DuelRequest } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import type { FormDefinition, PagedResult, Party, User } from '#/data/records';
import { List, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { challenge, requestTo } from '../duelRequests';
import type { ChallengeState } from './challengeStore';

interface Props {
  user: User | null;
  teammates: PagedResult<Party> | null;
  formDefinitions: readonly FormDefinition[] | null;
  isLoading?: boolean;
  sendDuelRequest: (request: DuelRequest) => void;
  onSearch: (query: string) => void;
}

function Colleagues({ user, teammates, formDefinitions, isLoading, sendDuelRequest, onSearch }: Props) {
  const colleagues = teammates?.Data?.filter(({ PartyUId }) => PartyUId !== user?.PartyUId);
  return (
    <View style={styles.screen}>
      <SearchBar onSearchChange={onSearch} containerStyle={styles.search} />
      <List
        items={user && formDefinitions && colleagues}
        page={teammates}
        keyExtractor={({ PartyUId }) => PartyUId}
        isLoading={isLoading}
        loading={<Placeholders />}
        empty={<EmptyState />}
        contentStyle={styles.list}
        renderItem={({ item: party }) =>
          user && <Colleague party={party} request={requestTo(party, user, formDefinitions)} onSend={sendDuelRequest} />
        }
      />
    </View>
  );
}

interface ColleagueProps {
  party: Party;
  request: DuelRequest;
  onSend: (request: DuelRequest) => void;
}

function Colleague({ party, request, onSend }: ColleagueProps) {
  const { Colors } = useTheme();
  const name = party.DisplayName || party.Name;
  return (
    <View style={styles.row}>
      <UserImage imageUrl={party.ImageUrl} size={50} />
      <Text weight="600" numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <Touchable
        aria-label={t('send_request')}
        labelSuffix={name}
        eventName="sendDuelRequest"
        eventParams={{ ...request, InvitationWaitingDuration: undefined }}
        hitSlop={8}
        onPress={() => onSend(request)}
        style={[styles.send, { backgroundColor: Colors.PrimaryColor }]}
      >
        <Text text="send_request" weight="600" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)} />
      </Touchable>
    </View>
  );
}

function Placeholders() {
  return Array.from({ length: 10 }, (_, row) => (
    <View key={row} style={styles.row}>
      <Skeleton width={50} height={50} radius={25} />
      <View style={styles.name}>
        <Skeleton height={10} />
      </View>
      <Skeleton width={80} height={20} radius={10} />
    </View>
  ));
}

export const TeammateList = connectSlice(Colleagues, ['user', 'teammates', 'formDefinitions'], (api) => ({
  // Back past the lobby, to the screen where duels start.
  sendDuelRequest: (request: DuelRequest) => challenge(api, request, 2),
  onSearch: (Query: string) => void api.sendRequest(myMechanicAction.loadDuelTeammates, { Query }),
}))<ChallengeState>('currentInfo');

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: 16, gap: 12 },
  search: { marginHorizontal: 16 },
  list: { paddingHorizontal: 16, paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  name: { flex: 1 },
  send: { paddingHorizontal: 14, paddingVertical: 8, borderRadius: 20 },
});
