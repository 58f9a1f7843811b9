import { useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import {
  AutocompleteInput,
  Button,
  Carousel,
  type CarouselHandle,
  EmptyState,
  Icon,
  InfoTooltip,
  Loader,
  type OtpForm,
  OtpFormContent,
  ScreenArea,
  type PageOffset,
  SearchBar,
  StoryTimer,
  Text,
  UserImage,
  useTheme,
  WebFrame,
} from '..';
import type { GalleryEntry } from './GalleryEntry';

function Stories() {
  const [told, setTold] = useState(0);
  const [isHeld, setHeld] = useState(false);
  const [isOpen, setOpen] = useState(true);
  const { Colors } = useTheme();
  const statusOf = (story: number) => {
    if (story !== told % 3) return story < told % 3 ? 'complete' : 'inactive';
    return isHeld ? 'stop' : 'active';
  };
  return (
    <View style={styles.stack}>
      {isOpen && (
        <View style={[styles.stories, { backgroundColor: Colors.PrimaryDarkColor }]}>
          {[0, 1, 2].map((story) => (
            <StoryTimer key={story} totalTime={3000} status={statusOf(story)} onComplete={() => setTold(told + 1)} />
          ))}
        </View>
      )}
      <View style={styles.row}>
        <Button title={isHeld ? 'Go on' : 'Hold'} variant="outline" onPress={() => setHeld(!isHeld)} />
        <Text>{`${told} told`}</Text>
        <Button title={isOpen ? 'Close' : 'Open'} variant="outline" onPress={() => setOpen(!isOpen)} />
      </View>
    </View>
  );
}

function Code() {
  const form = useRef<OtpForm>(null);
  const [codes, setCodes] = useState<string[]>([]);
  return (
    <View style={styles.stack}>
      <OtpFormContent ref={form} onSubmit={(code) => setCodes([...codes, code])} />
      <Text align="center">{`Codes: ${codes.join(' ')}`}</Text>
      <Button title="Reset" variant="plain" onPress={() => form.current?.handleReset()} />
    </View>
  );
}

function Search() {
  const [searches, setSearches] = useState<string[]>([]);
  return (
    <View style={styles.stack}>
      <SearchBar onSearchChange={(text) => setSearches([...searches, text])} />
      <SearchBar
        iconPosition="left"
        placeholderText="Sor"
        onSubmitEditing={(text) => setSearches([...searches, text])}
      />
      <Text>{`Searches: ${searches.join(', ')}`}</Text>
    </View>
  );
}

const people = ['Ayşe Yılmaz', 'Kemal Öztürk', 'Zeynep Çetinkayaoğulları'];

function Suggestions() {
  const [text, setText] = useState('');
  return (
    <AutocompleteInput
      items={people.filter((name) => name.toLowerCase().includes(text.toLowerCase()))}
      keyExtractor={(name) => name}
      titleOf={(name) => name}
      text={text}
      onChangeText={setText}
      onItemSelected={setText}
      onClear={() => setText('')}
      placeholder="Kim?"
      emptyText="Kimse yok"
    />
  );
}

/** A tab's screen while it loads. */
function LoadingBesideTabs() {
  const [tab, setTab] = useState(1);
  return (
    <View style={styles.stack}>
      <View style={styles.tabPage}>
        <ScreenArea>
          <Loading eventName="load_in_tab" />
        </ScreenArea>
      </View>
      <Button eventName="next_tab" title={`Tab ${tab}`} variant="plain" onPress={() => setTab(tab + 1)} />
    </View>
  );
}

function Loading({ eventName }: { eventName: string }) {
  const [isLoading, setLoading] = useState(false);
  const [presses, setPresses] = useState(0);
  const load = () => {
    setPresses(presses + 1);
    setLoading(true);
    setTimeout(() => setLoading(false), 2000);
  };
  return (
    <View style={styles.stack}>
      <Button eventName={eventName} title="Load for two seconds" variant="outline" onPress={load} />
      <Text>{`Loaded ${presses} times`}</Text>
      <Loader isLoading={isLoading} />
    </View>
  );
}

function Pages() {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const carousel = useRef<CarouselHandle>(null);
  const [index, setIndex] = useState(0);
  const renderPage = (page: number, _index: number, offset: PageOffset) => {
    const scale = offset.interpolate({ inputRange: [-1, 0, 1], outputRange: [0.8, 1, 0.8], extrapolate: 'clamp' });
    return (
      <Animated.View style={[styles.page, { backgroundColor: Colors.GrayBackground, transform: [{ scale }] }]}>
        <Text>{`Page ${page}`}</Text>
      </Animated.View>
    );
  };
  return (
    <View style={styles.stack}>
      <Carousel
        ref={carousel}
        items={[1, 2, 3]}
        keyExtractor={(page) => page}
        renderItem={({ item, index, offset }) => renderPage(item, index, offset)}
        pageWidth={(width - 32) * 0.65}
        width={width - 32}
        isLooping
        autoPlayMs={5000}
        onSnap={setIndex}
      />
      <View style={styles.row}>
        <Button title="Back" variant="outline" onPress={() => carousel.current?.moveBy(-1)} />
        <Text>{`At page ${index + 1}`}</Text>
        <Button title="Next" variant="outline" onPress={() => carousel.current?.moveBy(1)} />
      </View>
    </View>
  );
}

// Shows what this page can read of the app's storage.
const page = `<body style="font-family: sans-serif"><p>A page of its own</p><script>
  let found;
  try { found = localStorage.length + ' things' } catch { found = 'nothing' }
  window.ReactNativeWebView.postMessage(found);
</script></body>`;

function Frame() {
  const [found, setFound] = useState('');
  return (
    <View style={styles.stack}>
      <WebFrame title="gallery_page" html={page} onMessage={setFound} style={styles.frame} />
      <Text>{`The page found ${found}`}</Text>
    </View>
  );
}

export const widgetEntries: GalleryEntry[] = [
  { title: 'StoryTimer', render: Stories },
  { title: 'OtpFormContent', render: Code },
  { title: 'SearchBar: while typing, on Enter', render: Search },
  { title: 'AutocompleteInput', render: Suggestions },
  { title: 'Loader', render: () => <Loading eventName="raise_loader" /> },
  { title: 'Loader in a tab', render: LoadingBesideTabs },
  { title: 'Carousel: looping, with visible neighbors', render: Pages },
  {
    title: 'InfoTooltip',
    render: () => (
      <View style={styles.row}>
        {['gallery_tip_left', 'gallery_tip_right'].map((label) => (
          <InfoTooltip key={label} eventName={label} tip="23.12.2026 14:05 son tarihli faturaları ifade etmektedir.">
            <Icon outline="information-outline" size={24} />
          </InfoTooltip>
        ))}
      </View>
    ),
  },
  {
    title: 'UserImage',
    render: () => (
      <View style={styles.row}>
        <UserImage size={56} />
        <UserImage size={56} isGrup />
        <UserImage size={56} imageUrl="/pictures/people/ayse.svg" />
      </View>
    ),
  },
  { title: 'WebFrame', render: Frame },
  { title: 'EmptyState', render: () => <EmptyState /> },
];

const styles = StyleSheet.create({
  tabPage: { height: 120 },
  stack: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  stories: { flexDirection: 'row', padding: 8, borderRadius: 8 },
  frame: { height: 60 },
  page: { height: 120, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
});
