import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Provider, useStore } from 'react-redux';
import type { Party } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { show } from '#/ui-kit/dialog';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useLatest } from '#/ui-kit/useLatest';
import { systemAction } from '../systemActions';
import { managerChoice } from './managerChoice';
import type { ManagerState } from './managerSlices';
import { partyOf } from './searchParties';
import { createTeamSelection } from './TeamSelection';

const Selection = createTeamSelection<ManagerState>('currentInfo');

interface Props {
  isLoading?: boolean;
  isManagerMode: boolean;
  teams: Party[] | null;
  teamMembers: Party[] | null;
  activeTeamUId: string | null;
  activeUserUId: string | null;
  /** Opens the selection; the button takes the request back. */
  showTeamMembers?: boolean;
  setShowMember?: (isWanted: boolean) => void;
  /** What the screen's title says after a chosen name, and when the choice is cleared. */
  title?: string;
  defaultTitle?: string;
  /** "top" keeps it above what lies along the lower edge. */
  position?: 'top';
}

/** Below a list, so that the button doesn't cover its last rows for good. */
export const roomForManagerButton = { paddingBottom: 90 };
export const roomForRaisedManagerButton = { paddingBottom: 160 };

function Button(props: Props) {
  const { isManagerMode, teams, teamMembers, activeTeamUId, activeUserUId, title, defaultTitle } = props;
  const { Colors, Elevation } = useTheme();
  const navigation = useNavigation();
  const store = useStore();
  const member = partyOf(teamMembers, activeUserUId);
  const chosen = member ?? partyOf(teams, activeTeamUId);

  const nameTitle = ({ Name }: Party) => title && navigation.setOptions({ title: `${Name} ${title}` });
  const chooseTeam = (team: Party) => {
    if (team.PartyUId === managerChoice.get().teamUId) return;
    managerChoice.set({ teamUId: team.PartyUId });
    nameTitle(team);
  };
  const chooseUser = (user: Party) => {
    if (user.PartyUId === managerChoice.get().userUId) return;
    managerChoice.set({ userUId: user.PartyUId });
    nameTitle(user);
  };
  const open = () => {
    const selection = (
      <Provider store={store}>
        <Selection onSelectTeam={chooseTeam} onSelectUser={chooseUser} />
      </Provider>
    );
    const buttons = { negativeButton: { text: t('dialog_close_upper') } };
    show({ in: 'Popup', title: t('user_selection'), content: selection, icon: 'info', buttons });
  };
  const clear = () => {
    managerChoice.set({ teamUId: null });
    if (defaultTitle) navigation.setOptions({ title: defaultTitle });
  };

  useOpening(props, open);

  if (!isManagerMode) return null;
  return (
    <View style={[styles.layer, props.position === 'top' && styles.raised]} pointerEvents="box-none">
      {chosen && (
        <View style={styles.choice}>
          <Touchable aria-label={t('clear')} label="manager_clear" onPress={clear} style={[styles.clear, Elevation.Level4]}>
            <Icon outline="close" size={24} color="#FFFFFF" />
          </Touchable>
          <View style={[styles.name, Elevation.Level4, { backgroundColor: Colors.DefaultBackground }]}>
            <Text weight="700" numberOfLines={2}>
              {chosen.Name}
            </Text>
          </View>
        </View>
      )}
      <Touchable
        aria-label={t('user_selection')}
        label="manager_select"
        disabled={!teams}
        onPress={open}
        style={[styles.select, Elevation.Level8, { backgroundColor: Colors.PrimaryDarkColor }]}
      >
        {!teams ? (
          <ActivityIndicator size="small" color={Colors.DefaultBackground} />
        ) : member ? (
          <UserImage imageUrl={member.ImageUrl} />
        ) : (
          <Icon outline={activeTeamUId ? 'account-group' : 'account-convert'} size={28} color="DefaultBackground" />
        )}
      </Touchable>
    </View>
  );
}

/** Opens the selection by itself when the page asks for it, which then takes effect in front of people only. */
function useOpening({ showTeamMembers, isManagerMode, setShowMember }: Props, open: () => void) {
  const navigation = useNavigation();
  const latest = useLatest(open);
  const isWanted = !!showTeamMembers && isManagerMode;
  useEffect(() => {
    if (!isWanted || !navigation.isFocused()) return;
    setShowMember?.(false);
    latest.current();
  }, [isWanted, setShowMember, navigation, latest]);
}

const createManagerButton = connectSlice(
  Button,
  ['isManagerMode', 'teams', 'teamMembers', 'activeTeamUId', 'activeUserUId', 'showTeamMembers'],
  (dispatch, meta) => ({
    setShowMember: (isWanted: boolean) => dispatch(systemAction.setShowTeamMembers.trigger(isWanted, meta)),
  }),
);

/**
 * With it a manager chooses the team or the member that this and other screens show. It stands on pages that extend
 * `ManagerScreen`.
 */
export const ManagerButton = createManagerButton<ManagerState>('currentInfo');

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    zIndex: 20,
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    padding: 12,
  },
  raised: { bottom: 76 },
  choice: { width: '50%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  clear: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FD3535',
  },
  name: { flex: 1, minHeight: 40, justifyContent: 'center', paddingHorizontal: 12, paddingVertical: 6, borderRadius: 12 },
  select: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
});
