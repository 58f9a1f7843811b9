/*
 * Picks the group and status menus for the theme in use and gives them their styles. Three kinds
 * of theme get groups as pills and statuses as underlined tabs, put together by menus from two
 * Look objects; the rest get the drop-down with the plain status menu. The looks that need colours
 * are functions of the theme, so they follow it at each render.
 */
import { useWindowDimensions } from 'react-native';
import type { ISecondaryMenuProps } from '../../../ui-kit/menus/SecondaryMenu';
import { createMissionGroupList as createGroupDropDown } from '../../../ui-kit/missions/list/MissionGroupDropDown';
import { createMissionGroupList as createGroupPills } from '../../../ui-kit/missions/list/MissionGroupPills';
import { createMissionStatusList } from '../../../ui-kit/missions/list/MissionStatusList';
import { type Theme, useTheme } from '../../../ui-kit/theme';

/**
 * Both group menus come from factories of the same name, told apart by the aliases in the imports.
 * They are made once here so that they keep their state between renders.
 */
const GroupDropDown = createGroupDropDown('currentInfo');
const GroupPills = createGroupPills('currentInfo');
const StatusMenu = createMissionStatusList('currentInfo');

type Look = Pick<
  ISecondaryMenuProps,
  'singleContainerStyle' | 'containerStyle' | 'itemStyle' | 'activeItemStyle' | 'itemTextStyle' | 'activeItemTextStyle'
>;

/** Groups and statuses above a list of missions, in the look that the tenant wants. */
export function MissionMenus() {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const { AppTheme } = theme;

  // The first match wins. This test minds upper and lower case, the next one does not, and
  // 'DunmarIfa' has to match in full.
  if (AppTheme.includes('Velmora')) return menus(filledWhenActive(theme), underlined(theme));
  if (AppTheme.toLowerCase().includes('zarel')) return menus(allFilled(theme), underlined(theme));
  // Each status tab gets 37 percent of the window, about 144 of 390; without a width, as in the
  // calls above, no fixed one is set.
  if (AppTheme === 'DunmarIfa') return menus(flat, underlined(theme, width * 0.37));
  return (
    <>
      <GroupDropDown />
      <StatusMenu {...(AppTheme.includes('Solvar') && { itemStyle: clear })} />
    </>
  );
}

function menus(groups: Look, statuses: Look) {
  return (
    <>
      <GroupPills {...groups} />
      <StatusMenu {...statuses} />
    </>
  );
}

const clear = { backgroundColor: 'transparent' } as const;

const filledWhenActive = ({ Colors }: Theme): Look => ({
  containerStyle: clear,
  itemStyle: clear,
  activeItemStyle: { backgroundColor: Colors.PrimaryColor },
  activeItemTextStyle: { color: Colors.DefaultBackground },
});

const allFilled = ({ Colors }: Theme): Look => ({
  containerStyle: clear,
  itemStyle: { backgroundColor: Colors.GrayBackground },
  activeItemStyle: { backgroundColor: Colors.PrimaryDarkColor },
  activeItemTextStyle: { color: '#FFFFFF', fontWeight: '700' },
});

const flat: Look = { singleContainerStyle: { marginHorizontal: 16 }, containerStyle: { paddingHorizontal: 0, borderRadius: 0 } };

/** Plain tabs with a line under the active one. */
const underlined = ({ Colors }: Theme, width?: number): Look => {
  // Inactive tabs carry the two-pixel line as well, only transparent, so that a tab keeps its
  // height when it becomes active and just the colour changes.
  const tab = { ...clear, borderRadius: 0, borderWidth: 0, borderBottomWidth: 2, borderColor: 'transparent', width } as const;
  return {
    containerStyle: clear,
    itemStyle: tab,
    activeItemStyle: { ...tab, borderColor: Colors.PrimaryColor, elevation: 0, shadowOpacity: 0 },
    activeItemTextStyle: { color: Colors.PrimaryDarkColor },
  };
};
