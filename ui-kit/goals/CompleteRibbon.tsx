import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Text } from '../base';
import { useTheme } from '../theme';

const width = 158;
const height = 58;

/** Lies across the right edge of a level that is done. */
export function CompleteRibbon({ overhang = 0 }: { overhang?: number }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.ribbon, { right: -overhang }]}>
      <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} aria-hidden style={StyleSheet.absoluteFill}>
        <Path d="M143 44h15l-15 14z" fill={Colors.CompleteRibbon} />
        <Path d="M0 0h158v44H0l14-22z" fill={Colors.CompleteRibbonDark} />
      </Svg>
      <Text text="completed_upper" size="SmallSize" weight="700" color="PrimaryInvertedColor" numberOfLines={1} />
    </View>
  );
}

const styles = StyleSheet.create({
  ribbon: {
    position: 'absolute',
    top: '28%',
    width,
    height,
    paddingBottom: 14,
    paddingLeft: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
