import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useManagerChoice } from '#/shell/manager/managerChoice';
import { Text } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';
import { wordsFor } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';

const fullSize = { width: 158, height: 58 };

/** Lies across the right edge of a completed level. */
export function CompleteRibbon({ overhang = 0 }: { overhang?: number }) {
  const { Colors } = useTheme();
  const { member, team } = useManagerChoice();
  const text = wordsFor('completed_upper', !!(member ?? team));
  // On narrow screens the full width would hide half of the prize.
  const width = Math.min(fullSize.width, useScreenSize().width * 0.4);
  return (
    <View style={[styles.ribbon, { width, right: -overhang }]}>
      <Svg
        width={width}
        height={fullSize.height}
        viewBox={`0 0 ${fullSize.width} ${fullSize.height}`}
        preserveAspectRatio="none"
        aria-hidden
        style={StyleSheet.absoluteFill}
      >
        <Path d="M143 44h15l-15 14z" fill={Colors.CompleteRibbon} />
        <Path d="M0 0h158v44H0l14-22z" fill={Colors.CompleteRibbonDark} />
      </Svg>
      <Text text={text} size="SmallSize" weight="700" color="PrimaryInvertedColor" numberOfLines={1} />
    </View>
  );
}

const styles = StyleSheet.create({
  ribbon: {
    position: 'absolute',
    top: '28%',
    height: fullSize.height,
    paddingBottom: 14,
    paddingLeft: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
