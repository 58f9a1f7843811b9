import { useNavigation } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { hasActionStatuses } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { managerChoice } from './managerChoice';
import { useViewedParty } from './viewedPartyFilters';
import { teamStore } from './teamStore';
import { openSelection } from './TeamSelection';

const { loadCurrentUserTeams } = myOrganizationAction;

interface Props {
  /** The screen's title is the chosen name and `title`, or `defaultTitle` once the choice is cleared. */
  title?: string;
  defaultTitle?: string;
  /** Raises the button above a bar at the lower edge. */
  position?: 'top';
  /** Closes the dialog as soon as a member is chosen. */
  closesWithMember?: boolean;
}

/** Padding below a list, so that the user can scroll its last rows out from under the button. */
export const roomForManagerButton = { paddingBottom: 90 };
export const roomForRaisedManagerButton = { paddingBottom: 160 };

/**
 * Lets a manager choose whose data this and other screens show: a team's or a member's. Use it on screens that extend
 * `ManagerScreen`.
 */
export function ManagerButton({ title, defaultTitle, position, closesWithMember }: Props) {
  const { Colors, Elevation } = useTheme();
  const navigation = useNavigation();
  const { isManagerMode, team, member } = useViewedParty();
  const { teams, actionStatuses } = useSyncExternalStore(teamStore.subscribe, () => teamStore.getState().currentInfo);
  const areTeamsLoading = hasActionStatuses(actionStatuses, [loadCurrentUserTeams]);
  const chosen = member ?? team;

  useEffect(() => {
    if (isManagerMode && !teams) void teamStore.sendRequest(loadCurrentUserTeams);
  }, [isManagerMode, teams]);

  const open = () =>
    openSelection((party) => {
      if (title) navigation.setOptions({ title: `${party.Name} ${title}` });
      if (closesWithMember && managerChoice.get().member) closeDialog();
    });
  const clear = () => {
    managerChoice.clear();
    if (defaultTitle) navigation.setOptions({ title: defaultTitle });
  };

  if (!isManagerMode) return null;
  return (
    <View style={[styles.layer, position === 'top' && styles.raised]} pointerEvents="box-none">
      {chosen && (
        <View style={styles.choice}>
          <Touchable
            aria-label={t('clear')}
            labelSuffix={chosen.Name}
            eventName="manager_clear"
            onPress={clear}
            style={[styles.clear, Elevation.Level4]}
          >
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
        labelSuffix={chosen?.Name}
        eventName="manager_select"
        disabled={areTeamsLoading}
        onPress={open}
        style={[styles.select, Elevation.Level8, { backgroundColor: Colors.PrimaryDarkColor }]}
      >
        {areTeamsLoading ? (
          <ActivityIndicator size="small" color={Colors.DefaultBackground} />
        ) : member ? (
          <UserImage imageUrl={member.ImageUrl} />
        ) : (
          <Icon outline={team ? 'account-group' : 'account-convert'} size={28} color="DefaultBackground" />
        )}
      </Touchable>
    </View>
  );
}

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
  choice: { width: '60%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  clear: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FD3535',
  },
  name: {
    flex: 1,
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 12,
  },
  select: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
});
