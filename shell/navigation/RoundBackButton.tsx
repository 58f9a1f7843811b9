/*
 * Shows an arrow on a filled circle, which stands out where the header has no background of its
 * own. The caller decides what a press does.
 */
import { StyleSheet } from 'react-native';
import { Icon, Touchable } from '#/ui-kit/base';
import { hexIsLight } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';

/** The back button of transparent headers. */
export function RoundBackButton({ onPress }: { onPress: () => void }) {
  const { Colors, Text } = useTheme();
  // The arrow must contrast with the circle: a light circle gets the primary color, a dark one the
  // background color.
  const color = hexIsLight(Colors.MainToolbarEnd) ? 'PrimaryColor' : 'DefaultBackground';
  return (
    <Touchable
      aria-label={t('back')}
      eventName="MainMenuIcon"
      onPress={onPress}
      style={[styles.circle, { backgroundColor: Colors.MainToolbarEnd }]}
    >
      <Icon outline="arrow-left" size={Text.HeaderHugeSize} color={color} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ circle: { marginLeft: 16, marginRight: 8, borderRadius: 50, padding: 4 } });
