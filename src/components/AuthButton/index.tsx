import { Pressable, StyleSheet } from 'react-native';

import { useCurrentUser } from '@/models/User';

/** Put inside a button: while the member has no nickname, it lies over the button and swallows its taps. */
export function AuthButton() {
  if (useCurrentUser()?.nickName) return null;
  return (
    <Pressable testID="auth-cover" accessible={false} tabIndex={-1} onPress={() => {}} style={styles.cover} />
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: 1000 },
});
