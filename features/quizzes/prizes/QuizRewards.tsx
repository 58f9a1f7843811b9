import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { Id } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { List, Text } from '#/ui-kit/base';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';
import { type FormPrizeBand, type RankedForm, winnersText, withBareValue } from './prizeBands';
import { PrizeSections } from './PrizeSections';

/** The prizes of a form, grouped by rank. */
export class QuizRewards extends NativeLoader<ScreenProps<'QuizRewards'>> {
  override renderContent() {
    const { prizesLevel: bands, ...form } = this.props.route.params ?? {};
    // Lost when the browser reloads the page.
    return <PrizeLevels bands={Array.isArray(bands) ? bands : []} form={form} />;
  }
}

function PrizeLevels({ bands, form }: { bands: readonly FormPrizeBand[]; form: RankedForm }) {
  useLanguage();
  const [open, setOpen] = useState<Id | null>(bands[0]?.FormPrizeId ?? null);
  return (
    <List
      items={bands}
      keyExtractor={({ FormPrizeId }) => FormPrizeId}
      renderItem={({ item: band }) => {
        const isOpen = band.FormPrizeId === open;
        return (
          <CollapsibleCard
            header={<Text weight="600">{winnersText(band, form)}</Text>}
            isOpen={isOpen}
            onToggle={() => setOpen(isOpen ? null : band.FormPrizeId)}
            openChevron="down"
          >
            <PrizeSections
              isLarge
              perQuestion={band.prizes.filter(({ PrizeMechanism }) => PrizeMechanism === 'MLQ')}
              forTakingPart={band.prizes.filter(({ PrizeMechanism }) => PrizeMechanism !== 'MLQ').map(withBareValue)}
            />
          </CollapsibleCard>
        );
      }}
      empty={<EmptyState svg={<EmptyPicture name="prizes" />} title="" description={t('empty_state_prize_list')} />}
      contentStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { padding: 16 } });
