import { StyleSheet, View } from 'react-native';
import type { Form, FormPrize } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { formPrizeBands, type RankedForm, winnersText } from './prizeBands';
import { PrizeSections } from './PrizeSections';

interface QuizPrizesProps {
  formDetail?: (Pick<Form, 'FormPrizes'> & RankedForm) | null;
  /** After a run, multipliers don't matter any more. */
  hideMultipliers?: boolean;
}

/** The prizes of a form. If they depend on the rank, a link opens a screen of their own. */
export function QuizPrizes({ formDetail, hideMultipliers = false }: QuizPrizesProps) {
  const { Colors } = useTheme();
  useLanguage();
  const bands = formPrizeBands(formDetail?.FormPrizes);
  const [band] = bands;
  if (!band) return null;
  if (bands.length > 1) {
    const { SourceUType, StatisticPartyUType } = formDetail ?? {};
    return (
      <Touchable
        eventName="QuizRewards"
        onPress={() => navigate('QuizRewards', { prizesLevel: bands, SourceUType, StatisticPartyUType })}
        style={[styles.link, { borderColor: Colors.GrayBackground }]}
      >
        <Text text="missions_tab_prizes" weight="600" />
        <Icon outline="chevron-right" size={24} color="SoftGray" />
      </Touchable>
    );
  }

  const paid = (...mechanisms: string[]) =>
    band.prizes.filter(({ PrizeMechanism }: FormPrize) => mechanisms.includes(PrizeMechanism ?? ''));
  return (
    <View style={styles.panel}>
      <Text text="missions_tab_prizes" weight="700" align="center" />
      {(!!band.MinLevel || !!band.MaxLevel) && (
        <Text size="SmallSize" color="AccentColor" align="center">
          {winnersText(band, formDetail)}
        </Text>
      )}
      <PrizeSections
        perQuestion={hideMultipliers ? paid('MLQ') : paid('MLQ', 'MLT')}
        forTakingPart={paid('FIX', 'VAR')}
      />
    </View>
  );
}

export const createFormPrizes = connectSlice(QuizPrizes, ['formDetail']);

const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
  },
  panel: { gap: 8 },
});
