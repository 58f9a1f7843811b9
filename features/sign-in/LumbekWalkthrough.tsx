/*
 * Shows a fixed list of introduction pages in a carousel, each on its own gradient, with the dots
 * laid over the bottom. The carousel reports the page it has snapped to, and that one index
 * decides both the marked dot and whether the button is there. A press on a dot goes the other
 * way: it asks the carousel to scroll and leaves the index to the next report. The button on the
 * last page resets navigation to LoginUsername. The version check on mount and the store reset on
 * unmount come from SignInScreen.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { reset } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { Illustration, type IllustrationName } from './components/Illustration';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import { SignInScreen } from './SignInScreen';

/**
 * The order here is the order on the screen. The titles double as list keys, so they must differ
 * from each other.
 */
const pages: { title: string; description: string; image: IllustrationName; gradient: [string, string] }[] = [
  {
    title: 'HOŞGELDİN!',
    description: 'Uygulamamıza hoşgeldin. Seni aramızda görmek harika!',
    image: 'adventure',
    gradient: ['#F4F9EC', '#CFE3B4'],
  },
  {
    title: 'BAŞARIMLARLA BECERİLERİNİ HERKESE GÖSTER!',
    description: 'Kazandığın başarımlarla işinde en iyilerinden olduğunu göster.',
    image: 'race',
    gradient: ['#FDF6EC', '#F6D9B8'],
  },
  {
    title: 'GÖREVLERİ TAMAMLA, ÖDÜLLERİ KAZAN',
    description: 'Uygulamanın içerisindeki çeşitli görevleri tamamlayarak ödülleri kazan ve yarıştaki herkesi geç!',
    image: 'rewards',
    gradient: ['#F1F8F6', '#BFE0D6'],
  },
  {
    title: 'HEDEFLERİNE NE KADAR YAKIN OLDUĞUNU GÖR!',
    description:
      'Ana sayfadaki istatistikler ekranıyla ne kadar prim kazandığını ve haftalık hedeflerinin ne kadarını tamamladığını anlık olarak takip et!',
    image: 'dataEntry',
    gradient: ['#F3F6FC', '#C5D5EF'],
  },
];

/**
 * A function component of its own because it calls hooks, which a class such as LumbekWalkthrough
 * can't do.
 */
function WalkthroughPages() {
  const { Colors, Elevation } = useTheme();
  // The width makes a page as wide as the screen. The height sets the space above the texts: 0.12
  // of it, so 96 on a screen 800 high.
  const { width, height } = useScreenSize();
  // The overlays add the bottom inset themselves: with an inset of 34, the dots sit 54 above the
  // edge and the button 84.
  const insets = useSafeAreaInsets();
  // Null until the carousel has mounted, hence the optional call when a dot is pressed.
  const pager = useRef<CarouselHandle>(null);
  // Set by onSnap alone. With four pages, the button appears at index 3 and goes again when the
  // user returns to index 2.
  const [activeIndex, setActiveIndex] = useState(0);
  return (
    <View style={styles.screen}>
      <Carousel
        ref={pager}
        onSnap={setActiveIndex}
        items={pages}
        keyExtractor={({ title }) => title}
        pageWidth={width}
        style={styles.pages}
        renderItem={({ item: { title, description, image, gradient } }) => (
          <LinearGradient colors={gradient} style={styles.screen}>
            <View style={[styles.texts, { marginTop: height * 0.12 }]}>
              <Text size="HeaderHugeSize" weight="700" color="PrimaryDarkColor" align="center" role="heading">
                {title}
              </Text>
              <Text size="TextFieldSize" color="PrimaryDarkColor" align="center">
                {description}
              </Text>
            </View>
            <View style={styles.picture}>
              <Illustration name={image} width="86%" height="86%" style={styles.drawing} />
            </View>
          </LinearGradient>
        )}
      />
      {activeIndex === pages.length - 1 && (
        <Touchable
          onPress={() => reset('LoginUsername')}
          style={[
            styles.next,
            Elevation.Level4,
            { bottom: insets.bottom + 50, backgroundColor: Colors.DefaultBackground },
          ]}
        >
          <Text text="dialog_continue_upper" weight="700" color="PrimaryColor" />
        </Touchable>
      )}
      <View style={[styles.dots, { bottom: insets.bottom + 20 }]}>
        <PageDots count={pages.length} activeIndex={activeIndex} onPress={(index) => pager.current?.scrollTo(index)} />
      </View>
    </View>
  );
}

/** The introduction of one tenant, with its own pictures. */
export class LumbekWalkthrough extends SignInScreen {
  renderContent() {
    return <WalkthroughPages />;
  }
}

/**
 * The bottom margin of the picture keeps room for the button: without an inset, its offset of 50
 * and its height of 40 add up to those 90. Change them together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  pages: { flex: 1 },
  texts: { paddingHorizontal: 24, gap: 12, alignSelf: 'center', maxWidth: 480 },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'center', marginBottom: 90 },
  // Fills the room that the texts leave, without taking any itself.
  drawing: { position: 'absolute' },
  next: {
    position: 'absolute',
    width: '90%',
    maxWidth: 440,
    height: 40,
    borderRadius: 8,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dots: { position: 'absolute', left: 0, right: 0 },
});
