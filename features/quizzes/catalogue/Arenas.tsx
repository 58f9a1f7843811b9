/*
 * Puts a group menu and status tabs above the list of live quizzes and connects all three to one
 * slice, `currentInfo`, of a store created once for the module. They share data only through that
 * slice: what is chosen in the menus reaches the list by way of the store, not through props.
 * Opening the screen starts the loading with the type 'REAL', the same one the epics are set up
 * with.
 */
import { StyleSheet, View } from 'react-native';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useTheme } from '#/ui-kit/theme';
import { createFormGroupList, createFormStatusTabs } from './formMenus';
import { formSlices, formEpics, openForms } from './formEpics';
import { createCurrentUserRealForms } from './LiveQuizList';

const slices = { currentInfo: formSlices };
type State = StateOf<typeof slices>;

// For live quizzes, the server expects the user's statuses in `status`, too.
const store = createScreenStore(slices, formEpics({ formUType: 'REAL', statusFor: (userStatus) => userStatus }));

/** Live quizzes, which everybody plays at the same time. */
export class Arenas extends NativeLoader<ScreenProps<'Arenas'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    openForms(this.store, 'REAL');
  }

  /**
   * `Content` is a function component of its own because it calls `useTheme`, and hooks can't run
   * in a method of a class.
   */
  override renderContent() {
    return <Content />;
  }
}

/**
 * Connected once per module. If these were created inside `Content`, each render would make new
 * component types, and React would remount the menus and the list.
 */
const GroupMenu = createFormGroupList<State>('currentInfo');
const StatusTabs = createFormStatusTabs<State>('currentInfo');
const LiveQuizzes = createCurrentUserRealForms<State>('currentInfo', [myMechanicAction.loadCurrentUserFormGroups]);

function Content() {
  const { Colors, Elevation } = useTheme();
  return (
    <View style={styles.screen}>
      <View style={styles.menus}>
        <View style={[styles.groups, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
          <GroupMenu showSingleItem containerStyle={styles.plain} />
        </View>
        <StatusTabs />
      </View>
      <LiveQuizzes />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  menus: { padding: 16, paddingTop: 12, gap: 12 },
  groups: { borderRadius: 6 },
  plain: { margin: 0, borderWidth: 0 },
});
