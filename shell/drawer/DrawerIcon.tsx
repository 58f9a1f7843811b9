/*
 * Picks the picture for a menu entry from the icon name in its data. A table maps the name to a
 * drawing, and the tenant's `hasOwnDrawerLook` decides which table and which color apply. Names
 * without a drawing fall back to an outline icon.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type OutlineIconName } from '#/ui-kit/base';
import type { DrawingName } from '#/ui-kit/pictures';
import { Drawing } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';

const drawings: Record<string, DrawingName> = {
  home: 'home',
  database: 'transactions',
  'account-switch-outline': 'compare',
  quiz: 'quiz',
  'cart-outline': 'market',
  'flag-outline': 'achievements',
  information: 'tips',
  rss: 'newsFeed',
  'message-alert-outline': 'feedback',
  'help-circle': 'help',
  cog: 'settings',
  'exit-to-app': 'signOut',
  advice: 'advice',
};

/** For the option `hasOwnDrawerLook`. */
const customDrawings: Record<string, DrawingName> = {
  'cart-outline': 'storefront',
  'flag-outline': 'cup',
  information: 'info',
  rss: 'newsFeed',
  'message-alert-outline': 'chat',
  'help-circle': 'help',
  cog: 'settings',
  'exit-to-app': 'signOut',
};

interface Props {
  /** The name in the menu entry. */
  name: string;
  isHighlighted?: boolean;
  /** A reply to the user's feedback is unread. */
  isUnread?: boolean;
}

/** The icon of a menu entry. The feedback icon can have a dot. */
export function DrawerIcon({ name, isHighlighted = false, isUnread = false }: Props) {
  const { Colors, Text: Sizes } = useTheme();
  const { hasOwnDrawerLook } = useTenant();
  // The tables aren't merged. With `hasOwnDrawerLook`, `home` has no entry in `customDrawings` and
  // becomes an outline icon, although `drawings` has one.
  const drawing = (hasOwnDrawerLook ? customDrawings : drawings)[name];
  // Only drawings use this color. The outline icon keeps `SecondaryColor`, highlighted or not.
  const color = isHighlighted
    ? Colors.DefaultBackground
    : hasOwnDrawerLook
      ? Colors.SecondaryColor
      : Colors.PrimaryDarkColor;
  const icon = drawing ? (
    <Drawing name={drawing} size={name === 'quiz' ? 26 : Sizes.HeaderHugeSize} fillSecondary={color} />
  ) : (
    <Icon outline={name as OutlineIconName} size={Sizes.HeaderHugeSize} color="SecondaryColor" />
  );
  // The list passes the same `isUnread` to all its rows, so the icon's name decides here who can
  // show the dot.
  if (name !== 'message-alert-outline') return icon;
  return (
    <View style={styles.withDot}>
      {icon}
      {isUnread && (
        <View
          role="img"
          aria-label={t('feedback_unread')}
          testID="feedback_unread"
          style={[styles.dot, { backgroundColor: Colors.ErrorColor }]}
        />
      )}
    </View>
  );
}

/**
 * The dot is positioned against the 24 by 24 box and sticks out of its top right corner by 2.
 */
const styles = StyleSheet.create({
  withDot: { width: 24, height: 24 },
  dot: { position: 'absolute', top: -2, right: -2, width: 6, height: 6, borderRadius: 100 },
});
