import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { settings } from '#/config/settings';
import { type SliceApi, createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import { externalAction } from '#/data/external';
import { ITalqoraErrorCode } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ApiError } from '#/data/records';
import { links } from '#/platform/links';
import { Button, Input, Text } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { t, useLanguage } from '#/ui-kit/texts';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { parseAmount } from './parseAmount';

const { loadCurrentRemainingUserBalanceInfos: loadBalances } = myMechanicAction;
const { saveTalqoraInstructions: convert } = externalAction;

const slices = { currentInfo: { remainingScores: myMechanicReducer.remainingUserBalanceInfos } };
type State = StateOf<typeof slices>;

const refusals: Partial<Record<string, string>> = {
  [ITalqoraErrorCode.BALANCE_NOT_ENOUGH]: 'Dönüşüm için yeterli bakiyen bulunmamaktadır.',
  [ITalqoraErrorCode.OVERFLOW_OPERATION_AMOUNT]: 'Maksimum tutarı aştınız. Lütfen geçerli bir tutar giriniz.',
  [ITalqoraErrorCode.SPENDING_LIMIT]: 'Maksimum limite ulaştınız. Lütfen daha sonra tekrar deneyiniz.',
  [ITalqoraErrorCode.USER_NOT_FOUND]: 'Kullanıcı bulunamadı.',
};

const unknown = 'Dönüştürme işleminin sonucu alınamadı. Tekrar denemeden önce bakiyeni kontrol et.';

const store = createScreenStore(slices);

async function convertPoints({ sendSilently, screen }: SliceApi, Point: number) {
  const result = await sendSilently(convert, { Point });
  if (result.isSuccess) {
    const text = { literal: 'Puanlar başarıyla dönüştürülmüştür.' };
    const secondButton = {
      text: { literal: settings.giftShopName },
      onPress: () => void links.open(settings.giftShopAddress),
    };
    screen.showAlert({ title: 'dialog_success', text, icon: 'success', secondButton });
  } else if (result.refusal) {
    const message = ({ ErrorCode }: ApiError) => refusals[String(ErrorCode)] ?? t('dialog_error_occurred');
    screen.showError(result, { message });
  } else screen.showAlert({ text: { literal: unknown }, icon: 'warning' });
}

/** Converts points for use in the sister product. */
export class ChangeScore extends NativeLoader {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(loadBalances);
  }

  override renderContent() {
    return <ConversionForm />;
  }
}

const Balances = createRemainingScores<State>('currentInfo');
const ConversionLoader = createLoader<State>('currentInfo', [convert]);

const unit = 'Dunpuan';

function ConversionForm() {
  const screenStore = useScreenStore<State>();
  const balances = useSelector(({ currentInfo }: State) => currentInfo.remainingScores);
  const [typed, setTyped] = useState('');
  useLanguage();

  // Clears the input when the balance changes: the amount was meant for the old one.
  const worth = balances && JSON.stringify(balances.map(({ Value }) => Value));
  const [knownWorth, setKnownWorth] = useState(worth);
  if (worth && knownWorth !== worth) {
    setKnownWorth(worth);
    if (knownWorth) setTyped('');
  }

  const amount = parseAmount(typed);
  const confirm = (Point: number) =>
    show({
      title: 'Puan Dönüştürme',
      text: `${Point} ${unit} dönüştürme işlemini onaylıyor musunuz?`,
      icon: 'info',
      buttons: {
        positiveButton: { text: 'Onayla', onPress: () => convertPoints(screenStore.in('currentInfo'), Point) },
        negativeButton: { text: 'İptal' },
      },
    });

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Balances showOnlyDefault showScoreName />
        <Text align="center">
          Quorvi uygulamasında kazandığın Dunpuan&apos;ları Talqora uygulamasında kullanabilmek için dönüştürebilirsin.
        </Text>
        <Input
          title={unit}
          testID="score"
          placeholder="Dönüştürmek istediğiniz puanı yazınız."
          value={typed}
          onChangeText={setTyped}
          inputMode="decimal"
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
        />
        <Button
          title="Dönüştür"
          disabled={amount === null || typed === '0'}
          onPress={() => amount !== null && confirm(amount)}
        />
      </ScrollView>
      <ConversionLoader />
    </>
  );
}

const styles = StyleSheet.create({ page: { padding: 16, gap: 16 } });
