import { type RefObject, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInputInstance, View, type ViewInstance } from 'react-native';
import { type SliceApi, useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { ApiError, PagedResult, Party, RewardDefinition } from '#/data/records';
import { focusControl } from '#/platform/focus';
import { Button, Image, Input, Text, Touchable } from '#/ui-kit/base';
import { inertWhen } from '#/ui-kit/base/inertWhen';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { RxdErrorMessage, t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useIsKeyboardOpen } from '#/ui-kit/useIsKeyboardOpen';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Announce } from '#/ui-kit/widgets/Announce';

interface KudosPayload {
  TargetUserUId: string;
  RewardUId: string;
  Explanation: string;
}

export interface SendKudosFormProps {
  isLoading?: boolean;
  kudosRewards: PagedResult<RewardDefinition> | null;
  /** The users who can receive kudos for the selected title. */
  kudosUsers: PagedResult<Party> | null;
  onSubmitKudos: (kudos: KudosPayload) => unknown;
  onSearch: (rewardUId: string, query: string) => void;
}

const selectTitleFirst = '*Kullanıcı seçimi yapmak için önce "Takdir Başlığı" seçmeniz gereklidir.';

/** Colleagues can only be searched once a title is selected, as it decides who can receive it. */
export function SendKudosForm(props: SendKudosFormProps) {
  const { isLoading, kudosRewards, kudosUsers, onSubmitKudos, onSearch } = props;
  const { fetchNextPage } = useScreenStore();
  useLanguage();
  const [rewardUId, setRewardUId] = useState('');
  const [colleague, setColleague] = useState<Party | null>(null);
  const [typed, setTyped] = useState('');
  const [isSearching, setSearching] = useState(false);
  const [note, setNote] = useState('');
  const [needsTitle, setNeedsTitle] = useState<'marked' | 'explained' | null>(null);
  const [showsErrors, setShowsErrors] = useState(false);
  const titleMenu = useRef<ViewInstance>(null);
  const colleagueField = useRef<TextInputInstance>(null);
  const noteField = useRef<TextInputInstance>(null);
  const isNoteEmpty = !note.trim();
  // The suggested colleagues need the space above the keyboard.
  const hidesButton = useIsKeyboardOpen() && isSearching && !!typed && !colleague;
  const retry = useErrorRetry();
  // The menu doesn't load further pages by itself.
  useEffect(() => {
    if (kudosRewards) void fetchNextPage(kudosRewards);
  }, [kudosRewards, fetchNextPage]);
  if (retry && !kudosRewards?.Data.length) return <LoadFailure onRetry={retry} />;

  const chooseTitle = ({ RewardUId }: RewardDefinition) => {
    setRewardUId(RewardUId);
    setNeedsTitle(null);
    onSearch(RewardUId, typed);
  };
  const changeText = (text: string) => {
    // The text no longer names the selected colleague.
    setColleague(null);
    setTyped(text);
  };
  const clear = () => {
    changeText('');
    onSearch(rewardUId, '');
  };
  const send = () => {
    setShowsErrors(true);
    if (!rewardUId) {
      setNeedsTitle((need) => need ?? 'marked');
      return focusControl(titleMenu.current);
    }
    if (!colleague) return colleagueField.current?.focus();
    if (isNoteEmpty) return noteField.current?.focus();
    return onSubmitKudos({ TargetUserUId: colleague.PartyUId, RewardUId: rewardUId, Explanation: note });
  };

  return (
    <View style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <Text weight="600">Takdir Başlığı</Text>
        <TitleMenu
          titles={kudosRewards?.Data ?? []}
          chosen={rewardUId}
          onChoose={chooseTitle}
          isMissing={needsTitle !== null}
          field={titleMenu}
        />
        {retry && kudosRewards?.HasNext && <LoadFailure onRetry={retry} isSmall />}
        {needsTitle === 'explained' && (
          <Text size={12} color={errorColor}>
            {selectTitleFirst}
          </Text>
        )}
        <Announce>{needsTitle === 'explained' && selectTitleFirst}</Announce>
        <Text weight="600" style={styles.label}>
          Takdir Edeceğin Kişi
        </Text>
        <View onFocus={() => setSearching(true)} onBlur={() => setSearching(false)} style={styles.search}>
          <View {...inertWhen(!rewardUId)}>
            <AutocompleteInput
              items={kudosUsers?.Data ?? []}
              keyExtractor={({ PartyUId }) => `tli_${PartyUId}`}
              titleOf={({ Name }) => Name ?? ''}
              renderItem={({ item: party }) => <Colleague party={party} />}
              rowEventName="kudosUser"
              rowEventParams={({ PartyUId }) => ({ partyUId: PartyUId })}
              text={colleague?.Name ?? typed}
              onChangeText={changeText}
              onSearch={(text) => onSearch(rewardUId, text)}
              onEndReached={() => kudosUsers && void fetchNextPage(kudosUsers)}
              onItemSelected={setColleague}
              onClear={clear}
              placeholder={t('compare_search_user')}
              field={colleagueField}
              isInvalid={showsErrors && !colleague && 'unmarked'}
              emptyText={t(isLoading ? 'loading' : retry ? 'dialog_error_occurred' : 'access_user_not_found')}
            />
          </View>
          {!rewardUId && (
            <Touchable
              aria-label={t('compare_search_user')}
              onPress={() => setNeedsTitle('explained')}
              style={styles.blocker}
            />
          )}
        </View>
        <Text text="kudos_description" weight="600" style={styles.label} />
        <Input
          ref={noteField}
          multiline
          value={note}
          onChangeText={setNote}
          placeholderKey="kudos_leave_a_note"
          isInvalid={showsErrors && isNoteEmpty && 'unmarked'}
          style={styles.note}
        />
      </ScrollView>
      {!hidesButton && (
        <Button text="settings_feedback_button" eventName="sendKudos" onPress={send} style={styles.send} />
      )}
    </View>
  );
}

const errorColor = '#DF2027';

interface TitleMenuProps {
  titles: readonly RewardDefinition[];
  chosen: string;
  onChoose: (title: RewardDefinition) => void;
  isMissing: boolean;
  field: RefObject<ViewInstance | null>;
}

function TitleMenu({ titles, chosen, onChoose, isMissing, field }: TitleMenuProps) {
  const { Colors } = useTheme();
  return (
    <PrimaryMenu
      items={titles}
      titleMember="Name"
      valueMember="RewardUId"
      activeItemValue={chosen}
      onItemSelected={onChoose}
      field={field}
      isInvalid={isMissing}
      showSingleItem
      clickSingleItem={titles.length > 0}
      menuHeight={200}
      spokenTitle="Takdir Başlığı"
      placeholderText="Takdir Başlığı Seçiniz"
      renderItem={({ Name, ImageUrl }) => (
        <View style={styles.title}>
          <Image source={ImageUrl} mode="mobile" contentFit="contain" style={styles.picture} />
          <Text>{Name}</Text>
        </View>
      )}
      containerStyle={[styles.menu, { borderColor: isMissing ? errorColor : Colors.GrayBackground }]}
    />
  );
}

function Colleague({ party: { Name, Group } }: { party: Party }) {
  return (
    <>
      <Text>{Name}</Text>
      {!!Group && (
        <Text size={12} color="SecondaryTextColor">
          {Group.DisplayName || Group.Name}
        </Text>
      )}
    </>
  );
}

/** Sends the kudos and shows the result in an alert, which then leads back. */
async function sendKudos({ sendSilently, screen }: SliceApi, kudos: KudosPayload): Promise<void> {
  const result = await sendSilently(myMechanicAction.saveKudosShare, kudos);
  const alertOptions = { button: 'dialog_okay', buttonKind: 'positiveButton' } as const;
  if (!result.isSuccess) return screen.showError(result, { ...alertOptions, message: refusalText });
  screen.showAlert({
    ...alertOptions,
    title: 'dialog_success',
    text: 'request_success',
    icon: 'success',
    onPress: () => screen.pop(),
  });
}

const refusalText = ({ ErrorCode, ErrorMessages }: ApiError) =>
  ErrorMessages?.[0] === 'Daily Kudos Limit' ? t('kudos_send_error') : RxdErrorMessage(ErrorCode);

export const createCurrentUserSendKudos = connectSlice(SendKudosForm, ['kudosRewards', 'kudosUsers'], (api) => ({
  onSubmitKudos: (kudos: KudosPayload) => sendKudos(api, kudos),
  onSearch: (RewardUId: string, Query: string) =>
    void api.sendRequest(myMechanicAction.loadKudosUsers, { Query, RewardUId, Expand: 'GRP' }),
}));

const styles = StyleSheet.create({
  fill: { flex: 1 },
  form: { flexGrow: 1, padding: 16, gap: 8 },
  label: { marginTop: 12 },
  menu: { marginHorizontal: 0, marginVertical: 0 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 36, height: 36 },
  // The suggestions cover the fields below.
  search: { zIndex: 1 },
  blocker: { position: 'absolute', inset: 0, zIndex: 20 },
  note: { height: 200 },
  send: { margin: 16 },
});
