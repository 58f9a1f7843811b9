/*
 * Runs the sale form in a bottom sheet, from choosing a product to sending the declaration. One
 * component switches between four panels and holds all entries itself, so they survive a visit to
 * the picker, the calendar or the warning. A product comes first: the other fields are disabled
 * without it, and choosing one resets them. The sheet's back button lives outside the component,
 * which therefore reports after each render what going back means. `save` checks the entries and
 * hands the sale to `declare`.
 */
import { useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { focusedScreen, type ScreenHandle, useScreenStore } from '#/data/core';
import type { Activity } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { Button, Icon, Input, Text, Touchable } from '#/ui-kit/base';
import { closeDialog, show } from '#/ui-kit/dialog';
import { dateText, t, useLanguage } from '#/ui-kit/texts';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { MaskedInput } from '#/ui-kit/widgets/MaskedInput';
import { phoneLength } from '#/ui-kit/widgets/phoneNumber';
import { Announce } from '#/ui-kit/widgets/Announce';
import { declare, productValues } from './declare';
import { MonthCalendar } from './MonthCalendar';
import { type Day, localDay } from './monthDays';
import { PanelHeader } from './PanelHeader';
import { ProductHeader } from './ProductHeader';
import { resetProductSearch, ProductPicker } from './ProductPicker';
import { saleTime } from './saleTime';

/**
 * Longer text can be typed but not saved: 200 characters pass, 201 show the warning.
 */
const maxExplanationLength = 200;
const phoneMask = '(000) 000-0000';

/** Opens a sheet for declaring a sale over the current screen. */
export function openQuickDeclaration(): void {
  // Done here and not when the picker mounts, because the picker mounts each time its panel opens
  // during the same sale.
  resetProductSearch();
  // Closes the sheet until the component has reported its own action.
  let goBack: () => void = closeDialog;
  const content = <QuickDeclaration screen={focusedScreen()} onBackChange={(back) => (goBack = back)} />;
  // The arrow function looks up `goBack` at the time of the press. Passing `goBack` itself would
  // fix it to `closeDialog`, and going back from the calendar would close the sheet.
  const backButton = { text: t('dialog_close_upper'), isHidden: true, defaultClose: false, onPress: () => goBack() };
  show({
    type: 'BottomSheet',
    spokenTitle: t('floating_filed_header'),
    content,
    buttons: { negativeButton: backButton },
  });
}

interface Props {
  /** Used by this sheet only, and closed together with it. */
  screen: ScreenHandle;
  /** Called with what the back button does in the current panel. */
  onBackChange: (back: () => void) => void;
}

function QuickDeclaration({ screen, onBackChange }: Props) {
  const [panel, setPanel] = useState<'form' | 'products' | 'calendar' | 'leaving'>('form');
  const [product, setProduct] = useState<Activity | null>(null);
  const [phone, setPhone] = useState('');
  // Null means that the user hasn't picked a day, so the sale gets the time in `startedAt`.
  const [day, setDay] = useState<Day | null>(null);
  // `serverNow` is passed, not called, so React reads the clock only for the first render.
  const [startedAt, setStartedAt] = useState(serverNow);
  const [explanation, setExplanation] = useState('');
  // Keeps errors hidden until the user tries to save or touches a field that is still disabled.
  const [isChecked, setChecked] = useState(false);
  const isRead = useIsShownLongEnough(panel);
  const { sendSilently } = useScreenStore();
  useLanguage();

  // The text may contain the brackets, spaces and dash of the mask, so only digits count: `(555)
  // 010-0199` has 10.
  const hasPhone = phone.replace(/\D/g, '').length === phoneLength;
  const isTooLong = explanation.length > maxExplanationLength;
  const showForm = () => setPanel('form');

  // Clears everything even if the same product is chosen again, and takes a new start time.
  // Leaving the picker with its back arrow calls only `showForm` and keeps the entries.
  const choose = (chosen: Activity) => {
    setProduct(chosen);
    setPhone('');
    setDay(null);
    setStartedAt(serverNow());
    setExplanation('');
    setChecked(false);
    showForm();
  };
  // A picked day has no time of day, so both fields get midnight: `2024-05-07` becomes
  // `2024-05-07T00:00:00` and `2024-05-07T00:00:00.000Z`. Otherwise the time is that of choosing
  // the product, not of pressing save.
  const times = day
    ? { TransactionTime: `${day}T00:00:00`, TransactionTimeCalendar: `${day}T00:00:00.000Z` }
    : saleTime(startedAt);
  const save = () => {
    // Set before the check, so that a save that stops on the next line shows what is missing.
    setChecked(true);
    if (!product || !hasPhone || isTooLong) return;
    const sale = {
      ...productValues(product),
      ActorCode: phone,
      ...times,
      Quantity: 1,
      Explanation: explanation,
    };
    return declare({ screen, sendSilently }, sale);
  };
  /** The fields are disabled until a product is chosen. Touching them shows why. */
  const showMissingProduct = () => {
    if (!product) setChecked(true);
    return !product;
  };
  const leave = () => {
    Keyboard.dismiss();
    // Without a product nothing can have been entered, so the sheet closes without the warning.
    if (product) setPanel('leaving');
    else closeDialog();
  };

  // After the sheet has closed, the result of saving must not replace a dialog that the user has opened since.
  useEffect(() => () => screen.close(), [screen]);
  // Has no dependency list on purpose: `leave` sees the product of its own render, and an outdated
  // one would close the sheet without the warning. In the other panels, going back leads to the
  // form.
  useEffect(() => void onBackChange(panel === 'form' ? leave : showForm));

  // These early returns have to stay below the hooks, which React needs in the same order on each
  // render.
  if (panel === 'products') {
    return (
      <View style={styles.sheet}>
        <ProductPicker onChoose={choose} onBack={showForm} />
      </View>
    );
  }
  // A press on a day is stored at once, so the button and the back arrow both just return to the
  // form with it.
  if (panel === 'calendar') {
    return (
      <View style={styles.sheet}>
        <PanelHeader title={t('floating_filed_date')} onBack={showForm} />
        <MonthCalendar chosen={day ?? localDay(startedAt)} onChoose={setDay} />
        <Button text="floating_filed_select" onPress={showForm} />
      </View>
    );
  }
  // Entries are still held here, so the first button returns to the form as it was. Only the
  // second one gives them up.
  if (panel === 'leaving') {
    return (
      <View style={[styles.sheet, styles.warning]}>
        <Icon name="exclamation-circle" size={64} color="WaitingColor" />
        <Text text="floating_filed_warn_title" weight="700" align="center" />
        <Text text="floating_filed_warn_desc" align="center" />
        <Button text="floating_filed_warn_button_1" onPress={showForm} />
        <Button text="floating_filed_warn_button_2" variant="plain" onPress={closeDialog} />
      </View>
    );
  }
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.form} contentContainerStyle={styles.sheet}>
      <PanelHeader title={t('floating_filed_header')} isClosing onBack={leave} />
      <ProductHeader product={product} onChange={() => setPanel('products')} />
      {isChecked && !product && <Text text="floating_filed_product_required" size="SmallSize" color="ErrorColor" />}
      <Announce>{isChecked && !product && t('floating_filed_product_required')}</Announce>
      <View onStartShouldSetResponderCapture={showMissingProduct} style={styles.fields}>
        <MaskedInput
          isPhone
          mask={phoneMask}
          value={phone}
          onChangeText={setPhone}
          editable={!!product}
          placeholderKey="floating_filed_client_number"
          testID="phone_number"
          error={isChecked && product && !hasPhone ? t('floating_filed_client_number') : null}
        />
        <Touchable
          disabled={!product}
          onPress={() => setPanel('calendar')}
          style={[styles.date, !product && styles.off]}
        >
          <Icon outline="calendar-blank-outline" size={20} />
          <Text>{dateText(times.TransactionTime, 'DD.MM.YYYY')}</Text>
        </Touchable>
        <Input
          multiline
          value={explanation}
          onChangeText={setExplanation}
          editable={!!product}
          placeholderKey="floating_filed_desc"
          accessibilityLabel={t('floating_filed_note')}
          style={styles.explanation}
        />
      </View>
      {isTooLong && (
        <Text size="SmallSize" color="#F79009">
          {`* ${t('floating_filed_char_warn')}`}
        </Text>
      )}
      <Announce>{isTooLong && t('floating_filed_char_warn')}</Announce>
      <Button
        text="floating_filed_save"
        eventName="declaration_save"
        // The calendar's button was at the same place, and a second press on it must not send the sale.
        pointerEvents={isRead ? 'auto' : 'none'}
        onPress={save}
      />
    </ScrollView>
  );
}

/**
 * `flexGrow: 0` keeps the scroll view only as tall as its content, so the sheet can fit a short
 * form.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 0 },
  sheet: { flexShrink: 1, alignSelf: 'stretch', paddingHorizontal: 16, paddingBottom: 20, gap: 12 },
  fields: { gap: 12 },
  warning: { alignItems: 'center' },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: '#E3E8EF',
    borderRadius: 8,
  },
  off: { opacity: 0.5 },
  explanation: { height: 90, textAlignVertical: 'top', paddingVertical: 8 },
});
