import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { adminOrganizationAction, adminOrganizationReducer } from '#/data/admin';
import { createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import type { PagedResult, User } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showConfirm } from '#/ui-kit/dialog';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { t, textLanguage, useLanguage } from '#/ui-kit/texts';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { titleOf } from '../person/nameParts';
import { impersonate } from './impersonate';

const slices = { currentInfo: { appUsers: adminOrganizationReducer.appUsers } };
type State = StateOf<typeof slices>;
const store = createScreenStore(slices);

const { loadAppUsers } = adminOrganizationAction;
const usersNamed = (Query = '') => ({ Query: Query || undefined, Extend: 'TAX', orderBy: 'Name' });

/** Lets administrators choose the user to impersonate. */
export class AccessUser extends NativeLoader<ScreenProps<'AccessUser'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    void this.store.sendRequest(loadAppUsers, usersNamed());
  }

  override renderContent() {
    return <Users />;
  }
}

interface Props {
  isLoading?: boolean;
  appUsers: PagedResult<User> | null;
  onSearchChange: (query: string) => void;
}

function AppUsers({ isLoading, appUsers, onSearchChange }: Props) {
  useLanguage();
  const retry = useErrorRetry();
  const store = useScreenStore();
  const [typed, setTyped] = useState('');
  const clear = () => {
    setTyped('');
    onSearchChange('');
  };
  return (
    <View style={styles.screen}>
      <Text text="access_user_desc" align="center" />
      <AutocompleteInput
        items={appUsers?.Data ?? []}
        keyExtractor={({ PartyUId }) => PartyUId}
        titleOf={({ Name }) => Name ?? ''}
        renderItem={({ item: user }) => <UserRow user={user} />}
        rowEventName="accessUser"
        rowEventParams={({ PartyUId }) => ({ partyUId: PartyUId })}
        text={typed}
        onChangeText={setTyped}
        onSearch={onSearchChange}
        onClear={clear}
        onEndReached={appUsers ? () => void store.fetchNextPage(appUsers) : undefined}
        onItemSelected={confirmAccess}
        placeholder={t('compare_search_user')}
        emptyText={t(isLoading ? 'loading' : retry ? 'dialog_error_occurred' : 'access_user_not_found')}
      />
      {retry && (
        <ScrollView keyboardShouldPersistTaps="handled">
          <LoadFailure onRetry={retry} />
        </ScrollView>
      )}
    </View>
  );
}

function UserRow({ user }: { user: User }) {
  const title = titleOf(user);
  return (
    <>
      <Text>{user.Name}</Text>
      {!!title && (
        <Text size="SmallSize" color="SecondaryTextColor">
          {title}
        </Text>
      )}
    </>
  );
}

function confirmAccess({ PartyUId, Name = '' }: User) {
  const question =
    textLanguage() === 'en'
      ? `Are you sure you want to view ${Name}?`
      : `${Name} isimli kullanıcıyı görüntülemek istediğinize emin misiniz?`;
  showConfirm({
    title: 'access_user_popup_title',
    text: { literal: question },
    positive: { text: 'dialog_yes_button_lower', onPress: () => impersonate(PartyUId) },
    negative: { text: 'dialog_no_button_lower' },
  });
}

const Users = connectSlice(AppUsers, ['appUsers'], ({ sendRequest }) => ({
  onSearchChange: (query: string) => void sendRequest(loadAppUsers, usersNamed(query)),
}))<State>('currentInfo');

const styles = StyleSheet.create({ screen: { flex: 1, gap: 16, padding: 20 } });
