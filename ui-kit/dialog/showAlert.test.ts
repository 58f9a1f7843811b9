import { afterEach, beforeEach, expect, it } from 'vitest';
import { t } from '../texts';
import { DialogHost } from './DialogHost';
import { setRef } from './dialogRef';
import { showAlertNow } from './showAlert';
import { showSheet } from './showSheet';

let host: DialogHost;
beforeEach(() => setRef((host = new DialogHost())));
afterEach(() => setRef(null));

it('shows an alert as a popup when it replaces a sheet', () => {
  showSheet('Photo', 'From the library');
  expect(host.getState()).toMatchObject({ type: 'BottomSheet', buttonType: 'InContent' });
  showAlertNow({ text: { literal: 'Not sent' } });
  expect(host.getState()).toMatchObject({ type: 'Popup', buttonType: 'InContent' });
});

it('keeps a second button beside a positive one', () => {
  const secondButton = { text: { literal: 'Purchases' }, onPress: () => undefined };
  showAlertNow({ text: { literal: 'Sent' }, button: 'dialog_okay', buttonKind: 'positiveButton', secondButton });
  expect(host.getState().buttons).toMatchObject({
    positiveButton: { text: t('dialog_okay') },
    negativeButton: { text: 'Purchases' },
  });
});
