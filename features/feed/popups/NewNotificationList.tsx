import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Commessage } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { useScreenSize } from '#/platform/screen';
import { Button, Image, inertWhen, pictureAddress, Text } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { useTheme } from '#/ui-kit/theme';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import { openNotification } from '../notifications/openNotification';
import { videoPage } from '../stories/storyRules';
import { Confetti } from './Confetti';

/** A carousel of new notifications. The button below opens what the current one is about. */
export function NewNotificationList({ notifications }: { notifications: readonly Commessage[] }) {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const [activeIndex, setActiveIndex] = useState(0);
  const carousel = useRef<CarouselHandle>(null);
  const tallest = useRef(0);
  const [cardHeight, setCardHeight] = useState(height * 0.4);
  const active = notifications[activeIndex];

  const measure = (card: number) => {
    // A card that is too tall scrolls, and gets at least 40% of the screen's height, even if all others are short.
    const newHeight = card < height * 0.6 ? card : height * 0.4;
    if (newHeight <= tallest.current) return;
    tallest.current = newHeight;
    setCardHeight(newHeight);
  };
  const onSnap = (index: number) => {
    setActiveIndex(index);
    analytics.event('showNewNotification', { commessageId: notifications[index]?.CommessageId });
  };
  return (
    <View style={[styles.popup, { width: width * 0.9, backgroundColor: Colors.DefaultBackground }]}>
      <Carousel
        ref={carousel}
        items={notifications}
        keyExtractor={({ CommessageId }) => CommessageId}
        renderItem={({ item: notification, index }) => (
          <Card notification={notification} isActive={index === activeIndex} onHeight={measure} />
        )}
        pageWidth={width * 0.8}
        onSnap={onSnap}
        style={[styles.cards, { height: cardHeight }]}
      />
      {notifications.length > 1 && (
        <PageDots
          count={notifications.length}
          activeIndex={activeIndex}
          color={Colors.PrimaryColor}
          onPress={(index) => carousel.current?.scrollTo(index)}
        />
      )}
      {active?.ActionLink ? (
        <>
          <Button text="notification_forms_info" onPress={() => openNotification(active, closeDialog)} />
          <Button text="dialog_close_upper" variant="plain" onPress={closeDialog} />
        </>
      ) : (
        <Button text="dialog_close_upper" onPress={closeDialog} />
      )}
    </View>
  );
}

interface CardProps {
  notification: Commessage;
  isActive: boolean;
  onHeight: (height: number) => void;
}

function Card({ notification, isActive, onHeight }: CardProps) {
  const { width } = useScreenSize();
  const { Name, Description, MediaType, MediaUrl } = notification;
  const box = [styles.media, { height: width * 0.4 }];
  return (
    <ScrollView {...inertWhen(!isActive)}>
      <View onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height + 30)} style={styles.card}>
        {MediaType === 'IMG' && !!MediaUrl && (
          <View style={box}>
            <Confetti />
            <Image source={MediaUrl} contentFit="contain" placeholder={<View />} style={styles.picture} />
          </View>
        )}
        {MediaType === 'VID' && (
          <View style={box}>
            {isActive && !!MediaUrl && (
              <WebFrame
                title={Name ?? ''}
                html={videoPage(pictureAddress(MediaUrl))}
                playsByItself
                style={styles.video}
              />
            )}
          </View>
        )}
        <Text size="HeaderBigSize" weight="700" align="center">
          {Name}
        </Text>
        <Text align="center">{Description}</Text>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  popup: { alignSelf: 'center', borderRadius: 12, padding: 16, gap: 12, alignItems: 'stretch' },
  cards: { flexGrow: 0, alignSelf: 'center' },
  card: { gap: 12, paddingHorizontal: 8 },
  media: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: '90%', height: '90%' },
  video: { width: '100%', height: '100%' },
});
