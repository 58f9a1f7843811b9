import { View } from 'react-native';
import { Button, Text } from '../base';
import { Dialog } from '../dialog';
import type { DialogButtonType, DialogType } from '../dialog/DialogHost';
import { t } from '../texts';
import type { GalleryEntry } from './GalleryEntry';

function raise(type: DialogType, buttonType: DialogButtonType, show: () => void) {
  Dialog.current?.setDialogType(type);
  Dialog.current?.setDialogButtonType(buttonType);
  show();
}

const bothButtons = () => ({
  positiveButton: { text: t('dialog_okay'), onPress: () => console.log('okay') },
  negativeButton: { text: t('dialog_close_upper') },
});

export const dialogEntries: GalleryEntry[] = [
  {
    title: 'Kinds',
    draw: () => (
      <View style={{ gap: 8 }}>
        {['error', 'info', 'success', 'warning', 'gift'].map((kind) => (
          <Button
            key={kind}
            label={`raise_${kind}`}
            title={kind}
            look="outline"
            onPress={() =>
              raise('Popup', 'InContent', () =>
                Dialog.current?.create(t('dialog_info'), t('dialog_error_occurred'), bothButtons(), true, kind),
              )
            }
          />
        ))}
      </View>
    ),
  },
  {
    title: 'Places',
    draw: () => (
      <View style={{ gap: 8 }}>
        <Button
          title="Separated buttons"
          onPress={() =>
            raise('Popup', 'Separated', () => Dialog.current?.create(t('dialog_info'), t('update_description'), bothButtons(), true))
          }
        />
        <Button
          label="raise_sheet"
          title="Sheet"
          onPress={() =>
            raise('BottomSheet', 'InContent', () =>
              Dialog.current?.createContent(
                t('dialog_info'),
                <Text style={{ padding: 24 }}>Bir alt sayfa, her içeriği taşır.</Text>,
                bothButtons(),
                true,
                'success',
              ),
            )
          }
        />
        <Button
          label="raise_two"
          title="One after the other"
          onPress={() =>
            raise('Popup', 'InContent', () => {
              Dialog.current?.create('First', 'It gives way.', bothButtons(), true);
              setTimeout(() => Dialog.current?.create('Second', 'It takes the place.', bothButtons(), true), 1000);
            })
          }
        />
        <Button
          label="raise_consent"
          title="Consent"
          onPress={() =>
            raise('Popup', 'InContent', () =>
              Dialog.current?.create('Consent', 'Only its button closes it.', {
                positiveButton: { text: t('dialog_okay'), onPress: () => undefined },
              }),
            )
          }
        />
        <Button
          title="Reward"
          onPress={() =>
            raise('Popup', 'InContent', () =>
              Dialog.current?.createReward(
                '/pictures/rewards/watch.svg',
                'Haftanın yıldızı',
                'Bu rozeti üç kez kazandın.',
                3,
                { negativeButton: { text: t('dialog_close_upper') } },
                'Kazandırdıkları',
                [
                  { ScoreTypeId: '1', Name: 'Puan', Icon: 'coins', Value: 1250 },
                  { ScoreTypeId: '2', Name: 'Elmas', Icon: 'gem', Value: 3 },
                ],
              ),
            )
          }
        />
      </View>
    ),
  },
];
