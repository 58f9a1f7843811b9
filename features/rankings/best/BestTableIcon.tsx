import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { keyValueStore } from '#/platform/keyValueStore';
import { loadMostValuableParties, rootStore, setShowBestTable } from '#/shell/rootStore';
import { systemConst } from '#/shell/systemConst';
import { Lottie } from '#/ui-kit/animations';
import { trophy } from '#/ui-kit/animations/trophy';
import { Icon, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';

interface Props {
  onPress?: () => void;
  /** It has been pressed since this month's table came. */
  clickOnBestButton?: boolean;
}

/** What cannot be read changes nothing. */
const read = (key: string) => keyValueStore.get(key).catch(() => null);

/** Opens the table of the month's best, where there is one. */
export function BestTableIcon({ onPress, clickOnBestButton }: Props) {
  const [wasPressed, setPressed] = useState(false);
  const [isEmpty, setEmpty] = useState(false);
  useEffect(() => {
    let isGone = false;
    void Promise.all([read(systemConst.IsClickOnBestButton), read(systemConst.MostValuableParties)]).then(
      ([pressed, count]) => {
        if (isGone) return;
        setPressed(pressed === 'true');
        if (count !== null) setEmpty(count === '0');
      },
    );
    return () => {
      isGone = true;
    };
  }, [clickOnBestButton]);

  if (isEmpty) return null;
  const press = () => {
    onPress?.();
    // It could not be loaded at the start.
    if (!rootStore.getState().currentInfo.mostValuableParties) loadMostValuableParties();
    setShowBestTable(true);
  };
  return (
    <Touchable aria-label={t('best_of_month')} label="best_of_month" hitSlop={10} onPress={press} style={styles.button}>
      {wasPressed || clickOnBestButton ? (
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
