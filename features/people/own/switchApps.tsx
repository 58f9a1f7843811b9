import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction } from '#/data/common';
import { hasActionStatuses, isSameId, tokenClaims } from '#/data/core';
import type { App } from '#/data/records';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { switchApp } from '#/shell/session/switchApp';
import { Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showConfirm, show } from '#/ui-kit/dialog';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { useIsViewingMember } from './profileParts';
import type { ProfileState } from './profileStore';

interface Menu {
  apps: readonly App[];
  activeId: App['AppId'] | undefined;
  onSelect: (app: App) => void;
}

function AppMenu({ apps, activeId, onSelect }: Menu) {
  return (
    <PrimaryMenu
      items={apps}
      titleMember="Name"
      valueMember="AppId"
      activeItemValue={activeId}
      onItemSelected={onSelect}
    />
  );
}

export interface AppSelectionProps {
  app: App | null;
  userApps: readonly App[] | null;
}

/** Users can switch between apps of this product line. */
const productLine = 'pexa_mx';

/** Returns null if there is no other app. Switching would end an impersonation, so there is no choice then, either. */
function selectableApps(userApps: readonly App[] | null, line: string | undefined): readonly App[] | null {
  const apps = (userApps ?? []).filter(({ SoftwareCode }) => SoftwareCode === line);
  return isImpersonating() || apps.length < 2 ? null : apps;
}

/** Offers a retry if the apps failed to load: there may be another one. */
function RetryApps({ userApps }: Pick<AppSelectionProps, 'userApps'>) {
  const retry = useErrorRetry();
  return !userApps && retry && !isImpersonating() ? <LoadFailure onRetry={retry} isSmall /> : null;
}

/** Switches to another of the user's apps. */
export function AppSelection({ app, userApps }: AppSelectionProps) {
  const apps = selectableApps(userApps, productLine);
  if (!apps) return <RetryApps userApps={userApps} />;
  const choose = ({ AppId, Name }: App) =>
    show({
      title: 'Uygulama Değiştir',
      text: `${Name} uygulamasına geçmek istediğinize emin misiniz?`,
      icon: 'warning',
      buttons: { positiveButton: { text: 'Evet', onPress: () => switchApp(AppId) }, negativeButton: { text: 'Hayır' } },
    });
  return (
    <View style={styles.area}>
      <Text role="heading" size="HeaderSize" weight="700" style={styles.title}>
        Uygulamalarım
      </Text>
      <AppMenu apps={apps} activeId={app?.AppId} onSelect={choose} />
    </View>
  );
}

export interface AppPrimaryMenuProps {
  userApps: readonly App[] | null;
}

/** The same for tenants whose product line is in the user's token. */
export function AppPrimaryMenu({ userApps }: AppPrimaryMenuProps) {
  const { sft_cd: line, app_id: activeId } = tokenClaims() ?? {};
  const apps = selectableApps(userApps, line);
  if (!apps) return <RetryApps userApps={userApps} />;
  const choose = ({ AppId, Name }: App) => {
    if (isSameId(AppId, activeId)) return;
    showConfirm({
      title: 'dialog_warning_2',
      text: { literal: `${Name} Uygulamasına geçiş yapmak istediğinize emin misiniz?` },
      icon: 'info',
      positive: { text: 'dialog_yes_button_lower', onPress: () => switchApp(AppId) },
      negative: { text: 'dialog_no_button_lower' },
    });
  };
  return (
    <View style={styles.area}>
      <AppMenu apps={apps} activeId={activeId} onSelect={choose} />
    </View>
  );
}

/** Shows a placeholder until the apps have loaded: their menu would push the content down under the user's finger. */
export function BelowApps({ children }: { children: ReactNode }) {
  const hasMember = useIsViewingMember();
  const areLoading = useSelector(({ currentInfo }: ProfileState) =>
    hasActionStatuses(currentInfo.actionStatuses, [myCommonAction.loadCurrentUserApps]),
  );
  return areLoading && !hasMember ? (
    <Skeleton width="auto" height={82} radius={12} style={styles.placeholder} />
  ) : (
    children
  );
}

export const createCurrentUserAppSelection = connectSlice(AppSelection, ['app', 'userApps']);
export const createAppPrimaryMenu = connectSlice(AppPrimaryMenu, ['userApps']);

const styles = StyleSheet.create({
  // The menu adds a margin of 8.
  area: { paddingHorizontal: 8 },
  title: { paddingHorizontal: 8 },
  placeholder: { marginHorizontal: 16 },
});
