import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { createScreenStore, type StateOf, turkishToLower } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Activity, PagedResult } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Input, Shimmer, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoad } from '#/ui-kit/failedLoad';
import { t } from '#/ui-kit/texts';
import { useTimer } from '#/ui-kit/useTimer';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { useEndReached } from '#/ui-kit/widgets/useEndReached';
import { PanelHeader } from './PanelHeader';
import { groupProducts, highestFirst, offersOf, type ProductGroup } from './products';

const { LoadCurrentUserActivityCatalog: loadProducts } = myMechanicAction;
const slices = { currentInfo: { products: myMechanicReducer.activityCatalog } };
const store = createScreenStore(slices);

const Expand = 'ParentActivity';
const shortestQuery = 2;
const pauseMs = 500;

/** Asks for what is offered to whoever looks for nothing yet. */
export const offerProducts = () => store.ask(loadProducts, { PageSize: 100, Expand });

interface Props {
  onChoose: (product: Activity) => void;
  onBack?: () => void;
  /** One group is open at a time. */
  folds?: boolean;
}

/** Finds what has been sold. */
export function ProductPicker(props: Props) {
  useEffect(() => void offerProducts(), []);
  return (
    <Provider store={store}>
      <Picker {...props} />
    </Provider>
  );
}

function FoundProducts({ products, onChoose, onBack, folds }: Props & { products: PagedResult<Activity> | null }) {
  const { height } = useScreenSize();
  const { retry } = useLoad();
  const [text, setText] = useState('');
  const [openId, setOpenId] = useState('');
  const pause = useTimer();
  const isSearched = text.length >= shortestQuery;
  const search = (typed: string) => {
    setText(typed);
    const find = () => store.ask(loadProducts, { query: turkishToLower(typed), Expand });
    pause.start(() => void (typed.length >= shortestQuery ? find() : offerProducts()), pauseMs);
  };
  const followScroll = useEndReached(products?.Data.length ?? 0, () => products && void store.askNext(products));
  const groups = groupProducts(products?.Data ?? []);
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
        {!products &&
          !retry &&
          [0, 1, 2].map((row) => <Shimmer key={row} height={52} radius={8} style={styles.loading} />)}
        {products && !groups.length && <Text text="floating_filed_not_found" align="center" />}
        {groups.map((group) => (
          <Group
            key={group.id}
            group={group}
            isOpen={!folds || openId === group.id}
            onToggle={folds ? () => setOpenId(openId === group.id ? '' : group.id) : undefined}
            onChoose={onChoose}
          />
        ))}
        {retry && <LoadFailure onRetry={retry} isSmall />}
      </ScrollView>
    </View>
  );
}

const Picker = connectSlice(FoundProducts, ['products'])<StateOf<typeof slices>>('currentInfo');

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
