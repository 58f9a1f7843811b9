import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { myCommonAction } from '#/data/common';
import {
  createScreenStore,
  type RequestResult,
  NativeLoader,
  focusedScreen,
  parseBoolean,
  type StateOf,
} from '#/data/core';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { User, UserFieldValue } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { systemConst } from '#/shell/systemConst';
import { inertWhen } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { t, useLanguage } from '#/ui-kit/texts';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { CustomSwitch } from '#/ui-kit/widgets/CustomSwitch';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { SettingsLayout } from './SettingsLayout';
import { SettingsHeader, SettingsRow } from './SettingsRow';

const { loadCurrentUser } = myOrganizationAction;
const fields = { Expand: 'FieldValues' };

const slices = { currentInfo: { user: myOrganizationReducer.user } };
const store = createScreenStore(slices);

export class NotificationSettings extends NativeLoader<ScreenProps<'NotificationSettings'>> {
  override readonly store = store;

  /** The user record of the last visit doesn't contain the changes made then. */
  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: t('notification_settings') });
    void this.store.sendRequest(loadCurrentUser, fields);
  }

  override renderContent() {
    return <Switches />;
  }
}

const { MissionNotification, RewardNotification, SystemNotification } = systemConst.UserFields;

const switches = [
  { code: MissionNotification, text: 'notification_settings_mission', eventName: 'updateFieldMission' },
  { code: RewardNotification, text: 'notification_settings_reward', eventName: 'updateFieldReward' },
  { code: SystemNotification, text: 'notification_settings_system', eventName: 'updateFieldSystem' },
] as const;

type SwitchValues = Partial<Record<string, boolean>>;

/** Returns what this device has stored for the signed-in user, to show it until the server responds. */
function useStoredValues(): SwitchValues {
  const [storedValues, setStoredValues] = useState<SwitchValues>({});
  useEffect(() => {
    if (isImpersonating()) return;
    const read = async ({ code }: (typeof switches)[number]) => {
      const stored = await keyValueStore.get(code);
      return [code, stored === null ? undefined : stored !== 'false'] as const;
    };
    void Promise.all(switches.map(read)).then(
      (all) => setStoredValues(Object.fromEntries(all)),
      () => undefined,
    );
  }, []);
  return storedValues;
}

interface SwitchesProps {
  user: User | null;
  loadFields: () => Promise<RequestResult>;
  save: (field: UserFieldValue) => Promise<RequestResult>;
}

function NotificationSwitches({ user, loadFields, save }: SwitchesProps) {
  useLanguage();
  const storedValues = useStoredValues();
  const [changedValues, setChangedValues] = useState<SwitchValues>({});

  const retry = useErrorRetry();

  /** Returns undefined while the value is unknown. Notifications are on until the user turns them off. */
  const isOn = (code: string) => {
    const field = user?.FieldValues?.find(({ Code }) => Code === code);
    return (
      changedValues[code] ??
      (field ? parseBoolean(field.Value) === true : (storedValues[code] ?? (user ? true : undefined)))
    );
  };
  if (retry && switches.some(({ code }) => isOn(code) === undefined)) return <LoadFailure onRetry={retry} />;

  const setValue = async (code: string, value: boolean) => {
    setChangedValues((all) => ({ ...all, [code]: value }));
    if (!isImpersonating()) await keyValueStore.set(code, String(value));
  };
  const toggle = async (code: string, before: boolean) => {
    const screen = focusedScreen();
    void setValue(code, !before);
    const result = await save({ Code: code, Value: String(!before) });
    // The next user of this device has settings of their own.
    if (result.isSuccess || screen.hasSessionEnded()) return;
    await setValue(code, before);
    let isValueKnown = !!result.refusal;
    if (!isValueKnown) {
      // The response was lost, and the server may have applied the change: load its value again.
      setChangedValues(({ [code]: _unknown, ...others }) => others);
      isValueKnown = (await loadFields()).isSuccess;
    }
    // After leaving the screen, the user doesn't see the switch flip back.
    if (!isValueKnown || !screen.isFocused()) screen.showError(result);
  };
  return (
    <SettingsLayout>
      <SettingsHeader>{t('settings_notification')}</SettingsHeader>
      {switches.map(({ code, text, eventName }) => {
        const value = isOn(code);
        return (
          <SwitchRow
            key={code}
            eventName={eventName}
            title={t(text)}
            value={value}
            onPress={() => value !== undefined && toggle(code, value)}
          />
        );
      })}
    </SettingsLayout>
  );
}

interface SwitchRowProps {
  eventName: string;
  title: string;
  value: boolean | undefined;
  onPress: () => unknown;
}

function SwitchRow({ value, ...row }: SwitchRowProps) {
  const isRead = useIsShownLongEnough(value !== undefined);
  return (
    <SettingsRow
      {...row}
      role="switch"
      aria-checked={value}
      pointerEvents={isRead ? 'auto' : 'none'}
      activeOpacity={1}
      end={
        // The whole row handles the press.
        <View pointerEvents="none" {...inertWhen(true)}>
          <AsyncValue value={value}>{(knownValue) => <CustomSwitch value={knownValue} />}</AsyncValue>
        </View>
      }
    />
  );
}

export const createCurrentUserNotificationSettings = connectSlice(
  NotificationSwitches,
  ['user'],
  ({ sendRequest, sendSilently }) => ({
    loadFields: () => sendRequest(loadCurrentUser, fields),
    save: (field: UserFieldValue) => sendSilently(myCommonAction.saveUserFields, [field]),
  }),
);
const Switches = createCurrentUserNotificationSettings<StateOf<typeof slices>>('currentInfo');
