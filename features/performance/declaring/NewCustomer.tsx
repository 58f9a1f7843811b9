import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Customer } from '#/data/records';
import { Button, Input } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import type { DataEntryState } from './dataEntryStore';
import { failureAlert } from './declare';
import { PanelHeader } from './PanelHeader';

interface Props {
  onSaved: (customer: Customer) => void;
}

const fields = [
  ['Name', 'floating_filed_client_name'],
  ['ContactName', 'floating_filed_client_contact_name'],
  ['ContactInfo', 'floating_filed_contact_info'],
  ['Summary', 'floating_filed_note'],
] as const;

/** The server expects an unused number with six digits. */
const newCode = () => Math.floor(100_000 + Math.random() * 900_000);

/** Form for a new customer. Calls `onSaved` once the server has stored them. */
export function NewCustomer({ onSaved }: Props) {
  const store = useScreenStore<DataEntryState>();
  const [customer, setCustomer] = useState<Omit<Customer, 'Code'>>({});
  // Kept for retries, which must not add a second customer.
  const code = useRef(newCode());
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const save = async () => {
    const { sendSilently, screen } = store.in('currentInfo');
    const saved = { ...customer, Code: code.current };
    const result = await sendSilently(myMechanicAction.saveCustomer, saved);
    // If the user has gone back meanwhile, they may have chosen another customer.
    if (result.isSuccess) return isOpen.current && onSaved(saved);
    // Another customer may have this code.
    if (result.refusal) code.current = newCode();
    return screen.showError(result, failureAlert);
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
          autoCapitalize={name === 'ContactInfo' ? 'none' : 'characters'}
          autoCorrect={false}
        />
      ))}
      <Button text="floating_filed_save" disabled={!customer.Name?.trim()} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
