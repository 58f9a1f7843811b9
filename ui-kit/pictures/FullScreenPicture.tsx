import { StyleSheet, View } from 'react-native';
import { Path, Rect, Svg } from '../base/svg';
import { useTheme } from '../theme';
import { Picture, type PictureName } from './Picture';
import { tonesOf } from './tonesOf';

/** A picture that fills the screen: light at the top, where the text is, with hills at the bottom. */
export function FullScreenPicture({ name }: { name: PictureName }) {
  const { main, paper } = tonesOf(useTheme());
  return (
    <View style={styles.fill} aria-hidden>
      <Svg width="100%" height="100%" viewBox="0 0 390 844" preserveAspectRatio="xMidYMax slice">
        <Rect width={390} height={844} fill={paper} />
        <Rect width={390} height={844} fill={main} fillOpacity={0.06} />
        <Path d="M-200 470c120-60 210-40 330-10s220 30 460-40v430h-790z" fill={main} fillOpacity={0.1} />
        <Path d="M-200 640c130-50 250-20 370-10s230-10 420-50v270h-790z" fill={main} fillOpacity={0.22} />
        <Path d="M-200 740c150-40 280-10 400-4s210-14 390-36v150h-790z" fill={main} fillOpacity={0.45} />
      </Svg>
      <View style={styles.picture}>
        <Picture name={name} width="100%" height="100%" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', inset: 0, overflow: 'hidden' },
  picture: { position: 'absolute', left: '8%', right: '8%', top: '42%', height: '40%' },
});
