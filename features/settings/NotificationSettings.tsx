import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { myCommonApi } from '#/data/common';
import { createScreenStore, NativeLoader, refusalOf, type StateOf } from '#/data/core';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { User, UserFieldValue } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemConst } from '#/shell/systemConst';
import { outOfReach } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { t, useLanguage } from '#/ui-kit/texts';
import { CustomSwitch } from '#/ui-kit/widgets/CustomSwitch';
import { SettingsPage } from './SettingsPage';
import { SettingsHeader, SettingsRow } from './SettingsRow';

const { loadCurrentUser } = myOrganizationAction;
const fields = { Expand: 'FieldValues' };

const slices = { currentInfo: { user: myOrganizationReducer.user } };
const store = createScreenStore(slices);

/** Which notifications somebody wants. */
export class NotificationSettings extends NativeLoader<ScreenProps<'NotificationSettings'>> {
  override readonly store = store;

  /** The record of the last visit doesn't know what has been switched since. */
  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('notification_settings') });
    void this.store.ask(loadCurrentUser, fields);
  }

  override renderContent() {
    return <Switches />;
  }
}

const { MissionNotification, RewardNotification, SystemNotification } = systemConst.UserFields;

const switches = [
  { code: MissionNotification, text: 'notification_settings_mission', label: 'updateFieldMission' },
  { code: RewardNotification, text: 'notification_settings_reward', label: 'updateFieldReward' },
  { code: SystemNotification, text: 'notification_settings_system', label: 'updateFieldSystem' },
] as const;

type Choices = Partial<Record<string, boolean>>;

/** What this device remembers, for as long as the server has not answered. */
function useKeptChoices(): Choices {
  const [kept, setKept] = useState<Choices>({});
  useEffect(() => {
    void Promise.all(switches.map(async ({ code }) => [code, (await keyValueStore.get(code)) !== 'false'] as const)).then(
      (all) => setKept(Object.fromEntries(all)),
      () => undefined,
    );
  }, []);
  return kept;
}

interface SwitchesProps {
  userFields: UserFieldValue[] | null;
  loadFields: () => void;
}

function NotificationSwitches({ userFields, loadFields }: SwitchesProps) {
  useLanguage();
  const kept = useKeptChoices();
  const [pressed, setPressed] = useState<Choices>({});

  const isOn = (code: string) => {
    const field = userFields?.find(({ Code }) => Code === code);
    return pressed[code] ?? (field ? field.Value === 'true' : (kept[code] ?? true));
  };
  const choose = (code: string, value: boolean) => {
    setPressed((all) => ({ ...all, [code]: value }));
    return keyValueStore.set(code, String(value)).catch(() => undefined);
  };
  const toggle = async (code: string) => {
    const before = isOn(code);
    void choose(code, !before);
    try {
      await firstValueFrom(myCommonApi.saveUserFields([{ Code: code, Value: String(!before) }]));
    } catch (error) {
      // The server goes on as before, and so does what people see.
      await choose(code, before);
      if (refusalOf(error)) return;
      // Unless it has heard of it: then its word counts.
      setPressed(({ [code]: _unknown, ...others }) => others);
      loadFields();
    }
  };
  return (
    <SettingsPage>
      <SettingsHeader>{t('settings_notification')}</SettingsHeader>
      {switches.map(({ code, text, label }) => (
        <SettingsRow
          key={code}
          label={label}
          role="switch"
          aria-checked={isOn(code)}
          activeOpacity={1}
          title={t(text)}
          onPress={() => toggle(code)}
          end={
            // The whole row is what is pressed.
            <View pointerEvents="none" {...outOfReach(true)}>
              <CustomSwitch value={isOn(code)} />
            </View>
          }
        />
      ))}
    </SettingsPage>
  );
}

export const createCurrentUserNotificationSettings = connectSlice(
  NotificationSwitches,
  ({ user }: { user: User | null }) => ({ userFields: user?.FieldValues ?? null }),
  (_dispatch, _meta, { ask }) => ({ loadFields: () => void ask(loadCurrentUser, fields) }),
);
const Switches = createCurrentUserNotificationSettings<StateOf<typeof slices>>('currentInfo');
