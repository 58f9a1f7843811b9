import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { noShadow, useTenant, useTheme } from '#/ui-kit/theme';

interface Props {
  active: string | null;
  /** What the firm's own goods are asked for with. */
  ownGoods: string;
  onSelect: (type: string) => void;
}

export const voucherType = 'XPH';

/** Vouchers and the firm's own goods, where there are both. */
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
