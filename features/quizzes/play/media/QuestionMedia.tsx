import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IQuestionUType } from '#/data/form';
import type { FormQuestion } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, preloadImages } from '#/ui-kit/base';
import { Picture } from '#/ui-kit/pictures';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import { useRoom } from '#/ui-kit/widgets/AboveBar';
import { mediumOf, videoPage } from './mediaOf';
import { SoundButton } from './SoundButton';

const leastRoom = 600;

interface Props {
  question?: FormQuestion | null;
  isDuel?: boolean;
}

/** A question's picture, sound or video, or the application's own picture in its place. */
export function QuestionMedia({ question, isDuel }: Props) {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const room = useRoom();
  usePicturesAhead(question);
  const medium = mediumOf(question);
  const title = question?.Description ?? '';

  if (medium?.kind === 'video' || medium?.kind === 'embedded') {
    const source = medium.kind === 'video' ? { html: videoPage(medium.address) } : { address: medium.address };
    return <WebFrame title={title} {...source} scrollEnabled={false} style={[styles.box, { height: height * 0.25 }]} />;
  }
  if (medium?.kind === 'picture' && question?.QuestionUType === IQuestionUType.Info) {
    return <WholePicture key={medium.address} address={medium.address} title={title} />;
  }
  // On the shortest phones, the last option would lie under the buttons below, and in a duel under that for messages.
  const isShort = !medium && room <= leastRoom;
  if (isShort && isDuel) return null;
  const share = isShort ? 0.2 : 0.4;
  return (
    <View style={[styles.box, { height: width * share, backgroundColor: Colors.LightGray }]}>
      {medium?.kind === 'picture' && (
        <Image source={medium.address} isPrivate accessibilityLabel={title} style={StyleSheet.absoluteFill} />
      )}
      {medium?.kind === 'sound' && <SoundButton key={medium.address} address={medium.address} />}
      {!medium && <OwnPicture />}
    </View>
  );
}

function OwnPicture() {
  return <Picture name={useTenant().questionPicture} width="100%" height="90%" />;
}

/** As high as its width makes it. */
function WholePicture({ address, title }: { address: string; title: string }) {
  const [aspectRatio, setAspectRatio] = useState<number | null>(null);
  // Android draws it anew for each height, and tells the size of that drawing, which is rounded: only the first counts.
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

function usePicturesAhead(question: FormQuestion | null | undefined) {
  useEffect(() => {
    const pictures = (question?.QuestionMedias ?? []).filter(({ MediaType }) => MediaType === 'IMG');
    const addresses = pictures.flatMap(({ MediaUrl }) => MediaUrl || []);
    if (addresses.length > 1) preloadImages(addresses);
  }, [question]);
}

const styles = StyleSheet.create({
  box: { width: '100%', borderRadius: 8, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});
