import type { ReactNode } from 'react';
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { ValueInfo } from '#/data/records';
import { Icon } from '../base/Icon';
import { imageLabel } from '../base/imageLabel';
import { isIconName, ServerIcon } from '../base/ServerIcon';
import { Text } from '../base/Text';
import { t, type TextKey, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { isMultiplier, type ValueFormat, valueText } from './valueText';

export interface IValueInfosProps extends ValueFormat {
  valueInfos?: readonly ValueInfo[] | null;
  /** False shows a small minus if there are no values. */
  isNullable?: boolean;
  hideIcon?: boolean;
  /** Stacks the values instead of showing them side by side. */
  isColumn?: boolean;
  /** Shows the icon before the number instead of after it. */
  hasIconFirst?: boolean;
  prefix?: string;
  fontSize?: number;
  /** The font size of a unit without an icon. */
  unitSize?: number;
  iconColor?: string;
  textStyle?: StyleProp<TextStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  renderValue?: (text: string, info: ValueInfo) => ReactNode;
  renderIcon?: (name: string) => ReactNode;
}

const none: readonly ValueInfo[] = [];

const units: Partial<Record<string, TextKey>> = {
  SCR: 'score_lowercase',
  Score: 'score_lowercase',
  Duration: 'seconds',
};

function unitText({ Abbreviation, ValueInfoType = '' }: ValueInfo): string {
  if (Abbreviation) return Abbreviation;
  return ValueInfoType === 'PER' ? '%' : t(units[ValueInfoType] ?? 'count_lowercase');
}

/** Shows values, such as a target or a price, each with its unit or icon. */
export const ValueInfos = memo(function ValueInfos({
  valueInfos,
  isNullable = true,
  hideIcon = false,
  isColumn = false,
  hasIconFirst = false,
  prefix,
  fontSize = 8,
  unitSize = 10,
  iconColor,
  textStyle,
  itemStyle,
  containerStyle,
  renderValue,
  renderIcon,
  ...format
}: IValueInfosProps) {
  const { Colors } = useTheme();
  useLanguage();
  const infos = valueInfos ?? none;
  const textColor = (StyleSheet.flatten(textStyle)?.color as string | undefined) ?? Colors.SecondaryColor;

  const hasIcon = ({ Icon: name }: ValueInfo) => !hideIcon && !!name && (!!renderIcon || isIconName(name));
  const renderUnit = (info: ValueInfo) => {
    if (hideIcon) return null;
    if (!info.Icon || !hasIcon(info)) {
      return (
        <Text size="MinSize" color="SecondaryColor" style={[textStyle, { fontSize: unitSize }]}>
          {unitText(info)}
        </Text>
      );
    }
    const name = info.Icon.replaceAll(' ', '-');
    if (renderIcon) return renderIcon(name);
    return <ServerIcon name={name} size={12} color={iconColor ?? textColor} />;
  };

  const renderItem = (info: ValueInfo, index: number) => {
    const text = `${prefix ? `${prefix}: ` : ''}${isMultiplier(info) ? 'x' : ''}${valueText(info, format)}`;
    const value = renderValue ? (
      renderValue(text, info)
    ) : (
      <Text size={fontSize + 4} color="SecondaryColor" style={textStyle}>
        {text}
      </Text>
    );
    return (
      <View
        key={`vi_${info.Id}_${index}`}
        // Screen readers can't say the unit that an icon shows.
        {...(hasIcon(info) && imageLabel(`${text} ${unitText(info)}`))}
        style={[styles.item, !isColumn && styles.spaced, hasIconFirst && styles.reversed, itemStyle]}
      >
        {hasIcon(info) ? (
          // TalkBack and Firefox would read the number again.
          <View aria-hidden style={styles.value}>
            {value}
          </View>
        ) : (
          value
        )}
        {renderUnit(info)}
      </View>
    );
  };

  return (
    <View style={[isColumn ? styles.column : styles.row, containerStyle]}>
      {infos.map(renderItem)}
      {infos.length === 0 && !isNullable && (
        <View style={!isColumn && styles.spaced}>
          <Icon name="minus" size={8} color={textColor} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  // Padding around the values instead of a gap: React Native below 0.89 adds up gaps with rounding errors, and may wrap
  // the last value although there is room for it. https://github.com/react/yoga/pull/2022
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', marginHorizontal: -4 },
  spaced: { paddingHorizontal: 4 },
  column: { alignItems: 'center' },
  item: { flexDirection: 'row', alignItems: 'baseline', columnGap: 2 },
  reversed: { flexDirection: 'row-reverse' },
  value: { flexShrink: 1 },
});
