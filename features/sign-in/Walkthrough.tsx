/*
 * Leads the user through introduction pages, by carousel, dots, a skip button and a main button.
 * The route parameter appId decides twice: first which list of pages is shown, then where the main
 * button leads from the last page. The active index is shared state: the carousel sets it when it
 * snaps to a page, and the buttons and dots set it themselves before they scroll the carousel.
 * Whether that index is the last one decides what the main button says and does, and whether
 * skipping is offered.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { settings } from '#/config/settings';
import { useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { reset } from '#/ui-kit/navigation';
import { tenant, useTheme } from '#/ui-kit/theme';
import { Illustration, type IllustrationName } from './components/Illustration';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import type { WalkthroughParams } from './routes';
import { switchApp } from '#/shell/session/switchApp';
import { SignInScreen } from './SignInScreen';

/**
 * The title is also the key of the page in the carousel, so it must be unique within its list.
 */
interface Page {
  title: string;
  description: string;
  image: IllustrationName;
}

const introduction: Page[] = [
  {
    title: 'Macerana Hazır Mısın?',
    description:
      'Eğlenceli görevlerle rakiplerine meydan oku, liderlik sıralamalarında yüksel! Görevleri tamamlayarak puanlar ve rozetler kazan, puanlarını çeşitli ödüllerle harca! 🚀',
    image: 'adventure',
  },
  {
    title: 'Yarışa Katıl!',
    description:
      'Tatlı rekabetlerle gücünü göster, görevlerini tamamla ve kendini kanıtla. Aylık satış performansını takip ederken, yükselmek için elinden geleni yap! 🥳',
    image: 'race',
  },
  {
    title: 'Ödüller Kazan!',
    description:
      'Başarılarını çeşitli ödüllerle taçlandır! Kişisel ve ekip başarılarına dayalı ödülleri, kazanımları ve harcayabileceğin puanları elde et! 🎉',
    image: 'rewards',
  },
];
/**
 * A list of one page makes index 0 the last one: the skip button never shows, and the first press
 * on the main button finishes.
 */
const dataEntryPages: Page[] = [
  {
    title: 'Satış ve Kazanç Takibi',
    description: 'Sorvanti+ mobil uygulamasıyla artık hızlı veri girişlerini telefonundan da yapabileceksin.',
    image: 'dataEntry',
  },
];
const otherAppPages: Page[] = [
  {
    title: 'Maceralar Seni Bekliyor!',
    description:
      'Brellium uygulamasıyla beraber artık sana özel olarak hazırlanmış görevlerini takip edebilir, liderlik tablolarında zirveye ulaşmak için yarışabilir ve sürpriz ödülleri kazanabilirsin.',
    image: 'treasure',
  },
];

/**
 * A missing, empty or zero appId gives the general introduction. Number() lets an id that arrives
 * as a numeric string match the setting too; one that isn't numeric becomes NaN, equals nothing
 * and gets otherAppPages.
 */
function getWalktroughList(appId: WalkthroughParams['appId']): Page[] {
  if (!appId) return introduction;
  return Number(appId) === settings.sorvantiAppId ? dataEntryPages : otherAppPages;
}

/**
 * Tests appId in the same way as the choice of pages, so whoever has seen the general introduction
 * goes on to the tenant's next screen, and whoever has seen pages about an app is switched to it.
 * Keep the two tests alike.
 */
function finishWalkthrough(appId: WalkthroughParams['appId']): void {
  if (appId) switchApp(appId);
  else reset(tenant.afterWalkthrough);
}

function WalkthroughPages({ appId }: Pick<WalkthroughParams, 'appId'>) {
  const { Colors, Elevation, Space } = useTheme();
  const { width, height } = useScreenSize();
  const insets = useSafeAreaInsets();
  const pager = useRef<CarouselHandle>(null);
  // Starts at the first page. The index must stay within the list, because the main button adds
  // one to it as long as it isn't the last.
  const [activeIndex, setActiveIndex] = useState(0);
  const pages = getWalktroughList(appId);
  const last = pages.length - 1;
  // With the three pages of the introduction, last is 2: the main button moves on at 0 and 1, and
  // finishes at 2.
  const isLast = activeIndex === last;
  // Update the index at once, so that a second press continues from there.
  const show = (index: number, isAnimated = true) => {
    // From page 0, one press sets 1 while the carousel is still moving, and the next press then
    // asks for 2. Waiting for onSnap would ask for 1 again.
    setActiveIndex(index);
    // Skipping passes false and jumps straight to the last page, without running through those
    // between.
    pager.current?.scrollTo(index, isAnimated);
  };

  // The padding keeps the pages and the main button clear of the insets. It doesn't move the skip
  // button, which is positioned absolutely and so adds the top inset itself: 59 from the edge with
  // an inset of 44.
  return (
    <View
      style={[
        styles.screen,
        {
          backgroundColor: Colors.DefaultPageBackground,
          paddingTop: insets.top,
          paddingBottom: insets.bottom + Space.Medium,
        },
      ]}
    >
      <Carousel
        ref={pager}
        onSnap={setActiveIndex}
        items={pages}
        keyExtractor={({ title }) => title}
        pageWidth={width}
        style={styles.pages}
        renderItem={({ item: { title, description, image } }) => (
          <View style={styles.content}>
            <View style={styles.picture}>
              <Illustration name={image} width="70%" height="80%" style={styles.drawing} />
            </View>
            <Text size={24} weight="600" color="#0B0E17" align="center" role="heading">
              {title}
            </Text>
            <Text size={16} color="#687081" align="center" style={[styles.description, { minHeight: height / 5 }]}>
              {description}
            </Text>
          </View>
        )}
      />
      {!isLast && (
        <Touchable onPress={() => show(last, false)} style={[styles.skip, { top: insets.top + 15 }]}>
          <Text size={16} weight="500" color="PrimaryColor">
            Atla
          </Text>
        </Touchable>
      )}
      <PageDots count={pages.length} activeIndex={activeIndex} onPress={show} />
      <Touchable
        onPress={() => (isLast ? finishWalkthrough(appId) : show(activeIndex + 1))}
        style={[styles.next, Elevation.Level4, { backgroundColor: Colors.PrimaryColor }]}
      >
        <Text size="TextFieldSize" weight="700" color="DefaultBackground">
          {isLast ? 'Hemen Başla' : 'İleri'}
        </Text>
      </Touchable>
    </View>
  );
}

/**
 * Introduces the app before the first sign-in. With the parameter `appId`, which no screen passes yet, it introduces
 * another app and then switches to it.
 */
export class Walkthrough extends SignInScreen<ScreenProps<'Walkthrough'>> {
  /**
   * Without route parameters appId is undefined, which leads to the general introduction.
   */
  renderContent() {
    return <WalkthroughPages appId={this.props.route.params?.appId} />;
  }
}

/**
 * The picture takes the height that title and description leave, up to 420. The description
 * reserves at least a fifth of the screen height, 160 of 800, so a short text doesn't let the
 * picture grow beyond that of a page with a longer one.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  pages: { flex: 1 },
  content: { flex: 1, alignItems: 'center', paddingHorizontal: 20, paddingBottom: 12 },
  picture: { flex: 1, width: '100%', maxHeight: 420, alignItems: 'center', justifyContent: 'center' },
  // Fills the room that the texts leave, without taking any itself.
  drawing: { position: 'absolute' },
  description: { lineHeight: 24, marginTop: 12, maxWidth: 440 },
  skip: { position: 'absolute', right: 15, width: 50, height: 40, alignItems: 'center', justifyContent: 'center' },
  next: {
    width: '90%',
    maxWidth: 440,
    height: 56,
    borderRadius: 28,
    marginTop: 20,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
