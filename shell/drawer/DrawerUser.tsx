import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { User } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import type { DrawerState } from './drawerStore';

/** First and last name as far as they are known; a lone display name is split at its last blank. */
function namesOf({ FirstName, LastName, DisplayName, Name }: User): [first: string, last: string] {
  if (FirstName && LastName) return [FirstName, LastName];
  const whole = (DisplayName || Name || '').trim();
  const split = whole.lastIndexOf(' ');
  return split < 0 ? [whole, ''] : [whole.slice(0, split), whole.slice(split + 1)];
}

interface Props {
  isCentred: boolean;
  hideLastName: boolean;
  onPress: () => void;
}

/** Whose figures the drawer shows. */
export function DrawerUser({ isCentred, hideLastName, onPress }: Props) {
  const user = useSelector((state: DrawerState) => state.currentInfo.user);
  if (!user) return null;
  const [first, last] = namesOf(user);
  const title = user.Taxonomies?.find(({ PartyUType }) => PartyUType === 'TIT') ?? user.Taxonomies?.[0];
  const align = isCentred ? 'center' : 'left';
  return (
    <Touchable label="drawer_navigation_Profile" onPress={onPress} style={[styles.user, isCentred && styles.centred]}>
      <View style={isCentred ? styles.largePhoto : styles.photo}>
        <UserImage imageUrl={user.ImageUrl} />
      </View>
      <View style={styles.words}>
        <Text size="TextFieldSize" weight="700" align={align}>
          {`${first} ${hideLastName && last ? `${last.charAt(0)}.` : last}`.trim()}
        </Text>
        {title?.Name ? (
          <Text size="SmallSize" color="SecondaryTextColor" align={align}>
            {title.Name}
          </Text>
        ) : null}
        {user.Group?.Name ? (
          <Text size="SmallSize" color="SecondaryTextColor" align={align}>
            {user.Group.Name}
          </Text>
        ) : null}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  user: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  centred: { flexDirection: 'column', paddingVertical: 4 },
  photo: { width: 56, height: 56 },
  largePhoto: { width: 72, height: 72 },
  words: { flexShrink: 1, gap: 2 },
});
