import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Chapter, RewardDefinition } from '#/data/records';
import { LastBadges } from '#/features/rewards/badges/LastBadges';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Button, Text } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';
import { closeDialog, showCard } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';

const rewardsOf = ({ PartyMissions }: Chapter): RewardDefinition[] =>
  (PartyMissions ?? []).flatMap(({ Nodes }) =>
    (Nodes ?? []).flatMap(({ Prizes }) => (Prizes ?? []).flatMap(({ Reward }) => Reward ?? [])),
  );

/** Shows the badges that the user needs to open the next chapter. */
export function showChapterPrizes(chapter: Chapter): void {
  const rewards = rewardsOf(chapter);
  if (!rewards.length) return;
  showCard(chapter.Name, <ChapterPrizes name={chapter.Name} rewards={rewards} />, 'BottomSheet');
}

interface ChapterPrizesProps {
  name?: string;
  rewards: readonly RewardDefinition[];
}

function ChapterPrizes({ name, rewards }: ChapterPrizesProps) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const { bottom } = useSafeAreaInsets();
  const badge = { width: 100 * useFontScale() };
  return (
    <View style={[styles.content, { width, paddingBottom: bottom + 16 }]}>
      <SheetShape />
      <View style={[styles.handle, { backgroundColor: Colors.AccentColor }]} />
      <Text size="HeaderSize" weight="700" align="center">
        {name}
      </Text>
      <Text align="center" style={styles.text}>
        {`${t('quiz_journey_description1')} ${t('quiz_journey_description2')}`}
      </Text>
      <LastBadges lastRewards={rewards} hideHeader contentStyle={badge} rewardStyle={styles.picture} />
      <Button
        text="dialog_continue_upper"
        eventName="dialog_positive_button"
        variant="positive"
        onPress={closeDialog}
        style={styles.button}
      />
    </View>
  );
}

/** The wave at the top of the sheet, drawn for a width of 374. */
function SheetShape() {
  const { width } = useScreenSize();
  return (
    <Svg width={width + 2} height={40} viewBox="0 0 374 40" preserveAspectRatio="none" aria-hidden style={styles.wave}>
      <Path d="M0 40V26C60 4 118 0 187 12s128 14 187-2v30z" fill="#FFFFFF" />
    </Svg>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 16, backgroundColor: '#FFFFFF' },
  wave: { position: 'absolute', top: -39, left: -1 },
  handle: { alignSelf: 'center', width: 64, height: 4, borderRadius: 4, marginBottom: 20 },
  text: { marginTop: 8, marginBottom: 12 },
  picture: { width: 80, height: 80 },
  button: { marginTop: 16 },
});
