import { useCallback, useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { matchesSearch, NativeLoader, type ScreenStore, focusedStore } from '#/data/core';
import type { LeaderboardEntry } from '#/data/records';
import { onReturn } from '#/platform/appState';
import { maxFontScale } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Icon, readableColorOf, List, Text, Touchable } from '#/ui-kit/base';
import { navigateBack } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { familyOf, lineHeightOf, useTheme } from '#/ui-kit/theme';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import { useTimer } from '#/ui-kit/useTimer';
import { Announce } from '#/ui-kit/widgets/Announce';
import type { LeaderboardSearchParams } from '../routes';
import { FoundRow } from './FoundRow';
import { rankingUpdated } from './useRankingSearch';

const pauseMs = 500;
const searchMs = 600;

const none: readonly LeaderboardEntry[] = [];
const keyOf = (row: LeaderboardEntry, index: number) => row.Party?.PartyUId ?? index;

/** Searches a leaderboard that the screen below has loaded. */
export class LeaderboardSearch extends NativeLoader<ScreenProps<'LeaderboardSearch'>> {
  private readonly below = focusedStore();

  override renderContent() {
    return <Search {...this.props.route.params} below={this.below} />;
  }
}

function Search({ leaderboard, below, ...appearance }: LeaderboardSearchParams & { below: ScreenStore | null }) {
  // After a reload in a browser, the route parameter is only a string.
  const [ranking, setRanking] = useState(Array.isArray(leaderboard) ? leaderboard : none);
  useEffect(() => rankingUpdated.listen(setRanking), []);
  // When the app becomes active, focus the store of the screen below, so that it refetches the leaderboard.
  useScreenFocusEffect(
    useCallback(() => {
      const stop = onReturn(() => below?.setFocused(true));
      return () => {
        stop();
        below?.setFocused(false);
      };
    }, [below]),
  );
  useLanguage();
  const [typed, setTyped] = useState('');
  const [isSearching, setSearching] = useState(false);
  const [searched, setSearched] = useState('');
  const found = useMemo(
    () => (searched ? ranking.filter((row) => matchesSearch(row.Party?.Name, searched)) : null),
    [ranking, searched],
  );
  const timer = useTimer();
  const { bottom } = useSafeAreaInsets();

  const search = (text: string) => {
    setSearching(false);
    setSearched(text);
  };
  const type = (text: string) => {
    setTyped(text);
    setSearching(false);
    if (!text) {
      timer.stop();
      return setSearched('');
    }
    timer.start(() => {
      setSearching(true);
      timer.start(() => search(text), searchMs);
    }, pauseMs);
  };

  const hasNoResults = found?.length === 0;
  const noResultsText = `${t('leaderboard_search_not_result_text_1')}"${searched}"${t('leaderboard_search_not_result_text_2')}`;

  return (
    <View style={styles.screen}>
      <SearchField value={typed} onChangeText={type} />
      {found && (
        <Announce key={searched}>
          {hasNoResults ? noResultsText : `${t('leaderboard_search_found')} ${found.length}`}
        </Announce>
      )}
      {hasNoResults ? (
        <Message text={noResultsText} />
      ) : (
        <List
          items={found}
          scrollResetKey={searched}
          keyExtractor={keyOf}
          renderItem={({ item: row }) => <FoundRow row={row} {...appearance} />}
          contentStyle={{ padding: 12, paddingBottom: 12 + bottom }}
          empty={ranking.length ? <Message text={t('leaderboard_search_empty')} isSearching={isSearching} /> : null}
        />
      )}
    </View>
  );
}

function SearchField(props: { value: string; onChangeText: (text: string) => void }) {
  const theme = useTheme();
  const { Colors, Fonts, Text: Sizes } = theme;
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top + 8 }]}>
      <Touchable
        aria-label={t('back')}
        eventName="header_back"
        hitSlop={6}
        onPress={() => navigateBack(1)}
        style={[styles.back, { backgroundColor: Colors.GrayBackground }]}
      >
        <Icon outline="arrow-left" size={22} color="PrimaryDarkColor" />
      </Touchable>
      <View style={[styles.field, { borderColor: Colors.PrimaryColor }]}>
        <Icon outline="magnify" size={20} color="SoftGray" />
        <TextInput
          {...props}
          accessibilityLabel={t('menu_search')}
          placeholder={t('menu_search')}
          placeholderTextColor={readableColorOf(theme, 'SecondaryTextColor')}
          autoFocus
          autoCorrect={false}
          enterKeyHint="search"
          maxFontSizeMultiplier={maxFontScale}
          style={[
            styles.input,
            {
              color: Colors.PrimaryTextColor,
              fontSize: Sizes.TextFieldSize,
              lineHeight: lineHeightOf(Fonts.Default, Sizes.TextFieldSize),
            },
            familyOf(Fonts.Default, '400'),
          ]}
        />
        {!!props.value && (
          <Touchable
            aria-label={t('clear')}
            eventName="search_clear"
            hitSlop={10}
            onPress={() => props.onChangeText('')}
          >
            <Icon outline="close-circle-outline" size={20} color="SoftGray" />
          </Touchable>
        )}
      </View>
    </View>
  );
}

function Message({ text, isSearching }: { text: string; isSearching?: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={styles.message}>
      <EmptyPicture name="ranking" />
      {isSearching ? (
        <ActivityIndicator size="small" color={Colors.PrimaryColor} />
      ) : (
        <Text align="center">{text}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingBottom: 8 },
  back: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  field: {
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 22,
  },
  // The border shows the focus already, so hide the browser's outline.
  input: { flex: 1, minWidth: 0, minHeight: 42, outlineWidth: 0 },
  message: { alignItems: 'center', gap: 16, paddingHorizontal: 24, paddingTop: 48 },
});
