import { useScreenSize } from '#/platform/screen';
import type { ISecondaryMenuProps } from '#/ui-kit/menus/SecondaryMenu';
import { underlined } from '#/ui-kit/menus/underlined';
import { createMissionGroupDropDown } from './list/MissionGroupDropDown';
import { createMissionGroupPills } from './list/MissionGroupPills';
import { createMissionStatusList } from './list/MissionStatusList';
import type { MissionListState } from './missionEpics';
import { noShadow, type Theme, useTenant, useTheme } from '#/ui-kit/theme';

const GroupDropDown = createMissionGroupDropDown<MissionListState>('currentInfo');
const GroupPills = createMissionGroupPills<MissionListState>('currentInfo');
const StatusMenu = createMissionStatusList<MissionListState>('currentInfo');

type Look = Pick<
  ISecondaryMenuProps,
  'singleContainerStyle' | 'containerStyle' | 'itemStyle' | 'activeItemStyle' | 'itemTextStyle' | 'activeItemTextStyle'
>;

/** Menus for mission group and status, in the tenant's style. */
export function TenantMissionMenus() {
  const theme = useTheme();
  const { width } = useScreenSize();
  const { missionMenus } = useTenant();

  if (missionMenus === 'filledWhenActive') return menus(filledWhenActive(theme), underlinedStrip(theme));
  if (missionMenus === 'allFilled') return menus(allFilled(theme), underlinedStrip(theme));
  if (missionMenus === 'flat') return menus(flat(theme), underlinedStrip(theme, width * 0.37));
  return <MissionMenus statuses={missionMenus === 'clear' ? { itemStyle: clear } : undefined} />;
}

const menus = (groups: Look, statuses: Look) => (
  <>
    <GroupPills {...groups} singleContainerStyle={[groupsRow, groups.singleContainerStyle]} />
    <StatusMenu {...statuses} />
  </>
);

/** The same menus in the default style. */
export function MissionMenus({ statuses }: { statuses?: Look }) {
  return (
    <>
      <GroupDropDown containerStyle={inset} />
      <StatusMenu singleContainerStyle={inset} {...statuses} />
    </>
  );
}

// As high as the placeholder. Pills without a frame are lower.
const groupsRow = { minHeight: 40 };
// Aligned with the cards below.
const inset = { marginHorizontal: 16 };
const clear = { backgroundColor: 'transparent' } as const;
const clearStrip = { ...clear, paddingHorizontal: 16 };
const frameless = { borderWidth: 0, ...noShadow };

const filledWhenActive = ({ Colors }: Theme): Look => ({
  containerStyle: clearStrip,
  itemStyle: clear,
  activeItemStyle: { ...frameless, backgroundColor: Colors.PrimaryColor },
  activeItemTextStyle: { color: Colors.DefaultBackground },
});

const allFilled = ({ Colors }: Theme): Look => ({
  containerStyle: clearStrip,
  itemStyle: { backgroundColor: Colors.GrayBackground },
  activeItemStyle: { ...frameless, backgroundColor: Colors.PrimaryDarkColor },
  activeItemTextStyle: { color: '#FFFFFF', fontWeight: '700' },
});

const flat = ({ Colors }: Theme): Look => ({
  singleContainerStyle: inset,
  containerStyle: { alignItems: 'stretch', paddingHorizontal: 0, borderRadius: 6 },
  itemStyle: { borderRadius: 6 },
  activeItemStyle: { ...frameless, backgroundColor: Colors.SecondaryMenuBackground },
});

const underlinedStrip = (theme: Theme, minWidth?: number): Look => ({
  containerStyle: clearStrip,
  ...underlined(theme, minWidth),
});
