import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { ScoreInfo, ValueInfo } from '../../data/records';
import { Button, Text } from '../base';
import { PrimaryMenu } from '../menus/PrimaryMenu';
import { SecondaryMenu } from '../menus/SecondaryMenu';
import { SecondaryTabMenu } from '../menus/SecondaryTabMenu';
import { useTheme } from '../theme';
import { MainToolbar } from '../toolbar/MainToolbar';
import { ScoreList } from '../values/ScoreList';
import { ValueInfos } from '../values/ValueInfos';
import { EmptyState } from '../widgets/EmptyState';
import { Loader } from '../widgets/Loader';
import { type OtpForm, OtpFormContent } from '../widgets/OtpFormContent';
import { ProgressBar } from '../widgets/ProgressBar';
import { SearchBar } from '../widgets/SearchBar';
import { StoryTimer } from '../widgets/StoryTimer';
import type { GalleryEntry } from './GalleryEntry';

const groups = ['Eğitim', 'Saha', 'Satış', 'Müşteri memnuniyeti'].map((title, index) => ({
  value: index + 1,
  title,
  count: index * 7,
}));

function Menus() {
  const [active, setActive] = useState<unknown>(1);
  const model = {
    valueMember: 'value',
    titleMember: 'title',
    activeItemValue: active,
    onItemSelected: (item: { value: number }) => setActive(item.value),
  };
  return (
    <View style={{ gap: 12 }}>
      <PrimaryMenu items={groups} {...model} />
      <SecondaryMenu items={groups} countMember="count" {...model} />
      <SecondaryMenu items={groups.slice(0, 2)} {...model} />
      <SecondaryTabMenu items={groups.slice(0, 3)} {...model} />
    </View>
  );
}

const values: ValueInfo[] = [
  { Id: 1, Value: 1234567, EarnedValue: 820, ValueInfoType: 'SCR', Icon: 'coins' },
  { Id: 2, Value: 3, ValueInfoType: 'CNT' },
  { Id: 3, Value: 12.345, ValueInfoType: 'UNT', Abbreviation: 'kg' },
  { Id: 4, Value: 2, ValueInfoType: 'MLU', Icon: 'gem' },
  { Id: 5, Value: 80, ValueInfoType: 'PER', IsHidden: true },
];
const balances: ScoreInfo[] = [
  { ScoreTypeId: 1, Name: 'Puan', Icon: 'coins', Value: 12450, Ordinal: 3, IsDefault: true },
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
          height={22}
          borderRadius={11}
          barColor={Colors.Progress}
          fillColor={Colors.ProgressBackground}
          startColor={Colors.ProgressStart}
          middleColor={Colors.ProgressMiddle}
          endColor={Colors.ProgressEnd}
        >
          <Text size="MinSize" align="center">{`%${progress}`}</Text>
        </ProgressBar>
      ))}
    </View>
  );
}

function Stories() {
  const [active, setActive] = useState(0);
  const { Colors } = useTheme();
  return (
    <View style={{ flexDirection: 'row', padding: 8, borderRadius: 8, backgroundColor: Colors.PrimaryDarkColor }}>
      {[0, 1, 2].map((story) => (
        <StoryTimer
          key={story}
          totalTime={3000}
          status={story < active ? 'complete' : story === active ? 'active' : 'inactive'}
          onComplete={() => setActive((active + 1) % 3)}
        />
      ))}
    </View>
  );
}

function Code() {
  const form = useRef<OtpForm>(null);
  const [code, setCode] = useState('');
  return (
    <View style={{ gap: 12 }}>
      <OtpFormContent ref={form} onSubmit={setCode} />
      <Text align="center">{code || '·'}</Text>
      <Button title="Reset" look="plain" onPress={() => form.current?.handleReset()} />
    </View>
  );
}

function Loading() {
  const [isLoading, setLoading] = useState(false);
  const load = () => {
    setLoading(true);
    setTimeout(() => setLoading(false), 2000);
  };
  return (
    <View>
      <Button label="raise_loader" title="Load for two seconds" look="outline" onPress={load} />
      <Loader isLoading={isLoading} />
    </View>
  );
}

export const widgetEntries: GalleryEntry[] = [
  { title: 'Menus', draw: Menus },
  {
    title: 'Values',
    draw: () => (
      <View style={{ gap: 8 }}>
        <ValueInfos valueInfos={values} useSeparator />
        <ValueInfos valueInfos={values} showEarnedValue={false} prefix="Hedef" />
        <ValueInfos valueInfos={[]} isNullable={false} />
      </View>
    ),
  },
  {
    title: 'Balances',
    draw: () => (
      <View style={{ gap: 16 }}>
        <ScoreList scoreInfos={balances} showScoreName showDivider />
        <ScoreList scoreInfos={balances} columnCount={1} />
      </View>
    ),
  },
  { title: 'Progress', draw: Bars },
  { title: 'Stories', draw: Stories },
  { title: 'One-time code', draw: Code },
  { title: 'Search', draw: () => <SearchBar onSearchChange={(text) => console.log(text)} /> },
  { title: 'Loader', draw: Loading },
  { title: 'Nothing there', draw: () => <EmptyState /> },
  {
    title: 'Toolbar',
    draw: () => (
      <View style={{ height: 160 }}>
        <MainToolbar user={{ Name: 'Ayşe Yılmaz' }} hasUnread="true" activeIndex={0} />
      </View>
    ),
  },
];
