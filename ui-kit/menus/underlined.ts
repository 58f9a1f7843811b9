import { noShadow, type Theme } from '../theme';

/** Returns styles that turn a `SecondaryMenu` into plain tabs with a line below the active one. */
export function underlined({ Colors }: Theme, minWidth?: number) {
  const tab = {
    backgroundColor: 'transparent',
    borderWidth: 0,
    ...noShadow,
    borderRadius: 0,
    borderBottomWidth: 2,
    borderColor: 'transparent',
    minWidth,
  };
  return {
    itemStyle: tab,
    activeItemStyle: { ...tab, borderColor: Colors.PrimaryColor },
    activeItemTextStyle: { color: Colors.PrimaryDarkColor },
  };
}
