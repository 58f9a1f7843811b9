import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { SettingsLayout } from '../SettingsLayout';
import { SettingsHeader } from '../SettingsRow';
import { PolicyRow } from './PolicyRow';

const notice = 'KVKK Aydınlatma Metni';
const consent = 'KVKK Açık Rıza Metni';

/** The policies of tenants with root V, in Turkish only. */
export class ElectronicsPolicies extends NativeLoader<ScreenProps<'Policies'>> {
  override onOpen() {
    this.props.navigation.setOptions({ title: t('settings_contracts') });
  }

  override renderContent() {
    return (
      <SettingsLayout>
        <SettingsHeader>Genel Ayarlar</SettingsHeader>
        <PolicyRow title={notice} page={{ itemId: '2', name: notice }} />
        <PolicyRow title={consent} page={{ itemId: '3', name: consent }} />
      </SettingsLayout>
    );
  }
}
