/*
 * Shows two colored tiles side by side, each in its own tour zone. What differs between them is in
 * `boxes`, and `Box` fits one of them to the size of the screen. The background pictures are
 * looked up by name in the parameters of `currentInfo`; without them, the tiles have just their
 * color and some translucent circles.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useScreenSize } from '#/platform/screen';
import { TourZone } from '#/shell/tour/TourZone';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { Circle, Svg } from '#/ui-kit/base/svg';
import { navigate } from '#/ui-kit/navigation';
import type { HomeState } from '../homeSlices';

/**
 * `picture` is the name of a parameter that holds the image, not the image itself. `as const`
 * keeps the routes as literal types, from which `Box` derives its props. The routes also serve as
 * keys, so they have to differ.
 */
const boxes = [
  {
    title: 'Başarının\nFısıltıları',
    color: '#A782BA',
    route: 'Kudos',
    zone: 4,
    step: 'Başarının Fısıltıları:Burada iş arkadaşlarını farklı niteliklerine göre takdir edebilir ve onlardan aynı şekilde takdir görebilirsin.',
    picture: 'KudosBackground',
  },
  {
    title: 'Moda\nAkademisi',
    color: '#D46162',
    route: 'Forms',
    zone: 5,
    step: 'Zaro Zovavadir:Testleri ve günün sorusunu cevaplayıp düellolarda diğer Satış Danışmanları ile yarışıp bilginin gücünü herkese gösterebilirsin.',
    picture: 'FormBackground',
  },
] as const;

/** Two large tiles, for kudos and for quizzes. */
export function WhisperBoxes() {
  const { height } = useScreenSize();
  return (
    <View style={[styles.row, { marginTop: height > 650 ? 10 : 8 }]}>
      {boxes.map((box, index) => (
        <TourZone key={box.route} zone={box.zone} text={box.step} style={styles.half}>
          <Box {...box} isFirst={index === 0} />
        </TourZone>
      ))}
    </View>
  );
}

/**
 * The spread passes `zone` and `step` as well, but only the `TourZone` around the box uses them.
 */
function Box({ title, color, route, picture, isFirst }: (typeof boxes)[number] & { isFirst: boolean }) {
  const { width, height } = useScreenSize();
  const params = useSelector(({ currentInfo }: HomeState) => currentInfo.params);
  const background = params?.find(({ Name }) => Name === picture)?.Value;
  // Width divided by height, so lower screens get flatter tiles: one that is 170 wide is 170 high
  // on a screen above 700, about 106 from 650 to 700, and 85 below that.
  const aspectRatio = height > 700 ? 1 : height < 650 ? 2 : 1.6;
  // On narrow phones, larger text would touch the arrow, or its longest word would break.
  const isNarrow = width < 360;
  // Matters only below a height of 650, where neither of the larger sizes applies.
  const lowSize = isNarrow ? 'TextSize' : 'TextFieldSize';
  // A screen of 390 × 800 gets 'HeaderBigSize', one of 350 × 800 only 'HeaderSize' because it is
  // narrow.
  const textSize = height >= 750 && !isNarrow ? 'HeaderBigSize' : height >= 650 ? 'HeaderSize' : lowSize;
  // Relative to the tile's width. On the lowest screens, the first tile gets a smaller arrow than
  // the second; the last line of its title is longer.
  const arrowWidth = height >= 750 ? '30%' : height < 650 && isFirst ? '22%' : '25%';
  // Grows with the screen from about 11.7 at a height of 650 to 16 at 890. Below 650 it is fixed
  // at 8.
  const padding = height < 650 ? 8 : (16 * height) / 890;
  return (
    <Touchable onPress={() => navigate(route)} style={[styles.box, { aspectRatio, backgroundColor: color, padding }]}>
      <Svg viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice" style={StyleSheet.absoluteFill} aria-hidden>
        <Circle cx={92} cy={6} r={32} fill="#FFFFFF" fillOpacity={0.16} />
        <Circle cx={100} cy={18} r={18} fill="#FFFFFF" fillOpacity={0.16} />
        <Circle cx={14} cy={98} r={42} fill="#000000" fillOpacity={0.08} />
        <Circle cx={2} cy={80} r={22} fill="#FFFFFF" fillOpacity={0.12} />
      </Svg>
      {!!background && (
        <Image
          source={background}
          placeholder={<View />}
          style={[styles.ground, { width: width * 0.44, height: width * 0.44 }]}
        />
      )}
      <Text size={textSize} weight="700" color="#FFFFFF" maxFontSizeMultiplier={1}>
        {title}
      </Text>
      <View style={[styles.arrow, { right: padding, bottom: padding, width: arrowWidth }]}>
        <Icon outline="arrow-right" size={height < 650 ? 16 : 20} color="#FFFFFF" />
      </View>
    </Touchable>
  );
}

/**
 * `overflow` clips the circles and the picture at the rounded corners. Two halves of 48% leave a
 * gap of 4% between them. The arrow's width is a percentage, so `aspectRatio` has to supply its
 * height, and the large radius makes it round.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 20 },
  half: { width: '48%' },
  box: { borderRadius: 16, overflow: 'hidden' },
  ground: { position: 'absolute', top: 0, left: 0 },
  arrow: {
    position: 'absolute',
    aspectRatio: 1,
    borderRadius: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF40',
  },
});
