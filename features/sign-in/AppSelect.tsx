import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { Button, Icon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { createScreenStore, hasActionStatuses, type StateOf, useScreenStore } from '#/data/core';
import { SignInLayout } from './components/SignInLayout';
import { switchApp } from '#/shell/session/switchApp';
import { signOutAtStart } from './access';
import { SignInScreen } from './SignInScreen';

const slices = { currentInfo: { userApps: myCommonReducer.userApps } };
const appStore = createScreenStore(slices);
const useApps = useSelector.withTypes<StateOf<typeof slices>>();

const iconSize = 24;

function AppList() {
  const { Colors, Elevation, Space } = useTheme();
  const { sendRequest } = useScreenStore();
  const apps = useApps((state) => state.currentInfo.userApps);
  const isLoading = useApps((state) =>
    hasActionStatuses(state.currentInfo.actionStatuses, [myCommonAction.loadCurrentUserApps]),
  );
  if (isLoading) {
    const placeholder = <Skeleton height={iconSize + 2 * Space.Standard} radius={Space.MidSmall} />;
    // Two placeholders, because only tenants with several apps use this screen.
    return (
      <View style={styles.list}>
        {placeholder}
        {placeholder}
      </View>
    );
  }
  if (!apps?.length) {
    return (
      <View style={styles.list}>
        <Text text="dialog_error_occurred" align="center" />
        <Button text="dialog_try_again_button" onPress={() => sendRequest(myCommonAction.loadCurrentUserApps)} />
      </View>
    );
  }
  return (
    <View style={styles.list}>
      {apps.map(({ AppId, Name }) => (
        <Touchable
          key={AppId}
          onPress={() => switchApp(AppId)}
          style={[
            styles.app,
            Elevation.Level2,
            { padding: Space.Standard, borderRadius: Space.MidSmall, backgroundColor: Colors.DefaultBackground },
          ]}
        >
          <Text size="TextFieldSize" weight="600" style={styles.name}>
            {Name}
          </Text>
          <Icon outline="chevron-right" size={iconSize} color="PrimaryColor" />
        </Touchable>
      ))}
    </View>
  );
}

/** Lets users with several apps choose one. */
export class AppSelect extends SignInScreen {
  store = appStore;

  onOpen() {
    void this.store.sendRequest(myCommonAction.loadCurrentUserApps);
  }

  renderContent() {
    return (
      <SignInLayout pictureShare={0.34}>
        <Text
          text="app_select_title"
          role="heading"
          size="HeaderBigSize"
          weight="700"
          align="center"
          style={styles.title}
        />
        <AppList />
        <Button
          variant="plain"
          text="settings_sign_out"
          onPress={() => signOutAtStart({ title: 'dialog_error', button: 'dialog_close' })}
          style={styles.signOut}
        />
      </SignInLayout>
    );
  }
}

const styles = StyleSheet.create({
  title: { marginBottom: 20 },
  signOut: { marginTop: 12, marginHorizontal: 24 },
  list: { gap: 12, paddingHorizontal: 24 },
  app: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
});
