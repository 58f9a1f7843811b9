import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { noShadow, useTenant, useTheme } from '#/ui-kit/theme';

interface Props {
  active: string | null;
  /** The reward types of the tenant's own goods, as the screen's requests need them. */
  ownGoods: string;
  onSelect: (type: string) => void;
}

export const voucherType = 'XPH';

/** Tabs for vouchers and the tenant's own goods, in tenants that have both. */
export function TypeTabs({ active, ownGoods, onSelect }: Props) {
  const { Colors } = useTheme();
  const { ownGoodsTab, hasTertiaryTabLine } = useTenant();
  if (!ownGoodsTab) return null;
  const color = hasTertiaryTabLine ? Colors.TertiaryColor : Colors.PrimaryColor;
  return (
    <SecondaryMenu
      items={[
        { title: 'Puan Harca', value: voucherType },
        { title: ownGoodsTab, value: ownGoods },
      ]}
      activeItemValue={active}
      onItemSelected={({ value }) => onSelect(value)}
      itemStyle={flat}
      activeItemStyle={{ ...flat, borderBottomWidth: 3, borderBottomColor: color }}
      itemTextStyle={{ fontSize: 16, color: '#6B6D74' }}
      activeItemTextStyle={{ color: Colors.PrimaryTextColor, fontWeight: '600' }}
    />
  );
}

const flat = { backgroundColor: 'transparent', borderWidth: 0, borderRadius: 0, ...noShadow };
