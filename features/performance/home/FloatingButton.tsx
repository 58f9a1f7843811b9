/*
 * Draws the round shortcuts that float over the home screen, in the form that the tenant's
 * `floatingButton` selects. "declare" and "grade" give a single button that navigates at once, and
 * other values give two buttons with a menu each. One state value names the open menu, so two
 * can't be open together. A chosen entry closes its menu before it runs.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import { Icon, type OutlineIconName, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme, visibleOn } from '#/ui-kit/theme';
import { openQuickDeclaration } from '../declaring/QuickDeclaration';
import { levelToPass } from '../months/levelToPass';

interface Props {
  /** The mission that grades the user. */
  activeMission: Mission | null | undefined;
  /** The mission with the user's targets. */
  missionParam?: Mission | null;
  /** True while a manager views another party. A sale that they declare would still be their own. */
  isViewingOthers?: boolean;
}

interface Entry {
  name: string;
  icon: OutlineIconName;
  open: () => void;
}

const declaring: readonly Entry[] = [
  { name: 'Hızlı Veri Girişi', icon: 'database-outline', open: openQuickDeclaration },
];
/**
 * Built on each render, unlike the fixed list above, because the second entry depends on the
 * targets. Without them the menu has one entry, and with them two.
 */
const performance = (targets: Mission | null | undefined): Entry[] => [
  { name: 'Aylık Performans', icon: 'chart-line', open: () => navigate('MonthlyPerformance') },
  ...(targets
    ? [
        {
          name: 'Hedef Tablosu',
          icon: 'target' as const,
          open: () => navigate('MissionDetail', { missionInfo: targets }),
        },
      ]
    : []),
];

/** The tenant's shortcuts on the home screen, to declaring a sale and to the user's performance. */
export function FloatingButton({ activeMission, missionParam, isViewingOthers }: Props) {
  const { floatingButton } = useTenant();
  // Stays above the early returns although single buttons have no menu, since hooks must run in
  // the same order on each render.
  const [open, setOpen] = useState<'declaring' | 'performance' | null>(null);
  if (floatingButton === 'declare') {
    if (isViewingOthers) return null;
    return <RoundButton eventName="declare" icon="database-plus-outline" onPress={() => navigate('DataEntry')} />;
  }
  // Needs a level that the user can still pass according to `levelToPass`. Without one there is no
  // button at all.
  if (floatingButton === 'grade') {
    if (!levelToPass(activeMission)) return null;
    return <RoundButton eventName="grade" icon="chart-line" onPress={() => navigate('GradingPerformance')} />;
  }
  // A press on the button of the open menu closes it, and a press on the other button switches
  // menus. From "declaring", a press on performance gives "performance", and a second press gives
  // null. The keyboard is dismissed because it could cover the menu at the bottom.
  const toggle = (menu: 'declaring' | 'performance') => {
    Keyboard.dismiss();
    setOpen(open === menu ? null : menu);
  };
  // The menu closes first, so it isn't still open when the user comes back from the screen that
  // the entry opens.
  const choose = (entry: Entry) => {
    setOpen(null);
    Keyboard.dismiss();
    entry.open();
  };
  // The menu for declaring tests `isViewingOthers` itself, not just its button. Otherwise a menu
  // that was open when a manager switched to another party would stay, without a button to close
  // it.
  return (
    <>
      {open === 'declaring' && !isViewingOthers && <Menu entries={declaring} onChoose={choose} />}
      {open === 'performance' && <Menu entries={performance(missionParam)} isLeft onChoose={choose} />}
      {!isViewingOthers && (
        <RoundButton
          icon={open === 'declaring' ? 'close' : 'database-plus-outline'}
          isOpen={open === 'declaring'}
          onPress={() => toggle('declaring')}
        />
      )}
      <RoundButton
        icon={open === 'performance' ? 'close' : 'chart-line'}
        isLeft
        isOpen={open === 'performance'}
        onPress={() => toggle('performance')}
      />
    </>
  );
}

/**
 * The buttons show no text, so these words are their only names for screen readers. The keys are
 * also the type of the `icon` prop, so a new icon needs an entry here.
 */
const wordsOf = {
  close: 'dialog_close_lowercase',
  'chart-line': 'activity_performance',
  'database-plus-outline': 'floating_filed_header',
} as const;

interface RoundButtonProps {
  eventName?: string;
  icon: keyof typeof wordsOf;
  isLeft?: boolean;
  /** Only for buttons with a menu. */
  isOpen?: boolean;
  onPress: () => void;
}

function RoundButton({ eventName, icon, isLeft, isOpen, onPress }: RoundButtonProps) {
  const { Colors, Elevation } = useTheme();
  // The buttons with menus have a fixed blue, and the others take the theme's primary color. The
  // icon's color is derived from this background, so both have to change together.
  const background = useTenant().floatingButton === 'menus' ? '#44C0EB' : Colors.PrimaryColor;
  return (
    <Touchable
      eventName={eventName}
      aria-label={t(wordsOf[icon])}
      aria-expanded={isOpen}
      onPress={onPress}
      style={[styles.button, isLeft ? styles.left : styles.right, Elevation.Level4, { backgroundColor: background }]}
    >
      <Icon outline={icon} size={32} color={visibleOn(background, Colors.DefaultBackground)} />
    </Touchable>
  );
}

interface MenuProps {
  entries: readonly Entry[];
  isLeft?: boolean;
  onChoose: (entry: Entry) => void;
}

/**
 * Opens on the same side as its button. The names serve as keys, so they must differ within a
 * menu.
 */
function Menu({ entries, isLeft, onChoose }: MenuProps) {
  const { Elevation } = useTheme();
  return (
    <View role="menu" style={[styles.menu, isLeft ? styles.left : styles.right, Elevation.Level4]}>
      {entries.map((entry, index) => (
        <Touchable
          key={entry.name}
          role="menuitem"
          onPress={() => onChoose(entry)}
          style={[styles.entry, index > 0 && styles.separated]}
        >
          <Text style={styles.name}>{entry.name}</Text>
          <Icon outline={entry.icon} size={20} />
        </Touchable>
      ))}
    </View>
  );
}

/**
 * Maps each prop to a field with another name. `isViewingOthers` isn't among them, and counts as
 * false unless it is passed.
 */
export const createFloatingButton = connectSlice(FloatingButton, {
  activeMission: 'missionDetail',
  missionParam: 'paramMission',
});

/**
 * The button ends 79 above the bottom edge, 24 plus its height of 55, so a menu at 90 leaves a gap
 * of 11. Change these numbers together, or the menu covers its button.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    zIndex: 10,
    bottom: 24,
    width: 55,
    height: 55,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { left: 20 },
  right: { right: 20 },
  menu: { position: 'absolute', zIndex: 10, bottom: 90, width: 200, borderRadius: 8, backgroundColor: '#FFFFFF' },
  entry: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 12 },
  separated: { borderTopWidth: 1, borderColor: '#E3E8EF' },
  name: { flex: 1 },
});
