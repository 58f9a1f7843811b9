import { afterEach, expect, it } from 'vitest';
import { DialogHost } from './DialogHost';
import { setRef } from './dialogRef';
import { showAlertNow } from './showAlert';
import { showSheet } from './showSheet';

afterEach(() => setRef(null));

it('shows an alert as a popup when it replaces a sheet', () => {
  const host = new DialogHost();
  setRef(host);
  showSheet('Photo', 'From the library');
  expect(host.getState()).toMatchObject({ type: 'BottomSheet', buttonType: 'InContent' });
  showAlertNow({ text: { literal: 'Not sent' } });
  expect(host.getState()).toMatchObject({ type: 'Popup', buttonType: 'InContent' });
});
