import { navigate } from '#/ui-kit/navigation';
import type { WebPageParams } from '../routes';
import { SettingsRow } from '../SettingsRow';

export const PolicyRow = ({ title, page }: { title: string; page: WebPageParams }) => (
  <SettingsRow title={title} onPress={() => navigate('WebPage', page)} />
);
