import { StyleSheet } from 'react-native';
import { myMechanicAction } from '#/data/mechanic';
import { openStatuses } from '#/features/quizzes/catalogue/formEpics';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { noShadow, readableOn, useTheme } from '#/ui-kit/theme';

const statusTabs = [
  { title: 'Güncel', value: openStatuses },
  { title: 'Geçmiş', value: 'FIN,CMP,FLR,APV' },
];
type StatusTab = (typeof statusTabs)[number];

type MenuProps = Pick<ISecondaryMenuProps<StatusTab>, 'activeItemValue' | 'onItemSelected'>;

function StatusMenu(menu: MenuProps) {
  const { Colors } = useTheme();
  const background = Colors.SecondaryBackground;
  return (
    <SecondaryMenu
      {...menu}
      items={statusTabs}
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
export const createFormStatusList = connectSlice(StatusMenu, { activeItemValue: 'activeFormStatus' }, ({ set }) => ({
  onItemSelected: ({ value }: StatusTab) => set(myMechanicAction.setFormStatus, value),
}));

const styles = StyleSheet.create({
  menu: { marginHorizontal: 16 },
  // The default background is as light as that of the active item.
  other: { backgroundColor: 'transparent' },
  text: { fontSize: 14, fontWeight: '400' },
  active: { borderWidth: 0, ...noShadow },
});
