import { StyleSheet } from 'react-native';
import { Touchable } from '../base/Touchable';
import { navigate } from '../navigation';
import { type IUserImageProps, UserImage } from '../people/UserImage';
import { t } from '../texts';

/** Shows the user's picture and opens their profile. */
export function ProfileButton(props: Pick<IUserImageProps, 'imageUrl' | 'defaultImageUri'>) {
  return (
    <Touchable aria-label={t('menu_my_profile')} eventName="MainProfileImage" onPress={() => navigate('Profile')}>
      <UserImage size={40} {...props} style={styles.frame} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ frame: { borderWidth: 2 } });
