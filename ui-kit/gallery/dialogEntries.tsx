import { View } from 'react-native';
import { Button, Dialog, show, showSheet, t, Text } from '..';
import type { GalleryEntry } from './GalleryEntry';

const bothButtons = () => ({
  positiveButton: { text: t('dialog_okay'), onPress: () => console.log('okay') },
  negativeButton: { text: t('dialog_close_upper') },
});

function Broken(): never {
  throw new Error('This can never be drawn.');
}

export const dialogEntries: GalleryEntry[] = [
  {
    title: 'Kinds',
    render: () => (
      <View style={{ gap: 8 }}>
        {['error', 'info', 'success', 'warning', 'gift'].map((kind) => (
          <Button
            key={kind}
            eventName={`raise_${kind}`}
            title={kind}
            variant="outline"
            onPress={() =>
              show({ title: t('dialog_info'), text: t('dialog_error_occurred'), icon: kind, buttons: bothButtons() })
            }
          />
        ))}
      </View>
    ),
  },
  {
    title: 'Places',
    render: () => (
      <View style={{ gap: 8 }}>
        <Button
          title="Separated buttons"
          onPress={() => {
            show({
              title: t('dialog_info'),
              text: t('update_description'),
              icon: 'info',
              buttons: bothButtons(),
            });
            Dialog.current?.setDialogButtonType('Separated');
          }}
        />
        <Button
          eventName="raise_sheet"
          title="Sheet"
          onPress={() =>
            show({
              type: 'BottomSheet',
              title: t('dialog_info'),
              content: <Text style={{ padding: 24 }}>Bir alt sayfa, her içeriği taşır.</Text>,
              icon: 'success',
              buttons: bothButtons(),
            })
          }
        />
        <Button
          eventName="raise_two"
          title="One after the other"
          onPress={() => {
            show({ title: 'First', text: 'It gives way.', icon: 'info', buttons: bothButtons() });
            setTimeout(
              () =>
                show({
                  title: 'Second',
                  text: 'It takes the place.',
                  icon: 'info',
                  buttons: bothButtons(),
                }),
              1000,
            );
          }}
        />
        <Button
          eventName="raise_consent"
          title="Consent"
          onPress={() =>
            show({
              title: 'Consent',
              text: 'Only its button closes it.',
              buttons: {
                positiveButton: { text: t('dialog_okay'), onPress: () => undefined },
              },
            })
          }
        />
        <Button eventName="raise_broken" title="Broken" onPress={() => showSheet('Broken', <Broken />)} />
        <Button
          title="Reward"
          onPress={() =>
            show({
              title: 'Haftanın yıldızı',
              text: 'Bu rozeti üç kez kazandın.',
              buttons: { negativeButton: { text: t('dialog_close_upper') } },
              reward: {
                picture: '/pictures/rewards/watch.svg',
                count: 3,
                valuesTitle: 'Kazandırdıkları',
                values: [
                  { ScoreTypeId: '1', Name: 'Puan', Icon: 'coins', Value: 1250 },
                  { ScoreTypeId: '2', Name: 'Elmas', Icon: 'gem', Value: 3 },
                ],
              },
            })
          }
        />
      </View>
    ),
  },
];
