import { useRef, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { NativeLoader } from '#/data/core';
import { useScreenSize } from '#/platform/screen';
import { Button } from '#/ui-kit/base';
import { useVisibleHeight } from '#/ui-kit/widgets/SafeAreaBottom';
import { DragScroll } from '#/ui-kit/widgets/DragScroll';
import { Announce } from '#/ui-kit/widgets/Announce';
import { GameTitle } from './GameTitle';
import { LuckyWheel, type LuckyWheelHandle } from './LuckyWheel';

/** Stops at a product category. There is nothing to win. */
export class Wheel extends NativeLoader {
  override renderContent() {
    return <WheelContent />;
  }
}

function WheelContent() {
  const { width } = useScreenSize();
  // Keeps the button visible on short phones.
  const size = Math.min(width * 0.85, useVisibleHeight() * 0.45);
  const wheel = useRef<LuckyWheelHandle>(null);
  const [isLocked, setLocked] = useState(false);
  const [result, setResult] = useState('');
  const spin = () => {
    setLocked(true);
    wheel.current?.spin();
  };
  return (
    <DragScroll contentContainerStyle={styles.content}>
      <GameTitle>{'Çarkı Döndür\n Tılsımlı Ürününü Yakala!.'}</GameTitle>
      <LuckyWheel
        ref={wheel}
        size={size}
        onSpinningStart={() => {
          console.log('onSpinningStart');
          setResult('');
        }}
        onSpinningEnd={(slice) => {
          console.log('onSpinningEnd', slice);
          setLocked(false);
          setResult(slice.label);
        }}
      />
      <Announce>{result}</Announce>
      <Button title="ÇEVİR" disabled={isLocked} onPress={spin} style={styles.button} />
    </DragScroll>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'space-between', gap: 20, padding: 20 },
  button: { marginBottom: Platform.OS === 'ios' ? 50 : 10 },
});
