import { StyleSheet } from 'react-native';
import { Touchable } from '../base/Touchable';
import { navigate } from '../navigation';
import { type IUserImageProps, UserImage } from '../people/UserImage';

/** The user's picture for a toolbar; a press opens their profile. */
export function ProfileButton(props: Pick<IUserImageProps, 'imageUrl' | 'defaultImageUri'>) {
  return (
    <Touchable label="MainProfileImage" onPress={() => navigate('Profile')}>
      <UserImage size={40} {...props} style={styles.frame} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ frame: { borderWidth: 2 } });
