import { StyleSheet } from 'react-native';
import { myMechanicAction } from '#/data/mechanic';
import { ongoing } from '#/features/quizzes/catalogue/formEpics';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { noShadow, readableOn, useTheme } from '#/ui-kit/theme';

const standings = [
  { title: 'Güncel', value: ongoing },
  { title: 'Geçmiş', value: 'FIN,CMP,FLR,APV' },
];
type Standing = (typeof standings)[number];

type MenuProps = Pick<ISecondaryMenuProps<Standing>, 'activeItemValue' | 'onItemSelected'>;

function StandingMenu(menu: MenuProps) {
  const { Colors } = useTheme();
  const background = Colors.SecondaryBackground;
  return (
    <SecondaryMenu
      {...menu}
      items={standings}
      titleMember="title"
      valueMember="value"
      singleContainerStyle={styles.menu}
      itemStyle={styles.other}
      itemTextStyle={styles.text}
      activeItemTextStyle={[
        styles.text,
        { color: readableOn(background, Colors.PrimaryColor, Colors.PrimaryInvertedColor) },
      ]}
      activeItemStyle={[styles.active, { backgroundColor: background }]}
    />
  );
}

/** Switches between current and past surveys. */
export const createFormStatusList = connectSlice(StandingMenu, { activeItemValue: 'activeFormStatus' }, ({ set }) => ({
  onItemSelected: ({ value }: Standing) => set(myMechanicAction.setFormStatus, value),
}));

const styles = StyleSheet.create({
  menu: { marginHorizontal: 16 },
  // The default background is as light as that of the active item.
  other: { backgroundColor: 'transparent' },
  text: { fontSize: 14, fontWeight: '400' },
  active: { borderWidth: 0, ...noShadow },
});
