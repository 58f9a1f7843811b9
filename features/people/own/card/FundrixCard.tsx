import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FundrixCard as Card, User } from '#/data/records';
import { Button, Icon, Input, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { show, showAlert } from '#/ui-kit/dialog';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';
import { MaskedInput } from '#/ui-kit/widgets/MaskedInput';
import { type CardField, cardFieldNames, cardFields, plainValue, problemOf, problemsOf, valuesOf } from './cardRules';
import { saveCard } from './saveCard';

export interface FundrixCardProps {
  currentUserFundrixCard?: Card | null;
  user: User | null;
  onSubmitCurrentFundrixCard: (card: Card) => void;
}

/** The user's payment card, as a form that folds up. */
export function FundrixCard({ currentUserFundrixCard, user, onSubmitCurrentFundrixCard }: FundrixCardProps) {
  const [isOpen, setOpen] = useState(false);
  const [wasChecked, setChecked] = useState(false);
  const [typed, setTyped] = useState<Partial<Record<CardField, string>>>({});
  const values = { ...valuesOf(currentUserFundrixCard), ...typed };

  const cancel = () => {
    setOpen(false);
    setTyped({});
    setChecked(false);
  };
  const save = () => {
    const problem = problemsOf(values);
    setChecked(true);
    // Wait for the confirmation to close.
    if (problem) {
      return void setTimeout(
        () => showAlert({ title: 'dialog_error_title', text: { literal: problem }, button: 'dialog_okay' }),
        200,
      );
    }
    onSubmitCurrentFundrixCard({ ...values, PersonFullName: user?.Name ?? '', Status: 'APV' });
    setOpen(false);
  };
  const confirmSave = () =>
    show({
      title: 'Bilgilendirme',
      text: 'Değişiklikleri kaydetmek istediğinize emin misiniz?',
      icon: 'info',
      buttons: { positiveButton: { text: 'Evet', onPress: save }, negativeButton: { text: 'Vazgeç' } },
    });

  const renderField = (field: CardField) => {
    const { title, label, mask, placeholder } = cardFields[field];
    const common = {
      title,
      testID: label,
      value: values[field],
      placeholder,
      error: wasChecked ? problemOf(field, values[field]) : null,
      onChangeText: (text: string) => setTyped((all) => ({ ...all, [field]: plainValue(field, text) })),
    };
    if (mask) return <MaskedInput key={field} {...common} mask={mask} isPhone={field === 'MsisdnNumber'} />;
    return <Input key={field} {...common} autoCapitalize="none" autoCorrect={false} />;
  };
  const renderForm = () => (
    <>
      {cardFieldNames.map(renderField)}
      <View style={styles.row}>
        <Button title="Vazgeç" variant="outline" onPress={cancel} style={styles.grow} />
        <Button title="Kaydet" onPress={confirmSave} style={styles.grow} />
      </View>
    </>
  );
  const header = (
    <>
      <Text size={16} weight="500" style={styles.grow}>
        Fundrix Bilgilerim
      </Text>
      <Icon outline="credit-card-outline" size={24} />
    </>
  );
  return (
    <View style={styles.area}>
      <CollapsibleCard eventName="fundrix_card" header={header} isOpen={isOpen} onToggle={() => setOpen(!isOpen)}>
        <AsyncValue value={user && currentUserFundrixCard} none={renderForm()} width="100%" height={384}>
          {renderForm}
        </AsyncValue>
      </CollapsibleCard>
    </View>
  );
}

export const createFundrixCard = connectSlice(FundrixCard, ['currentUserFundrixCard', 'user'], (api) => ({
  onSubmitCurrentFundrixCard: (card: Card) => void saveCard(api, card),
}));

const styles = StyleSheet.create({
  area: { marginHorizontal: 16 },
  row: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1 },
});
