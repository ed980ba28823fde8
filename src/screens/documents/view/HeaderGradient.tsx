import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** Keeps the controls readable over a bright document. */
export function HeaderGradient() {
  return <LinearGradient colors={['rgba(0,0,0,0.35)', 'rgba(0,0,0,0)']} style={styles.band} />;
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 100,
    zIndex: 1,
    pointerEvents: 'none',
  },
});
