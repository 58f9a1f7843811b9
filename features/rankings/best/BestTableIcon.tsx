/*
 * Shows a trophy button that depends on two stored flags: whether there is a table, and whether
 * the button was pressed before. `update` reads both, one second after mounting and again whenever
 * `monthsBestKnown` fires. A press stores the second flag, requests the table if the store has
 * none, and opens it through the root store.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { keyValueStore } from '#/platform/keyValueStore';
import { loadMostValuableParties, rootStore, setShowBestTable } from '#/shell/rootStore';
import { monthsBestKnown } from '#/shell/shellEvents';
import { systemConst } from '#/shell/systemConst';
import { Lottie } from '#/ui-kit/animations';
import { trophy } from '#/ui-kit/animations/trophy';
import { Icon, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';

const delayMs = 1000;
/**
 * A failed read counts as a flag that is not set. `update` therefore does not reject on it, which
 * matters because its callers discard the promise.
 */
const isFlagSet = (key: string) =>
  keyValueStore.get(key).then(
    (value) => value === 'true',
    () => false,
  );

/** Opens the table of the month's best. Hidden until there is one, and animated until its first press. */
export function BestTableIcon() {
  const [isShown, setShown] = useState(false);
  const [wasPressed, setPressed] = useState(false);
  useEffect(() => {
    // Clearing the timer cannot stop an `update` that is already waiting for the storage, so that
    // one checks this before it sets state.
    let isUnmounted = false;
    const update = async () => {
      const [hasTable, wasOpened] = await Promise.all([
        isFlagSet(systemConst.showTropy),
        isFlagSet(systemConst.IsClickOnBestButton),
      ]);
      if (isUnmounted) return;
      setShown(hasTable);
      setPressed(wasOpened);
    };
    const timer = setTimeout(() => void update(), delayMs);
    const stopListening = monthsBestKnown.listen(() => void update());
    return () => {
      isUnmounted = true;
      stopListening();
      clearTimeout(timer);
    };
  }, []);

  if (!isShown) return null;
  const press = () => {
    // Stops the animation at once, without waiting for the flag to be stored.
    setPressed(true);
    void keyValueStore.set(systemConst.IsClickOnBestButton, 'true');
    // The request at the start has failed.
    if (!rootStore.getState().currentInfo.mostValuableParties) loadMostValuableParties();
    setShowBestTable(true);
  };
  return (
    <Touchable
      aria-label={t('best_of_month')}
      eventName="best_of_month"
      hitSlop={10}
      onPress={press}
      style={styles.button}
    >
      {wasPressed ? (
        <Icon outline="trophy" size={24} color="#FFFFFF" />
      ) : (
        <Lottie source={trophy} autoPlay style={styles.picture} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { marginRight: 12 },
  picture: { width: 24, height: 24, marginRight: 10 },
});
