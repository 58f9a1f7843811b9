import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { hasActionStatuses } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import type { User } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import type { DrawerState } from './drawerStore';

/** Splits a display name at its last space if the user has no separate names. */
function namesOf({ FirstName, LastName, DisplayName, Name }: User): [first: string, last: string] {
  if (FirstName && LastName) return [FirstName, LastName];
  const fullName = (DisplayName || Name || '').trim();
  const lastSpace = fullName.lastIndexOf(' ');
  return lastSpace < 0 ? [fullName, ''] : [fullName.slice(0, lastSpace), fullName.slice(lastSpace + 1)];
}

function nameOf(user: User, hideLastName: boolean): string {
  const [first, last] = namesOf(user);
  return `${first} ${hideLastName && last ? `${last.charAt(0)}.` : last}`.trim();
}

interface Props {
  isCentered: boolean;
  hideLastName: boolean;
  onPress: () => void;
}

const { loadUser } = myOrganizationAction;

// Keeps the height of a line while it loads. Otherwise the menu would move, and the user might press the wrong entry.
const blank = ' ';

/** The user whose data the drawer shows. */
export function DrawerUser({ isCentered, hideLastName, onPress }: Props) {
  const user = useSelector((state: DrawerState) => state.currentInfo.user);
  const hasDetails = useSelector(
    ({ currentInfo }: DrawerState) => !!currentInfo.user && !hasActionStatuses(currentInfo.actionStatuses, [loadUser]),
  );
  const title = user?.Taxonomies?.find(({ PartyUType }) => PartyUType === 'TIT') ?? user?.Taxonomies?.[0];
  const details = hasDetails ? [title?.Name, user?.Group?.Name] : [blank, blank];
  const align = isCentered ? 'center' : 'left';
  const style = [styles.user, isCentered && styles.centered];
  const card = (
    <>
      <View style={isCentered ? styles.largePhoto : styles.photo}>
        <UserImage imageUrl={user?.ImageUrl} />
      </View>
      <View style={styles.texts}>
        <Text size="TextFieldSize" weight="700" align={align}>
          {user ? nameOf(user, hideLastName) : blank}
        </Text>
        {details.map(
          (detail, line) =>
            !!detail && (
              <Text key={line} size="SmallSize" color="SecondaryTextColor" align={align}>
                {detail}
              </Text>
            ),
        )}
      </View>
    </>
  );
  if (!user) return <View style={style}>{card}</View>;
  return (
    <Touchable eventName="drawer_navigation_Profile" onPress={onPress} style={style}>
      {card}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  user: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  centered: { flexDirection: 'column', paddingVertical: 4 },
  photo: { width: 56, height: 56 },
  largePhoto: { width: 72, height: 72 },
  texts: { flexShrink: 1, gap: 2 },
});
