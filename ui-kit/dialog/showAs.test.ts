import { afterEach, expect, it } from 'vitest';
import { DialogHost } from './DialogHost';
import { setRef } from './dialogRef';
import { showAs } from './showAs';

afterEach(() => setRef(null));

it('restores the usual type, even if one such dialog has replaced another', () => {
  const host = new DialogHost();
  setRef(host);
  const mode = () => [host.getDialogType(), host.getDialogButtonType()];
  const usual = mode();

  showAs('BottomSheet', 'InContent', (dialog) => dialog.create('one'));
  expect(mode()).toEqual(['BottomSheet', 'InContent']);
  showAs('Popup', 'InContent', (dialog) => dialog.create('two'));
  expect(mode()).toEqual(['Popup', 'InContent']);
  host.close();
  expect(mode()).toEqual(usual);
});
