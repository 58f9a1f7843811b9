import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Activity } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Input, Shimmer, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { useEndReached } from '#/ui-kit/widgets/useEndReached';
import { PanelHeader } from './PanelHeader';
import { groupProducts, highestFirst, offersOf, type ProductGroup } from './products';
import type { Catalog } from './useProducts';

interface Props {
  catalog: Catalog;
  onChoose: (product: Activity) => void;
  onBack?: () => void;
  /** One group is open at a time. */
  folds?: boolean;
}

/** Finds what has been sold. */
export function ProductPicker({ catalog, onChoose, onBack, folds }: Props) {
  const { height } = useScreenSize();
  const { text, search, isSearched, products, isLoading, retry, loadMore } = catalog;
  const [openId, setOpenId] = useState('');
  const followScroll = useEndReached(products?.length ?? 0, loadMore);
  const choose = (product: Activity) => {
    search('');
    onChoose(product);
  };
  const groups = groupProducts(products ?? []);
  return (
    <View style={styles.panel}>
      <PanelHeader title={t('floating_filed_select_package')} onBack={onBack} />
      <Input
        value={text}
        onChangeText={search}
        placeholderKey="package_search"
        accessibilityLabel={t('package_search')}
        autoCapitalize="none"
        autoCorrect={false}
        before={<Icon outline="magnify" size={20} color="SoftGray" />}
      />
      {isSearched && <Text text="floating_filed_search" weight="700" />}
      <ScrollView
        style={{ maxHeight: height * (folds ? 0.65 : 0.4) }}
        keyboardShouldPersistTaps="handled"
        nestedScrollEnabled
        scrollEventThrottle={100}
        onScroll={followScroll}
      >
        {isLoading && [0, 1, 2].map((row) => <Shimmer key={row} height={52} radius={8} style={styles.loading} />)}
        {!isLoading && !retry && !groups.length && <Text text="floating_filed_not_found" align="center" />}
        {groups.map((group) => (
          <Group
            key={group.id}
            group={group}
            isOpen={!folds || openId === group.id}
            onToggle={folds ? () => setOpenId(openId === group.id ? '' : group.id) : undefined}
            onChoose={choose}
          />
        ))}
        {retry && <LoadFailure onRetry={retry} isSmall />}
      </ScrollView>
    </View>
  );
}

interface GroupProps {
  group: ProductGroup;
  isOpen: boolean;
  /** Only where groups fold. */
  onToggle?: () => void;
  onChoose: (product: Activity) => void;
}

function Group({ group, isOpen, onToggle, onChoose }: GroupProps) {
  const products = onToggle ? highestFirst(group.products) : group.products;
  return (
    <View style={styles.group}>
      {onToggle ? (
        <Touchable aria-expanded={isOpen} onPress={onToggle} style={styles.row}>
          <Text weight="700" style={styles.grow}>
            {group.name}
          </Text>
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color="SoftGray" />
        </Touchable>
      ) : (
        !!group.name && <Text weight="700">{group.name}</Text>
      )}
      {isOpen &&
        products.map((product) => (
          <View key={product.ActivityUId} style={[styles.row, styles.product]}>
            <View style={styles.grow}>
              <Text>{product.Name}</Text>
              <ValueInfos valueInfos={offersOf(product)} useSeparator showEarnedValue />
            </View>
            <Button
              look="outline"
              text="floating_filed_select"
              about={product.Name}
              label={`product_${product.ActivityUId}`}
              onPress={() => onChoose(product)}
            />
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexShrink: 1, gap: 12 },
  loading: { marginVertical: 4 },
  group: { paddingVertical: 8, borderBottomWidth: 1, borderColor: '#E3E8EF' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52 },
  product: { paddingVertical: 4 },
  grow: { flex: 1, minWidth: 0 },
});
