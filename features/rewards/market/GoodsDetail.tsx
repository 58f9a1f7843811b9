import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RewardDefinition } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { ScoreList } from '#/ui-kit/values/ScoreList';
import { InfoTooltip } from '#/ui-kit/widgets/InfoTooltip';
import { Reward } from '../Reward';
import { priceOf, worthOf } from './purchase';

interface Props {
  reward: RewardDefinition;
  purchase: () => unknown;
}

/** A reward for sale: its description, its price and, if it has any, the terms that the user must accept first. */
export function GoodsDetail({ reward, purchase }: Props) {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const isShortScreen = useIsShortScreen();
  const [isReading, setReading] = useState(false);
  const [hasAccepted, setAccepted] = useState(false);
  // The card can still be pressed while it fades out, which must not buy twice.
  const isBuying = useRef(false);
  const { Specification: terms, RewardUId } = reward;
  // The same button accepts the terms and then buys, so a double press must not do both.
  const isButtonReady = useIsShownLongEnough(isReading);

  const closeOrGoBack = () => (isReading ? setReading(false) : closeDialog());
  const confirm = () => {
    if (isReading) {
      setAccepted(true);
      setReading(false);
    } else if (!isBuying.current) {
      isBuying.current = true;
      closeDialog();
      void purchase();
    }
  };

  const fill = Colors.PrimaryLinearGradientStartColor ?? Colors.DialogPositiveButton;
  const size = { width: width * 0.9, height: Math.max(height * 0.75, Math.min(height - 96, 480)) };
  const offer = (
    <>
      <Price reward={reward} />
      {!!terms && (
        <Terms areAccepted={hasAccepted} onToggle={() => setAccepted(!hasAccepted)} onRead={() => setReading(true)} />
      )}
    </>
  );
  return (
    <View style={[styles.card, size, { backgroundColor: Colors.DefaultBackground }]}>
      <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeOrGoBack} style={styles.close}>
        <Icon outline="close" size={24} color="#8D919C" />
      </Touchable>
      {isReading ? (
        <ScrollView style={styles.scroller}>
          <HtmlView html={terms} />
        </ScrollView>
      ) : (
        <>
          <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
            <Reward reward={reward} imageSize={100} hideName />
            <Text size={16} weight="700" align="center">
              {reward.Name}
            </Text>
            <StockNote stock={reward.RemainingStock} />
            <HtmlView html={reward.Description} textStyle={styles.centered} />
            {isShortScreen && offer}
          </ScrollView>
          {!isShortScreen && offer}
        </>
      )}
      <Button
        eventName="savePurchaseGoods"
        eventParams={{ rewardUId: RewardUId }}
        text={terms ? 'login_privacy_confirm' : 'dialog_purchase_upper'}
        disabled={!isReading && !!terms && !hasAccepted}
        isBusy={hasAccepted && !isButtonReady}
        onPress={confirm}
        style={{ backgroundColor: fill, borderColor: fill }}
        textStyle={{ color: readableOn(fill, Colors.DialogPositiveButtonText, Colors.PrimaryDarkColor) }}
      />
    </View>
  );
}

function StockNote({ stock }: { stock: number | null | undefined }) {
  if (!stock || stock < 0) return null;
  return (
    <Text align="center" weight="600" color="TertiaryColor">
      {`${t('stock_left_1')} ${stock} ${t('stock_left_2')}`}
    </Text>
  );
}

function Price({ reward }: { reward: RewardDefinition }) {
  return (
    <View style={styles.price}>
      <View style={styles.priceTitle}>
        <Text text="dialog_purchase_scores" weight="700" />
        <InfoTooltip tip={`${t('worth_1')}${worthOf(reward)}₺${t('worth_2')}`} duration={2000}>
          <Icon outline="information-outline" size={20} color="SoftGray" />
        </InfoTooltip>
      </View>
      <ScoreList scoreInfos={priceOf(reward.RewardCosts)} />
    </View>
  );
}

function Terms(props: { areAccepted: boolean; onToggle: () => void; onRead: () => void }) {
  const { areAccepted } = props;
  return (
    <View style={styles.terms}>
      <Touchable
        aria-label={t('market_text')}
        role="checkbox"
        aria-checked={areAccepted}
        hitSlop={10}
        onPress={props.onToggle}
      >
        <Icon
          outline={areAccepted ? 'check-circle' : 'checkbox-blank-circle-outline'}
          size={24}
          color={areAccepted ? 'TertiaryColor' : '#B00020'}
        />
      </Touchable>
      <Touchable eventName="goods_terms" role="link" onPress={props.onRead} style={styles.termsLink}>
        <Text text="market_text" style={styles.underlined} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 12, borderRadius: 24 },
  close: { alignSelf: 'flex-end' },
  scroller: { flex: 1 },
  content: { gap: 12, paddingBottom: 8 },
  centered: { textAlign: 'center' },
  price: { gap: 4 },
  priceTitle: { flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: 6 },
  terms: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  termsLink: { flex: 1, paddingVertical: 8 },
  underlined: { textDecorationLine: 'underline' },
});
