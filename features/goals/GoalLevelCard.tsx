import type { ReactNode } from 'react';
import { type ImageStyle, ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { MissionStatus } from '#/data/mechanic';
import type { MissionNode, ScoreType } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, ServerIcon, Text } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { type ThemeColorName, type TextSizeName, useTheme } from '#/ui-kit/theme';
import { CompleteRibbon } from './CompleteRibbon';
import { prizeTexts } from './levelTexts';

export interface GoalLevelStyles {
  imageStyle?: StyleProp<ImageStyle>;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
}

interface GoalLevelCardProps extends GoalLevelStyles {
  level: MissionNode;
  /** Drawn behind the picture. */
  backdrop?: ReactNode;
  /** The `flex` of the texts. The picture has 4. */
  textShare: number;
  description: { size: TextSizeName; color: ThemeColorName };
  ribbonOverhang?: number;
  /** The progress of the level. */
  children: ReactNode;
}

/** One level of a goal, with its prize above its progress. */
export function GoalLevelCard({
  level,
  backdrop,
  textShare,
  description,
  ribbonOverhang,
  children,
  ...own
}: GoalLevelCardProps) {
  const prize = level.Prizes?.[0];
  const texts = prizeTexts(prize);
  return (
    <View style={styles.card}>
      <View style={styles.picture}>
        {backdrop}
        {!!prize?.Reward?.ImageUrl && (
          <Image
            source={prize.Reward.ImageUrl}
            contentFit="contain"
            placeholder={<View />}
            style={[styles.reward, own.imageStyle]}
          />
        )}
        {prize?.ScoreType && <ScoreDisc scoreType={prize.ScoreType} />}
        {level.Stat?.Status === MissionStatus.Completed && <CompleteRibbon overhang={ribbonOverhang} />}
      </View>
      <View style={[styles.texts, { flex: textShare }]}>
        <Text size="HeaderHugeSize" weight="700" align="center" numberOfLines={2} style={own.titleStyle}>
          {texts.title}
        </Text>
        <ScrollView style={styles.description}>
          <HtmlView html={texts.description} {...description} textStyle={[styles.centered, own.descriptionStyle]} />
        </ScrollView>
        {children}
      </View>
    </View>
  );
}

function ScoreDisc({ scoreType }: { scoreType: ScoreType }) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  return (
    <View style={[styles.disc, { maxWidth: width / 3, maxHeight: width / 3, backgroundColor: Colors.PrimaryColor }]}>
      <ServerIcon name={scoreType.Icon} size={50} color="DefaultBackground" />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1 },
  picture: { flex: 4 },
  reward: { position: 'absolute', top: '10%', right: '5%', width: '90%', height: '90%' },
  disc: {
    position: 'absolute',
    top: '15%',
    height: '85%',
    aspectRatio: 1,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
  },
  texts: { alignItems: 'center', gap: 8, paddingTop: 12, paddingHorizontal: 12 },
  description: { flex: 1, alignSelf: 'stretch' },
  centered: { textAlign: 'center' },
});
