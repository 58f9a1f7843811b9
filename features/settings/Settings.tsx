import { createScreenStore, NativeLoader, untold } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { deviceInfo } from '#/platform/deviceInfo';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { looksOn } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { SettingsPage } from './SettingsPage';
import { SettingsHeader, SettingsRow } from './SettingsRow';
import { askToSignOut } from './signOut';

const { changeUserFields } = myOrganizationAction;
const store = createScreenStore({ currentInfo: {} }, [untold(changeUserFields)]);
const { Token, ThirdPartyToken } = systemConst.UserFields;

/** No more notifications come to this device. */
function forgetDevice() {
  // Whoever acts as somebody else has registered no device in their name, and would silence theirs.
  if (looksOn() || !deviceInfo.push) return;
  const fields = [Token, ThirdPartyToken].map((Code) => ({ Code, Value: '' }));
  void store.ask(changeUserFields, fields);
}

export class Settings extends NativeLoader<ScreenProps<'Settings'>> {
  override readonly store = store;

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
    <SettingsPage>
      <SettingsHeader>{t('general_settings')}</SettingsHeader>
      <SettingsRow title={t('settings_notification')} onPress={() => navigate('NotificationSettings')} />
      {!hidesPolicies && (
        <SettingsRow title={policiesTitle ?? t('settings_contracts')} onPress={() => navigate('Policies')} />
      )}
      <SettingsRow label="exit" title={t('settings_exit')} onPress={() => askToSignOut(forgetDevice)} />
      {!hidesLegal && (
        <>
          <SettingsHeader>{t('settings_legal')}</SettingsHeader>
          <SettingsRow title={t('settings_licences')} end={null} onPress={() => navigate('Licenses')} />
        </>
      )}
    </SettingsPage>
  );
}
