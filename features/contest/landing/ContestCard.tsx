import { StyleSheet, View } from 'react-native';
import type { Topic } from '#/data/records';
import { currentRoot } from '#/shell/routes/currentRoot';
import { Button, Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { hasAcceptedTerms } from '../terms/acceptedTerms';
import { useContestColor } from '../useContestColor';
import { hasJoined, isClosedForOutfits } from '../votingRules';
import { buttonOnCard, cardTarget, timeOnCard } from './cardRules';

interface Props {
  topic: Topic;
  isCentered: boolean;
  width: number;
  height: number;
}

// Makes the touch area of the buttons 48 high.
const buttonHitSlop = { top: 4, bottom: 4 };

export function ContestCard({ topic, isCentered, width, height }: Props) {
  const { Colors, Elevation } = useTheme();
  const contestColor = useContestColor();
  useLanguage();
  const { TopicId, Name, EndTime, PostCount = 0 } = topic;
  const { title, time } = timeOnCard(topic);
  const button = buttonOnCard(topic);
  const color = isClosedForOutfits(topic) ? contestColor : Colors.BlueBackground;

  const openContest = () => {
    const hasAccepted = hasAcceptedTerms(topic);
    if (hasAccepted && !isCentered) return;
    const status = { isFinished: isClosedForOutfits(topic), hasJoined: hasJoined(topic) };
    const target = cardTarget(topic, hasAccepted);
    if (target === 'outfits') navigate('Combination', { topic, ...status });
    else if (target === 'form') navigate('ShareCombination', { topic });
    else navigate('Specification', { item: topic, ...status });
  };
  return (
    <View style={[styles.card, Elevation.Level4, { width, height, backgroundColor: Colors.DefaultBackground }]}>
      <Image source={topic.TopicMedias?.[0]?.MediaUrl} style={styles.picture} />
      {PostCount > 0 && (
        <Touchable
          aria-label={`${PostCount} ${t('prize_text_person')}`}
          // Only root E has the screen of participants.
          role={currentRoot === 'E' ? 'button' : 'none'}
          disabled={currentRoot !== 'E'}
          onPress={() => navigate('FashionIcons', { topicId: TopicId, endTime: EndTime })}
          style={styles.participants}
        >
          <View style={styles.disc}>
            <Icon name="user" size={12} color="PrimaryDarkColor" />
          </View>
          <Text weight="700" color="PrimaryDarkColor">
            {PostCount}
          </Text>
        </Touchable>
      )}
      <View style={[styles.info, { backgroundColor: Colors.DefaultBackground }]}>
        <Text size="SmallSize" align="center">
          {title}
        </Text>
        {!!time && (
          <Text
            size="HeaderSize"
            weight="700"
            align="center"
            color={isClosedForOutfits(topic) ? contestColor : 'PrimaryDarkColor'}
          >
            {time}
          </Text>
        )}
        {button && (
          <Button
            title={button}
            labelSuffix={Name}
            eventName={`contest_enter_${TopicId}`}
            color={color}
            hitSlop={buttonHitSlop}
            onPress={openContest}
            style={styles.button}
          />
        )}
        <Button
          title="Detaylar"
          labelSuffix={Name}
          eventName={`contest_detail_${TopicId}`}
          hitSlop={buttonHitSlop}
          color="#FFFFFF"
          onPress={() => navigate('CombinationDetail', { item: topic })}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, justifyContent: 'flex-end' },
  picture: { ...StyleSheet.absoluteFill, borderRadius: 16 },
  participants: {
    position: 'absolute',
    top: 12,
    left: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingRight: 10,
    borderRadius: 14,
    backgroundColor: '#FFFFFFCC',
  },
  disc: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  info: { margin: 10, padding: 12, gap: 6, borderRadius: 12 },
  button: { minHeight: 40, paddingVertical: 6 },
});
