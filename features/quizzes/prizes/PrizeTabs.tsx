import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { compare } from '#/data/core';
import type { Form, FormPrize } from '#/data/records';
import { prizeBands } from '#/features/missions/prizes/prizeBands';
import { Reward } from '#/features/rewards/Reward';
import { ServerIcon, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { SecondaryTabMenu } from '#/ui-kit/menus/SecondaryTabMenu';
import { useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { prizeCaption, winnersText } from './prizeBands';

export interface PrizeTabsProps {
  formDetail: Form | null;
  isLoading?: boolean;
}

// More tabs don't fit side by side.
const maxTabs = 3;

/** The prizes for each range of ranks in a tab, including prizes for a single rank. */
export function PrizeTabs({ formDetail: form, isLoading }: PrizeTabsProps) {
  useLanguage();
  const [chosen, setChosen] = useState(0);
  const prizes = (form?.FormPrizes ?? []).map((prize) => ({ ...prize, MissionPrizeId: prize.FormPrizeId }));
  const bands = prizeBands(prizes).sort((a, b) => compare(a.head.MinLevel, b.head.MinLevel));
  const band = bands[chosen] ?? bands[0];
  const tabs = bands.slice(0, maxTabs).map(({ head }, value) => ({ title: winnersText(head, form), value }));
  return (
    <View style={styles.panel}>
      <SecondaryTabMenu
        items={tabs}
        valueMember="value"
        activeItemValue={chosen}
        onItemSelected={({ value }) => setChosen(value)}
      />
      {band && (
        <>
          <Text weight="700" color="AccentColor">
            {winnersText(band.head, form)}
          </Text>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
            {band.prizes.map((prize, index) => (
              <PrizeTile
                key={`${prize.MissionPrizeId}_${index}`}
                prize={{ ...prize, FormPrizeId: prize.MissionPrizeId }}
              />
            ))}
          </ScrollView>
        </>
      )}
      <AreaLoader isLoading={isLoading} />
    </View>
  );
}

function PrizeTile({ prize }: { prize: FormPrize }) {
  const { Colors } = useTheme();
  if (prize.PrizeType === 'RWD') {
    return <Reward reward={prize.Reward} showDetail imageSize={80} containerStyle={styles.tile} />;
  }
  if (prize.PrizeType !== 'SCR') return null;
  return (
    <View style={styles.tile}>
      <View style={[styles.badge, { backgroundColor: `${Colors.SecondaryColor}1F` }]}>
        <ServerIcon name={prize.ScoreType?.Icon} size={40} color={Colors.PrimaryTextColor} />
      </View>
      <Text size="SmallSize" weight="700" align="center">
        {prizeCaption(prize)}
      </Text>
    </View>
  );
}

export const createFormPrizeTabs = connectSlice(PrizeTabs, ['formDetail']);

const styles = StyleSheet.create({
  panel: { gap: 12 },
  tiles: { gap: 8 },
  tile: { minWidth: 110, alignItems: 'center', gap: 6 },
  badge: { width: 80, height: 80, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
});
