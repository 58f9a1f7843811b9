import { StyleSheet, View } from 'react-native';
import type { Id, Mission } from '#/data/records';
import { Icon, Text } from '#/ui-kit/base';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { dateText, useLanguage } from '#/ui-kit/texts';
import { firstDayOf } from '#/ui-kit/texts/dateText';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { monthsBeside } from './monthRules';

interface Props {
  months: readonly Mission[] | null;
  shown: Mission;
  onChoose: (missionId: Id) => void;
}

/** Chooses a month, and shows the time of its last transaction. */
export function MonthMenu({ months, shown, onChoose }: Props) {
  const { Colors } = useTheme();
  useLanguage();
  const items = monthsBeside(months, shown).map(({ MissionId, BeginTime }) => ({
    value: MissionId,
    text: firstDayOf(BeginTime)?.format('MMMM') ?? '',
  }));
  return (
    <View>
      {!!shown.LastItemTime && (
        <View style={[styles.banner, { backgroundColor: Colors.PrimaryTextColor }]}>
          <Icon name="clock" size={12} color="DefaultBackground" />
          <Text size="SmallSize" color={readableOn(Colors.PrimaryTextColor, Colors.DefaultBackground)}>
            {`Son İşlem Tarihi: ${dateText(shown.LastItemTime, 'DD.MM.YYYY | HH:mm')}`}
          </Text>
        </View>
      )}
      <PrimaryMenu
        items={items}
        titleMember="text"
        valueMember="value"
        activeItemValue={shown.MissionId}
        onItemSelected={({ value }) => onChoose(value)}
        showSingleItem
      >
        <Icon outline="calendar-blank-outline" size={20} />
      </PrimaryMenu>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 12,
  },
});
