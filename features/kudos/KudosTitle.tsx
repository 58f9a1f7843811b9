import { StyleSheet, View } from 'react-native';
import type { RewardDefinition } from '#/data/records';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { navigate } from '#/ui-kit/navigation';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { InfoTooltip } from '#/ui-kit/widgets/InfoTooltip';

interface Props {
  reward: RewardDefinition;
}

const openResults = (reward: RewardDefinition) => navigate('KudosResult', { reward });

export function TitleRow({ reward }: Props) {
  const { Colors, Elevation } = useTheme();
  const { RewardUId, Name, ImageUrl, WinCount = 0 } = reward;
  return (
    <Touchable
      eventName={`kudos_${RewardUId}`}
      onPress={() => openResults(reward)}
      style={[styles.row, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}
    >
      <Image source={ImageUrl} mode="mobile" contentFit="contain" style={styles.icon} />
      <Text weight="700" style={styles.name}>
        {Name}
      </Text>
      {WinCount > 0 && (
        <View style={[styles.count, { backgroundColor: Colors.PrimaryColor }]}>
          <Text size="SmallSize" weight="700" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)}>
            {WinCount}
          </Text>
        </View>
      )}
    </Touchable>
  );
}

export function TitleCard({ reward }: Props) {
  const { Colors, Elevation } = useTheme();
  const { RewardUId, Name, ImageUrl, Description } = reward;
  return (
    <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Touchable eventName={`kudos_${RewardUId}`} onPress={() => openResults(reward)} style={styles.content}>
        <Image source={ImageUrl} mode="mobile" contentFit="contain" style={styles.picture} />
        <Text weight="600" align="center">
          {Name}
        </Text>
      </Touchable>
      <InfoTooltip
        labelSuffix={Name}
        tip={<About name={Name} text={plainTextOf(Description)} />}
        accessibilityText={`${Name}. ${plainTextOf(Description)}`}
        style={styles.info}
      >
        <Icon outline="information-outline" size={20} color="PrimaryDarkColor" />
      </InfoTooltip>
    </View>
  );
}

function About({ name, text }: { name?: string; text: string }) {
  const { Colors } = useTheme();
  const textColor = readableOn(Colors.PrimaryDarkColor, Colors.PrimaryInvertedColor);
  return (
    <>
      <Text weight="700" color={textColor}>
        {name}
      </Text>
      <Text size="SmallSize" color={textColor}>
        {text}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: 4,
    marginBottom: 8,
    padding: 12,
    borderRadius: 10,
  },
  icon: { width: 36, height: 36 },
  name: { flex: 1 },
  count: {
    minWidth: 26,
    height: 26,
    borderRadius: 13,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  card: { flex: 1, margin: 6, borderRadius: 12 },
  content: { flex: 1, alignItems: 'center', gap: 8, padding: 16 },
  picture: { width: '55%', aspectRatio: 1 },
  info: { position: 'absolute', top: 8, right: 8 },
});
