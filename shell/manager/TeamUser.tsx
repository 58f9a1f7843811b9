import { StyleSheet, View } from 'react-native';
import type { Party } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';

interface Props {
  user?: Party;
  activeUId: string | undefined;
  onUserSelect: (user: Party) => void;
}

export function TeamUser({ user, activeUId, onUserSelect }: Props) {
  const { Colors } = useTheme();
  if (!user) return null;
  const isActive = user.PartyUId === activeUId;
  const textColor = isActive ? 'DefaultBackground' : 'PrimaryDarkColor';
  const title = user.Taxonomies?.[0]?.Name;
  return (
    <Touchable
      eventName={`team_user_${user.PartyUId}`}
      role="radio"
      aria-checked={isActive}
      onPress={() => onUserSelect(user)}
      style={[styles.row, { backgroundColor: isActive ? Colors.PrimaryColor : Colors.LightGray }]}
    >
      <UserImage imageUrl={user.ImageUrl} size={60} style={styles.frame} />
      <View style={styles.texts}>
        <Text weight="700" color={textColor} numberOfLines={1}>
          {user.Name}
        </Text>
        {!!title && (
          <Text size="SmallSize" color={textColor} numberOfLines={1}>
            {title}
          </Text>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8, marginBottom: 8, borderRadius: 12 },
  frame: { borderWidth: 3 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
