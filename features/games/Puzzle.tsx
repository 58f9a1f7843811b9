import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { settings } from '#/config/settings';
import { NativeLoader } from '#/data/core';
import { useScreenSize } from '#/platform/screen';
import { Button, Image, Text, Touchable } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { GameTitle } from './GameTitle';
import { blankPiece, isSolved, movePiece, type Pieces, solvedOrder, startOrder } from './slidingPieces';

const givenSeconds = 120;
// Lets the user see the last move before the alert.
const praiseMs = 600;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** A picture in nine pieces, to be put in order in time. */
export class Puzzle extends NativeLoader {
  override renderContent() {
    return <PuzzleContent />;
  }
}

function PuzzleContent() {
  const [pieces, setPieces] = useState(startOrder);
  const [timeLeft, setTimeLeft] = useState(givenSeconds);
  const [isRunning, setRunning] = useState(true);
  const [isFinished, setFinished] = useState(false);
  const praise = useTimer();

  useEffect(() => {
    if (!isRunning) return undefined;
    const tick = setTimeout(() => setTimeLeft(timeLeft - 1), 1000);
    return () => clearTimeout(tick);
  }, [isRunning, timeLeft]);

  const isOver = timeLeft === 0;
  useEffect(() => {
    if (!isOver) return;
    setRunning(false);
    setFinished(true);
    setPieces(solvedOrder);
  }, [isOver]);

  const move = (piece: number) => {
    const next = movePiece(pieces, piece);
    setPieces(next);
    if (!isSolved(next)) return;
    setFinished(true);
    praise.start(() => {
      setRunning(false);
      const button = { text: t('dialog_okay_upper') };
      show({ title: 'Tebrikle!r', text: 'Görevi başarıyla tamamladın 🎉', buttons: { positiveButton: button } });
    }, praiseMs);
  };
  const repeat = () => {
    praise.stop();
    setPieces(startOrder);
    setTimeLeft(givenSeconds);
    setFinished(false);
    setRunning(true);
  };
  const clockColor = timeLeft > 11 ? '#000' : timeLeft > 5 ? '#630902' : '#cc1102';
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text role="timer" size={24} weight="700" color={clockColor} style={styles.clock}>
        {`${twoDigits(Math.floor(timeLeft / 60))}:${twoDigits(timeLeft % 60)}`}
      </Text>
      <GameTitle>{"Puzzle'ı Çöz\n Tılsımlı Ürününü Keşfet!."}</GameTitle>
      <Board pieces={pieces} isComplete={isFinished} onPress={isFinished ? undefined : move} />
      {isFinished ? <Button title="TEKRARLA" onPress={repeat} /> : <View style={styles.noButton} />}
    </ScrollView>
  );
}

interface BoardProps {
  pieces: Pieces;
  /** Also shows the blank piece. */
  isComplete: boolean;
  onPress?: (piece: number) => void;
}

function Board({ pieces, isComplete, onPress }: BoardProps) {
  const { Colors } = useTheme();
  const side = Math.floor(useScreenSize().width - 40);
  const edge = side / 3;
  return (
    <View style={[styles.board, { width: side, height: side, backgroundColor: Colors.GrayBackground }]}>
      {pieces.map((piece, place) => (
        <Touchable
          aria-label={String(piece + 1)}
          key={piece}
          eventName={`puzzle_piece_${piece + 1}`}
          disabled={!onPress || piece === blankPiece}
          activeOpacity={1}
          onPress={() => onPress?.(piece)}
          style={[
            styles.piece,
            { width: edge, height: edge, left: (place % 3) * edge, top: Math.floor(place / 3) * edge },
          ]}
        >
          {(isComplete || piece !== blankPiece) && (
            <Image
              source={settings.puzzlePicture}
              transition={0}
              style={{
                width: side,
                height: side,
                marginLeft: -(piece % 3) * edge,
                marginTop: -Math.floor(piece / 3) * edge,
              }}
            />
          )}
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 20 },
  clock: { alignSelf: 'flex-end' },
  board: { overflow: 'hidden', borderRadius: 8 },
  piece: { position: 'absolute', overflow: 'hidden', borderWidth: 0.5, borderColor: '#FFFFFF' },
  noButton: { height: 48 },
});
