import { View } from 'react-native';
import type { ScoreInfo, ValueInfo } from '#/data/records';
import { ProgressArc, ProgressBar, ScoreList, Text, useTheme, ValueInfos } from '..';
import type { GalleryEntry } from './GalleryEntry';

const values: ValueInfo[] = [
  { Id: 1, Value: 1234567, EarnedValue: 820, ValueInfoType: 'SCR', Icon: 'coins' },
  { Id: 2, Value: 3, ValueInfoType: 'CNT' },
  { Id: 3, Value: 12.345, ValueInfoType: 'UNT', Abbreviation: 'kg' },
  { Id: 4, Value: 2, ValueInfoType: 'MLU', Icon: 'gem' },
  { Id: 5, Value: 80, ValueInfoType: 'PER', IsHidden: true },
];
const balances: ScoreInfo[] = [
  { ScoreTypeId: 1, Name: 'Harcanabilir puanlarım', Icon: 'coins', Value: 12450, Ordinal: 3, IsDefault: true },
  { ScoreTypeId: 2, Name: 'Elmas', Icon: 'gem', Value: 18, Ordinal: 2 },
  { ScoreTypeId: 3, Name: 'Certificate', Icon: 'medal', Value: 4, Ordinal: 1 },
];

function Bars() {
  const { Colors } = useTheme();
  return (
    <View style={{ gap: 10 }}>
      {[25, 55, 90].map((progress) => (
        <ProgressBar
          key={progress}
          progress={progress}
          height={progress === 90 ? 8 : 22}
          borderRadius={11}
          barColor={Colors.Progress}
          fillColor={Colors.ProgressBackground}
          startColor={Colors.ProgressStart}
          middleColor={Colors.ProgressMiddle}
          endColor={Colors.ProgressEnd}
        >
          {progress < 90 && <Text size="MinSize" align="center">{`%${progress}`}</Text>}
        </ProgressBar>
      ))}
      <ProgressArc
        progress={70}
        size={80}
        strokeWidth={8}
        color={Colors.PrimaryColor}
        trackColor={Colors.GrayBackground}
      />
    </View>
  );
}

export const valueEntries: GalleryEntry[] = [
  {
    title: 'ValueInfos: grouped, with a prefix and hidden ones, larger, none',
    render: () => (
      <View style={{ gap: 8 }}>
        <ValueInfos valueInfos={values} useSeparator />
        <ValueInfos valueInfos={values} showEarnedValue={false} prefix="Hedef" />
        <ValueInfos valueInfos={values.slice(0, 2)} useSeparator fontSize={16} />
        <ValueInfos valueInfos={[]} isNullable={false} />
      </View>
    ),
  },
  {
    title: 'ScoreList: two columns, three, one row',
    render: () => (
      <View style={{ gap: 16 }}>
        <ScoreList scoreInfos={balances} showScoreName showDivider />
        <ScoreList scoreInfos={balances} columnCount={3} showScoreName showDivider />
        <ScoreList scoreInfos={balances} columnCount={1} />
      </View>
    ),
  },
  { title: 'Progress', render: Bars },
];
