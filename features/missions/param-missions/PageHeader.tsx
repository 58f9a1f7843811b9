import { StyleSheet, View } from 'react-native';
import { Text } from '#/ui-kit/base';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { LastCalculation } from './LastCalculation';
import { cardMargin } from './pageSizes';

interface PageHeaderProps {
  title?: string;
  /** The date up to which the values below are complete. */
  lastCalculation?: string | null;
  /** Shows a retry button for the leaderboard. It can't be on the page, where a press opens the mission. */
  isRankMissing?: boolean;
}

/** Keeps its height without a title, so the pages below don't jump. */
export function PageHeader({ title = '', lastCalculation, isRankMissing }: PageHeaderProps) {
  return (
    <View style={styles.header}>
      <Text
        size="HeaderSize"
        weight="600"
        color="PrimaryDarkColor"
        numberOfLines={1}
        role={title ? 'heading' : undefined}
        testID="paramMissionHeader"
        style={styles.title}
      >
        {title}
      </Text>
      {isRankMissing && <AsyncValue value={null}>{() => null}</AsyncValue>}
      {!!lastCalculation && <LastCalculation lastCalculation={lastCalculation} labelSuffix={title} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // Aligned with the cards below.
  header: { height: 36, marginHorizontal: cardMargin, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
});
