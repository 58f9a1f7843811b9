import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IQuestionUType } from '#/data/form';
import type { FormQuestion } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, preloadImages } from '#/ui-kit/base';
import { Picture } from '#/ui-kit/pictures';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import { mediumOf, videoPage } from './mediaOf';
import { SoundButton } from './SoundButton';

interface Props {
  question?: FormQuestion | null;
}

/** A question's picture, sound or video, or else the tenant's default picture. */
export function QuestionMedia({ question }: Props) {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  usePreloadedPictures(question);
  const medium = mediumOf(question);
  const title = question?.Description ?? '';

  if (medium?.kind === 'video' || medium?.kind === 'embedded') {
    const source = medium.kind === 'video' ? { html: videoPage(medium.address) } : { address: medium.address };
    return <WebFrame title={title} {...source} scrollEnabled={false} style={[styles.box, { height: height * 0.25 }]} />;
  }
  if (medium?.kind === 'picture' && question?.QuestionUType === IQuestionUType.Info) {
    return <WholePicture key={medium.address} address={medium.address} title={title} />;
  }
  if (!medium) return <DefaultPicture />;
  return (
    <View style={[styles.box, { height: width * 0.4, backgroundColor: Colors.LightGray }]}>
      {medium.kind === 'picture' ? (
        <Image source={medium.address} isPrivate accessibilityLabel={title} style={StyleSheet.absoluteFill} />
      ) : (
        <SoundButton key={medium.address} address={medium.address} />
      )}
    </View>
  );
}

/** Only decorative, so it takes no more than the space that the question and its options leave. */
function DefaultPicture() {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  return (
    <View style={[styles.spare, { maxHeight: width * 0.4 }]}>
      <View style={styles.start} />
      <View style={[styles.box, styles.own, { backgroundColor: Colors.LightGray }]}>
        <Picture name={useTenant().questionPicture} width="100%" height="90%" />
      </View>
    </View>
  );
}

/** Shows the whole picture at full width. */
function WholePicture({ address, title }: { address: string; title: string }) {
  const [aspectRatio, setAspectRatio] = useState<number | null>(null);
  // Android loads the picture again for each new height, with a slightly different, rounded ratio. Keep the first one.
  const keep = (ratio: number) => setAspectRatio((first) => first ?? ratio);
  return (
    <Image
      source={address}
      isPrivate
      accessibilityLabel={title}
      contentFit="contain"
      onLoad={({ width, height }) => height > 0 && keep(width / height)}
      style={[styles.box, { aspectRatio: aspectRatio ?? 2 }]}
    />
  );
}

function usePreloadedPictures(question: FormQuestion | null | undefined) {
  useEffect(() => {
    const pictures = (question?.QuestionMedias ?? []).filter(({ MediaType }) => MediaType === 'IMG');
    const addresses = pictures.flatMap(({ MediaUrl }) => MediaUrl || []);
    if (addresses.length > 1) preloadImages(addresses);
  }, [question]);
}

const styles = StyleSheet.create({
  // If the picture doesn't fit below `start`, it wraps into a second column, which is cut off.
  spare: { flexGrow: 1, height: 0, flexWrap: 'wrap', overflow: 'hidden' },
  start: { width: '100%', height: 1 },
  own: { flexGrow: 1, height: 56 },
  box: { width: '100%', borderRadius: 8, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});
