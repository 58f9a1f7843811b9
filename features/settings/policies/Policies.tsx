import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t, useLanguage } from '#/ui-kit/texts';
import { tenant, useTenant } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { policyAddress } from '../pageAddress';
import { SettingsLayout } from '../SettingsLayout';
import { SettingsHeader } from '../SettingsRow';
import { createPolicyContent } from './Consents';
import { PolicyRow } from './PolicyRow';

const { loadCurrentUserFields, changeUserFields } = myOrganizationAction;

const slices = { currentInfo: { fields: myOrganizationReducer.userFields } };
type State = StateOf<typeof slices>;
const store = createScreenStore(slices);

/** The tenant's policies and, if it asks for them, the user's consents. */
export class Policies extends NativeLoader<ScreenProps<'Policies'>> {
  override readonly store = store;

  override onOpen() {
    this.props.navigation.setOptions({ title: tenant.policiesTitle ?? t('settings_contracts') });
    void this.store.sendRequest(loadCurrentUserFields);
  }

  override renderContent() {
    return <PolicyList />;
  }
}

const Consents = createPolicyContent<State>('currentInfo', [changeUserFields]);
const ConsentLoader = createLoader<State>('currentInfo', [changeUserFields]);

function PolicyList() {
  const { hasConsents } = useTenant();
  useLanguage();
  const notice = <PolicyRow title={t('kvkk_policy')} page={{ itemId: '2', name: t('kvkk_policy') }} />;
  if (!hasConsents) {
    return (
      <SettingsLayout>
        <SettingsHeader>{t('privacy_policy_title')}</SettingsHeader>
        {notice}
      </SettingsLayout>
    );
  }
  return (
    <>
      <SettingsLayout>
        {notice}
        <PolicyRow
          title="KVKK Müşteri ve İş Ortakları Aydınlatma Metni"
          page={{ itemId: '3', name: 'Müşteri ve İş Ortakları' }}
        />
        <PolicyRow
          title="KVKK Tedarikçi ve Alt İşveren Çalışanları ve Yetkilileri Aydınlatma Metni"
          page={{
            url: policyAddress(3),
            name: 'Tedarikçi ve Alt İşveren Çalışanları ve Yetkilileri',
          }}
        />
        <Consents />
      </SettingsLayout>
      <ConsentLoader />
    </>
  );
}
