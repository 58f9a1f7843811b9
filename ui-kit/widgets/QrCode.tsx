import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toQR } from 'toqr';
import { Path, Svg } from '../base/svg';
import { t } from '../texts';
import { useTheme } from '../theme';

export interface QrCodeProps {
  /** The text that a scanner reads. It must not be empty. */
  value: string;
  size?: number;
}

/** Scanners need this much white around the code, in squares of the code. */
const margin = 4;

/** A QR code on a card in the tenant's color. */
export const QrCode = memo(function QrCode({ value, size = 120 }: QrCodeProps) {
  const { Colors } = useTheme();
  const squares = toQR(value);
  const count = Math.sqrt(squares.length);
  const side = count + 2 * margin;
  // Joins adjacent squares of a row, or thin lines would show between them.
  let path = '';
  for (let start = 0; start < squares.length; start++) {
    if (!squares[start]) continue;
    const x = start % count;
    let length = 1;
    while (x + length < count && squares[start + length]) length++;
    path += `M${x + margin} ${Math.floor(start / count) + margin}h${length}v1h-${length}z`;
    start += length - 1;
  }
  return (
    <View
      accessible
      role="img"
      aria-label={t('dialog_use_qr')}
      style={[styles.card, { backgroundColor: Colors.PrimaryLinearGradientStartColor ?? Colors.PrimaryColor }]}
    >
      <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`} style={styles.paper}>
        <Path d={path} fill="#000000" />
      </Svg>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { alignSelf: 'center', padding: 10, borderRadius: 12 },
  paper: { backgroundColor: '#FFFFFF' },
});
