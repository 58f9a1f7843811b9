import { useRef, useState } from 'react';
import { StyleSheet, type ViewInstance } from 'react-native';
import { useManagerChoice } from '#/shell/manager/managerChoice';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { DropDown } from '#/ui-kit/menus/DropDown';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';

/** A header button with a menu that leads to the password change. */
export function PasswordMenu() {
  const button = useRef<ViewInstance>(null);
  const [isOpen, setOpen] = useState(false);
  const { team } = useManagerChoice();
  const close = () => setOpen(false);
  const change = () => {
    close();
    navigate('ChangePassword', {});
  };
  // Managers could take it for the password of the member that they view.
  if (team) return null;
  return (
    <>
      <Touchable
        aria-label={t('password')}
        ref={button}
        aria-expanded={isOpen}
        hitSlop={10}
        onPress={() => setOpen(true)}
        style={styles.button}
      >
        <Icon outline="lock-outline" size={24} color="PrimaryDarkColor" />
      </Touchable>
      <DropDown title={t('password')} role="menu" isOpen={isOpen} anchor={button} onClose={close}>
        <Touchable role="menuitem" onPress={change} style={styles.entry}>
          <Text text="navigation_change_password" />
        </Touchable>
      </DropDown>
    </>
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: 12 },
  entry: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
});
