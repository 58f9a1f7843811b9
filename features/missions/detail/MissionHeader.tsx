import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import { isFocusVisible } from '#/platform/focus';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Icon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { SheetHeaderScroll } from '#/ui-kit/widgets/SheetHeaderScroll';
import { headerPeriodText } from '../missionTimes';

interface FoldingProps {
  isFullDescription?: boolean;
  /** Without it the content is never folded. */
  onFullDescription?: () => void;
}

export interface MissionHeaderProps extends FoldingProps {
  missionInfo?: Mission | null;
  /** The mission from a list, which is shown until `missionInfo` has loaded. */
  listedMission?: Mission;
  isLoading?: boolean;
}

const foldedHeight = 80;
// Content that exceeds the folded height by no more than this is cut off without a toggle.
const overhang = 10;
const toggleHeight = 16;

/** On narrow phones the period takes two lines, so leave room for some of the description. */
function useFoldedHeight(): number {
  const { width } = useScreenSize();
  const fontScale = useFontScale();
  return (foldedHeight + (width / fontScale < 375 ? 24 : 0)) * fontScale;
}

/** Cuts long content after its first lines. Unfolded, it scrolls, so the content below stays visible. */
export function Folding({ isFullDescription, onFullDescription, children }: FoldingProps & { children: ReactNode }) {
  const { Colors } = useTheme();
  const { height } = useScreenSize();
  const folded = useFoldedHeight();
  const [natural, setNatural] = useState(0);
  const isLong = !!onFullDescription && natural > folded + overhang;
  const isFolded = !!onFullDescription && !isFullDescription;
  const tallest = isFolded ? folded : height * 0.4;
  const scroll = useRef<ScrollViewInstance>(null);
  // Show the first lines again when it is folded.
  useEffect(() => {
    if (isFolded) scroll.current?.scrollTo({ y: 0, animated: false });
  }, [isFolded]);
  return (
    // Short texts keep the toggle's space: the placeholder had it, and the content below must not jump.
    <View style={isFolded ? styles.withToggle : isLong && styles.unfolded}>
      <SheetHeaderScroll
        ref={scroll}
        scrollEnabled={!isFolded && natural > tallest}
        style={[styles.folding, isFolded && { minHeight: folded }, { maxHeight: tallest }]}
      >
        <View
          style={styles.natural}
          onLayout={(event) => setNatural(event.nativeEvent.layout.height)}
          // Links in the cut part can get the keyboard focus, so unfold the content.
          onFocus={() => isLong && isFolded && isFocusVisible() && onFullDescription()}
        >
          {children}
        </View>
      </SheetHeaderScroll>
      {isLong && (
        <Touchable
          aria-label={t(isFolded ? 'more' : 'less')}
          labelSuffix={t('mission_description')}
          eventName="mission_detail_description"
          aria-expanded={!isFolded}
          activeOpacity={1}
          onPress={onFullDescription}
          style={styles.toggle}
        >
          <LinearGradient
            colors={[`${Colors.DefaultBackground}00`, Colors.DefaultBackground]}
            locations={[0, 0.55]}
            style={StyleSheet.absoluteFill}
          />
          <Icon outline={isFolded ? 'chevron-down' : 'chevron-up'} size={28} color="PrimaryDarkColor" />
        </Touchable>
      )}
    </View>
  );
}

/** Name, period and description of a mission, with a button that opens its terms. */
export function MissionHeader({ missionInfo, listedMission, isLoading, ...folding }: MissionHeaderProps) {
  useLanguage();
  // Some lists only have the name.
  const mission = missionInfo ?? (listedMission?.Description ? listedMission : null);
  if (!mission) return <HeaderPlaceholder isLoading={isLoading} />;
  const { Description, Specification, BeginTime } = mission;
  return (
    <Folding {...folding}>
      <MissionTitle mission={mission} period={headerPeriodText(mission)} />
      <HtmlView html={Description} size="SmallSize" color="#8D919C" gap={4} textStyle={styles.line} />
      {!!Specification && (
        <Touchable onPress={() => navigate('TermsConditions', { Specification, BeginTime })} style={styles.terms}>
          <Text text="terms_conditions_participation" size={12} color="#777980" style={styles.termsText} />
          <Icon outline="chevron-right" size={20} color="#05021F" />
        </Touchable>
      )}
    </Folding>
  );
}

interface TitleProps {
  mission: Mission;
  period: string;
  weight?: '500' | '700';
}

export function MissionTitle({ mission, period, weight = '500' }: TitleProps) {
  return (
    <View style={styles.title}>
      <Text role="heading" size="HeaderBigSize" weight={weight}>
        {mission.Name}
      </Text>
      <Text size="SmallSize" color="SoftGray">
        {period}
      </Text>
    </View>
  );
}

/** As high as a folded header, so the content below doesn't jump when the mission has loaded. */
export function HeaderPlaceholder({ isLoading }: { isLoading?: boolean }) {
  return (
    <View style={[styles.placeholder, { minHeight: useFoldedHeight() + toggleHeight }]}>
      {isLoading && (
        <>
          <Skeleton width="55%" height={20} />
          <Skeleton width="85%" height={12} />
          <Skeleton width="70%" height={12} />
        </>
      )}
    </View>
  );
}

export const createMissionDetail = connectSlice(MissionHeader, { missionInfo: 'missionDetail' });

const styles = StyleSheet.create({
  folding: { minHeight: foldedHeight, overflow: 'hidden' },
  placeholder: { gap: 8, paddingTop: 5 },
  withToggle: { paddingBottom: toggleHeight },
  unfolded: { paddingBottom: 30 },
  natural: { flexShrink: 0, gap: 6, paddingBottom: 4 },
  toggle: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: 36,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  title: { gap: 2 },
  line: { lineHeight: 20 },
  terms: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 4,
    padding: 10,
    borderRadius: 8,
    backgroundColor: '#EAECF5',
  },
  termsText: { flex: 1, lineHeight: 16 },
});
