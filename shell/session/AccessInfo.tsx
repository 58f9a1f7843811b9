import { useLayoutEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { myCommonAction } from '#/data/common';
import { hasActionStatuses } from '#/data/core';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { activeRouteName, reset } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import type { RootState } from '../rootStore';
import { systemConst } from '../systemConst';
import { onRouteChange } from '../trackRoutes';
import { isImpersonationBannerShown } from './BelowAccessInfo';
import { isImpersonating } from './isImpersonating';

/** Restarts the app as the administrator. */
function stopImpersonating() {
  systemConst.activeAppId = null;
  reset('Splash', {});
}

/** Impersonation only begins and ends at a start, so it is enough to check it when the route changes. */
const needsBanner = () => isImpersonating() && activeRouteName() !== 'Splash';

/** Returns an empty string while the name is loading. */
function useImpersonatedName(): string {
  const { userInfo, actionStatuses } = useSelector(({ currentInfo }: RootState) => currentInfo);
  const isLoading = hasActionStatuses(actionStatuses, [myCommonAction.loadAuthInfo]);
  return userInfo?.Name || (isLoading ? '' : t('login_access_unknown'));
}

/** Banner that names the impersonated user and has a button to stop. */
export function AccessInfo() {
  useLanguage();
  const { Colors, Space, Text: Sizes } = useTheme();
  const { impersonationColor } = useTenant();
  const { top } = useSafeAreaInsets();
  const { width } = useScreenSize();
  const name = useImpersonatedName();
  const isShown = useSyncExternalStore(onRouteChange, needsBanner);
  useLayoutEffect(() => isImpersonationBannerShown.set(isShown), [isShown]);

  if (!isShown) return null;
  return (
    <View
      style={[
        styles.row,
        { paddingTop: top + Space.MidSmall, padding: Space.MidSmall, backgroundColor: Colors[impersonationColor] },
      ]}
    >
      {/* Shrink the text on the smallest phones, where long names would be cut off. */}
      <Text
        size={Math.min(Sizes.TextFieldSize, width / 23)}
        color="PrimaryInvertedColor"
        numberOfLines={1}
        style={styles.text}
      >
        {!!name && t('login_access_info_1')}
        <Text weight="700">{name}</Text>
        {!!name && t('login_access_info_2')}
      </Text>
      <Touchable
        aria-label={t('login_access_exit')}
        eventName="login_access_exit"
        onPress={stopImpersonating}
        style={styles.exit}
      >
        <Icon outline="exit-to-app" size={Sizes.HeaderHugeSize} color="#FFFFFF" />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { flexShrink: 1, marginLeft: 4 },
  exit: { padding: 6 },
});
