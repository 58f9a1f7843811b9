import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { SettingsLayout } from './SettingsLayout';
import { SettingsHeader, SettingsRow } from './SettingsRow';
import { confirmSignOut } from './signOut';

export class Settings extends NativeLoader<ScreenProps<'Settings'>> {
  override onOpen() {
    this.props.navigation.setOptions({ title: t('menu_settings') });
  }

  override renderContent() {
    return <SettingsList />;
  }
}

function SettingsList() {
  const { hidesPolicies, hidesLegal, policiesTitle } = useTenant();
  useLanguage();
  return (
    <SettingsLayout>
      <SettingsHeader>{t('general_settings')}</SettingsHeader>
      <SettingsRow title={t('settings_notification')} onPress={() => navigate('NotificationSettings')} />
      {!hidesPolicies && (
        <SettingsRow title={policiesTitle ?? t('settings_contracts')} onPress={() => navigate('Policies')} />
      )}
      <SettingsRow eventName="exit" title={t('settings_exit')} onPress={confirmSignOut} />
      {!hidesLegal && (
        <>
          <SettingsHeader>{t('settings_legal')}</SettingsHeader>
          <SettingsRow title={t('settings_licences')} end={null} onPress={() => navigate('Licenses')} />
        </>
      )}
    </SettingsLayout>
  );
}
