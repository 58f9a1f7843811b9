import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Mission, MissionNode } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Image, Text } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { decimalText } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import { ProgressBar } from '#/ui-kit/widgets/ProgressBar';
import { levelInProgress, levelPicture } from './levelRules';

const keyOf = ({ MissionNodeId }: MissionNode) => MissionNodeId;

/** Shows all levels, one per page. */
export function LevelPopup({ mission }: { mission: Mission }) {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const carousel = useRef<CarouselHandle>(null);
  const [index, setIndex] = useState(0);
  const levels = mission.Nodes ?? [];
  const current = levelInProgress(mission);
  const pageWidth = Math.min(width * 0.8, 400);
  return (
    <View
      style={[
        styles.popup,
        { maxHeight: height / 1.2, width: pageWidth + width * 0.1, backgroundColor: Colors.DefaultBackground },
      ]}
    >
      <Carousel
        ref={carousel}
        items={levels}
        keyExtractor={keyOf}
        pageWidth={pageWidth}
        onSnap={setIndex}
        renderItem={({ item: level, index: at }) => (
          <LevelPage
            level={level}
            position={`${at + 1}`}
            count={levels.length}
            isLocked={level.Stat?.Status === 'CON' && level !== current}
            height={height * 0.6}
          />
        )}
      />
      {levels.length > 1 && (
        <PageDots
          count={levels.length}
          activeIndex={index}
          color={Colors.ParamProgressStart ?? Colors.PrimaryColor}
          onPress={(at) => carousel.current?.scrollTo(at)}
        />
      )}
      <Button title="Tamam" color={Colors.TertiaryColor} onPress={closeDialog} style={styles.button} />
    </View>
  );
}

interface PageProps {
  level: MissionNode;
  position: string;
  count: number;
  isLocked: boolean;
  height: number;
}

function LevelPage({ level, position, count, isLocked, height }: PageProps) {
  const { Colors } = useTheme();
  const picture = levelPicture(level);
  const progress = level.Stat?.Percentage ?? 0;
  return (
    <View style={[styles.page, { height }]}>
      {isLocked && (
        <View style={styles.lock}>
          <Icon outline="lock-outline" size={24} color="DefaultBackground" />
        </View>
      )}
      {!!picture && <Image source={picture} contentFit="contain" placeholder={<View />} style={styles.picture} />}
      <Text size="HeaderSize">
        <Text weight="700">{position}</Text>
        {`/${count}`}
      </Text>
      <View style={styles.progress}>
        <View style={styles.bar}>
          <ProgressBar
            progress={progress > 0 ? Math.min(progress, 100) : 3}
            height={12}
            borderRadius={12}
            fillColor="#EEF2F6"
            barColor={Colors.PrimaryColor}
          />
        </View>
        <Text weight="700">{`${decimalText(progress)}%`}</Text>
      </View>
      <Text role="heading" size="HeaderHugeSize" weight="700" align="center">
        {level.Name}
      </Text>
      <ScrollView nestedScrollEnabled style={styles.description}>
        <Text size="TextFieldSize" align="center">
          {level.Description}
        </Text>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  popup: { alignItems: 'center', gap: 12, borderRadius: 16, paddingVertical: 16 },
  page: { alignItems: 'center', justifyContent: 'center', gap: 12, paddingHorizontal: 12 },
  lock: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    right: 8,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.2)',
  },
  picture: { width: '45%', aspectRatio: 1 },
  progress: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  bar: { flex: 1 },
  description: { flexGrow: 0, maxHeight: '50%', paddingHorizontal: '5%' },
  button: { width: '90%' },
});
