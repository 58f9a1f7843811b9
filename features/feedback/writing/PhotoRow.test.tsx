import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it, vi } from 'vitest';
import { PhotoRow } from './PhotoRow';

// Some of the other components only load in Metro.
vi.mock('#/ui-kit/base', async () => ({
  ...(await import('#/ui-kit/base/Icon')),
  ...(await import('#/ui-kit/base/Text')),
  ...(await import('#/ui-kit/base/Touchable')),
}));
vi.mock('#/ui-kit/widgets/ExpandableImage', () => ({ ExpandableImage: () => null }));

it('lets the user change the photos until the message is being sent', () => {
  const enabledButtons = (isDisabled: boolean) => {
    const row = <PhotoRow photos={[{ ShortId: '1' }]} isDisabled={isDisabled} onAdd={vi.fn()} onChange={vi.fn()} />;
    const buttons = renderToStaticMarkup(row).match(/<button[^>]*>/g) ?? [];
    return buttons.filter((button) => !button.includes('disabled=""')).length;
  };
  expect(enabledButtons(false)).toBe(2);
  expect(enabledButtons(true)).toBe(0);
});
