import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { isSameId, refusalOf } from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { Customer } from '#/data/records';
import { Button, Input } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { PanelHeader } from './PanelHeader';
import { tellProblem } from './tellSaved';

interface Props {
  onSaved: (customer: Customer) => void;
}

const fields = [
  ['Name', 'floating_filed_client_name'],
  ['ContactName', 'floating_filed_client_contact_name'],
  ['ContactInfo', 'floating_filed_contact_info'],
  ['Summary', 'floating_filed_note'],
] as const;

/** The server wants a number of six digits that nobody has yet. */
const newCode = () => Math.floor(100_000 + Math.random() * 900_000);

/** Whether the server knows a customer whose answer was lost. */
async function isKnown(code: number): Promise<boolean> {
  const found = await firstValueFrom(myMechanicApi.getCustomers({ Query: String(code), PageNumber: 1 })).catch(
    () => null,
  );
  return !!found?.Data.some(({ Code }) => isSameId(Code, code));
}

/** Nothing is sold to a customer whom the server doesn't know: the form goes on once it does. */
export function NewCustomer({ onSaved }: Props) {
  const [customer, setCustomer] = useState<Omit<Customer, 'Code'>>({});
  const save = async () => {
    const saved = { ...customer, Code: newCode() };
    try {
      await firstValueFrom(myMechanicApi.saveCustomer(saved));
    } catch (error) {
      const refusal = refusalOf(error);
      if (refusal) return tellProblem(refusal.ErrorMessages?.[0] || t('dialog_error_occurred_try_again'));
      if (!(await isKnown(saved.Code))) return tellProblem(t('sent_unknown'));
    }
    onSaved(saved);
  };
  return (
    <View style={styles.form}>
      <PanelHeader title={t('floating_filed_add_new')} />
      {fields.map(([name, text]) => (
        <Input
          key={name}
          value={customer[name] ?? ''}
          onChangeText={(typed) => setCustomer({ ...customer, [name]: typed })}
          placeholderKey={text}
          accessibilityLabel={t(text)}
          autoCapitalize={name === 'ContactInfo' ? 'none' : 'words'}
          autoCorrect={false}
        />
      ))}
      <Button text="floating_filed_save" disabled={!customer.Name?.trim()} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
