import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import type { Post } from '#/data/records';
import type { PhotoOptions } from '#/platform/photos';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Button, Icon, Image, Input, Text, Touchable } from '#/ui-kit/base';
import { navigateBack } from '#/ui-kit/navigation';
import { EmptyPicture, Picture as Prizes } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTimer } from '#/ui-kit/useTimer';
import { createLoader, Loader } from '#/ui-kit/widgets/Loader';
import { outfitChanged } from '../contestSignals';
import { pictureOf } from '../pictureOf';
import type { ShareCombinationParams } from '../routes';
import { useContestColor } from '../useContestColor';
import { choosePhotoSource } from './choosePhotoSource';
import { changedOutfit, newOutfit, shownOutfit } from './outfitRecord';
import { saveOutfit } from './saveOutfit';
import { useOutfitPicture } from './useOutfitPicture';

const slices = { currentInfo: {} };
type State = StateOf<typeof slices>;
const store = createScreenStore(slices);

/** Submits an outfit to a contest, or edits the user's own. */
export class ShareCombination extends NativeLoader<ScreenProps<'ShareCombination'>> {
  override readonly store = store;

  override renderContent() {
    return <OutfitForm {...this.props.route.params} />;
  }
}

const SendingLoader = createLoader<State>('currentInfo', [saveOutfit]);

const thanks = 'Fotoğrafınız başarı ile yüklendi.';

function OutfitForm({ topic, post }: ShareCombinationParams) {
  useLanguage();
  const screenStore = useScreenStore<State>();
  const { picture, isUploading, choose, drop } = useOutfitPicture();
  const [text, setText] = useState(post?.Description ?? '');
  const hasText = !!text.trim();
  const [showsErrors, setShowsErrors] = useState(false);
  const [isSent, setSent] = useState(false);

  const save = async (outfit: Post) => {
    const { sendSilently, screen } = screenStore.in('currentInfo');
    const result = await sendSilently(saveOutfit, outfit);
    if (!result.isSuccess) {
      return screen.showError(result, {
        title: 'settings_exit_error',
        button: 'dialog_okay_upper',
        buttonKind: 'positiveButton',
        // Only the messages of error 5000 are written for users.
        message: ({ ErrorCode, ErrorMessages }) =>
          (String(ErrorCode) === '5000' && ErrorMessages?.[0]) || t('dialog_error_occurred'),
      });
    }
    if (post) outfitChanged.emit(shownOutfit(outfit, picture, post));
    setSent(true);
    if (!screen.isFocused()) screen.showAlert({ title: 'congratulations', text: { literal: thanks }, icon: 'success' });
  };
  const send = () => {
    setShowsErrors(!hasText);
    if (!hasText) return undefined;
    if (post) return save(changedOutfit(post, text, picture));
    return topic && picture ? save(newOutfit(topic.TopicId, text, picture)) : undefined;
  };

  const textField = (
    <Input
      multiline
      value={text}
      placeholder="Açıklama..."
      error={showsErrors && !hasText ? t('description_required') : null}
      onChangeText={setText}
      style={post ? styles.shortField : styles.field}
    />
  );
  const sendButton = (isEnabled: boolean) => (
    <MainButton title="Devam Et" eventName="sharePost" disabled={!isEnabled} onPress={send} />
  );
  const renderStep = () => {
    if (isSent) return <Thanks />;
    if (post) {
      return (
        <>
          <Text align="center">Kombin görselini fotoğrafa tıklayarak düzenleyebilirsin.</Text>
          <ChangingPicture source={picture?.uri ?? pictureOf(post)} onChoose={choose} />
          {textField}
          {sendButton(!isUploading)}
          <Button title="İptal" variant="outline" onPress={() => navigateBack(1)} />
        </>
      );
    }
    if (!picture) return <FirstStep onChoose={choose} />;
    return (
      <>
        <Picture source={picture.uri} />
        {textField}
        {sendButton(!!picture.shortId && !!topic)}
        <Button title="İptal" variant="outline" onPress={drop} />
      </>
    );
  };
  return (
    <View style={styles.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {renderStep()}
      </ScrollView>
      <Loader isLoading={isUploading} />
      <SendingLoader />
    </View>
  );
}

type Choose = (from: PhotoOptions['from']) => Promise<unknown>;

function FirstStep({ onChoose }: { onChoose: Choose }) {
  return (
    <Centered
      picture={<EmptyPicture name="outfitContest" />}
      title="Kombininizi Ekleyin"
      text="Kombin yapın ve paylaşın, en fazla oyu alın!"
    >
      <Button
        title="Kamera"
        icon={(color) => <Icon outline="camera-outline" size={20} color={color} />}
        variant="outline"
        onPress={() => onChoose('camera')}
      />
      <Button
        title="Galeriden Seç"
        icon={(color) => <Icon outline="image-outline" size={20} color={color} />}
        variant="outline"
        onPress={() => onChoose('library')}
      />
    </Centered>
  );
}

const Thanks = () => (
  <Centered picture={<Prizes name="prizes" size={160} />} title="Tebrikler" text={thanks}>
    <MainButton title="Tamam" onPress={() => navigateBack(1)} />
  </Centered>
);

interface CenteredProps {
  picture: ReactNode;
  title: string;
  text: string;
  children: ReactNode;
}

const Centered = ({ picture, title, text, children }: CenteredProps) => (
  <View style={styles.centered}>
    <View style={styles.intro}>
      {picture}
      <Text role="heading" size="HeaderBigSize" weight="700" align="center">
        {title}
      </Text>
      <Text color="SecondaryTextColor" align="center">
        {text}
      </Text>
    </View>
    {children}
  </View>
);

function MainButton(props: { title: string; eventName?: string; disabled?: boolean; onPress: () => unknown }) {
  return <Button {...props} color={useContestColor()} />;
}

const Picture = ({ source }: { source: string | undefined }) => (
  <Image source={source} contentFit="contain" style={styles.picture} />
);

// Wait until the sheet has closed before the system's camera or photo picker opens.
const sheetMs = 500;

function ChangingPicture({ source, onChoose }: { source: string | undefined; onChoose: Choose }) {
  const timer = useTimer();
  return (
    <View>
      <Picture source={source} />
      <Touchable
        aria-label={t('edit_label')}
        onPress={() => choosePhotoSource((from) => timer.start(() => void onChoose(from), sheetMs))}
        style={styles.change}
      >
        <View style={styles.disc}>
          <Icon outline="pencil" size={22} color="#FFFFFF" />
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, gap: 12, padding: 20 },
  centered: { flex: 1, justifyContent: 'center', gap: 12 },
  intro: { alignItems: 'center', gap: 8, marginBottom: 20 },
  picture: { width: '100%', height: 340, borderRadius: 12 },
  field: { height: 120 },
  shortField: { height: 84, minHeight: 84 },
  change: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', padding: 12 },
  disc: { padding: 10, borderRadius: 24, backgroundColor: '#00000080' },
});
