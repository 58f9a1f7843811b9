/*
 * Lets the user pick a product from the offered catalog or from a search in it. Both lists come
 * from the same request but live in separate slices of one store, which exists once for the module
 * and outlasts the mounted picker. `Picker` holds the search box and decides which list to show,
 * `ProductList` pages and groups it, and the press on a row travels back up through `onChoose`.
 * Since text and results survive closing, `resetProductSearch` has to run before a new sale.
 */
import { memo, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Provider, useSelector } from 'react-redux';
import {
  clearingRecords,
  createScreenStore,
  createSimpleAction,
  reducer,
  type StateOf,
  turkishToLower,
} from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Activity, PagedResult } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Input, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { useTimer } from '#/ui-kit/useTimer';
import { highestFirst } from '#/ui-kit/values/highestFirst';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { AnnounceDelayed } from '#/ui-kit/widgets/Announce';
import { useEndReached } from '#/ui-kit/widgets/useEndReached';
import { PanelHeader } from './PanelHeader';
import { groupProducts, offersOf, type ProductGroup } from './products';

const { LoadCurrentUserActivityCatalog: loadProducts } = myMechanicAction;
const setTyped = createSimpleAction<string>('DECLARATION/SETTYPED');
/**
 * Both slices use the same reducer and action. Only the slice name given to `store.in` keeps a
 * search from overwriting the offered products.
 */
const slices = {
  /** Shown until the user searches. */
  offered: { products: myMechanicReducer.activityCatalog },
  found: { products: myMechanicReducer.activityCatalog, typed: reducer<string>('', setTyped) },
};
type State = StateOf<typeof slices>;
const store = createScreenStore(slices);

/**
 * Shared by both requests, so offered and found products arrive in the same shape and page size.
 */
const listOptions = { PageSize: 100, Expand: 'ParentActivity' };
/**
 * Counted after trimming.
 */
const shortestQuery = 2;
const debounceMs = 500;
/** Opening a group of a thousand products would block slow devices for seconds if it rendered them all. */
const productsPerStep = 50;

const loadOfferedProducts = () => void store.in('offered').sendRequest(loadProducts, listOptions);

function searchProducts(typed: string) {
  // Trimming comes before the length check: ` ab ` is sent as `ab`, while ` a ` has length 1 and
  // sends nothing.
  const query = turkishToLower(typed.trim());
  if (query.length >= shortestQuery) {
    void store.in('found').sendRequest(loadProducts, { query, ...listOptions });
  }
}

/** Clears the last search. Call it before a new sale, not when the user returns to the picker for the same one. */
export function resetProductSearch(): void {
  store.in('found').set(setTyped, '');
  for (const record of clearingRecords([loadProducts], 'found')) store.dispatch(record);
  // Requested already here, so the list may be there by the time the picker opens.
  loadOfferedProducts();
}

interface Props {
  onChoose: (product: Activity) => void;
  onBack?: () => void;
  /** Groups start collapsed, and at most one is open. */
  isCollapsible?: boolean;
}

/** Searches the product catalog. */
export function ProductPicker(props: Props) {
  return (
    <Provider store={store}>
      <Picker {...props} />
    </Provider>
  );
}

function Picker({ onChoose, onBack, isCollapsible }: Props) {
  const typed = useSelector(({ found }: State) => found.typed);
  // True as soon as a search has been answered, even with no matches, because it tests the page
  // object and not its rows.
  const hasFound = useSelector(({ found }: State) => !!found.products);
  // Kept here, because a search replaces the list.
  const [openId, setOpenId] = useState('');
  const pause = useTimer();
  // Runs once for each mounting. The text is read from the store directly, since it may be left
  // over from an earlier visit to the picker.
  useEffect(() => {
    loadOfferedProducts();
    // The last text wasn't searched for if the user went back during the pause after typing.
    searchProducts(store.getState().found.typed);
  }, []);
  // The text is stored at once, because the input shows what the store holds. Only the request
  // waits.
  const type = (text: string) => {
    store.in('found').set(setTyped, text);
    pause.start(() => searchProducts(text), debounceMs);
  };
  // Emptying the text makes the picker start with the offered products next time, although the
  // found ones are still in the store.
  const choose = (product: Activity) => {
    store.in('found').set(setTyped, '');
    onChoose(product);
  };
  // A single letter doesn't start a search, so the last results stay.
  const { length } = typed.trim();
  // Typing `a` first keeps the offered list, and `ab` switches to the found one even before its
  // results arrive. Deleting back to `a` stays there if results exist, and an empty box returns to
  // the offered list.
  const isSearched = length >= shortestQuery || (!!length && hasFound);
  // These are two component types, so a switch mounts a new list, which starts again with its
  // first step of rows.
  const Products = isSearched ? FoundProducts : OfferedProducts;
  return (
    <View style={styles.panel}>
      <PanelHeader title={t('floating_filed_select_package')} onBack={onBack} />
      <Input
        value={typed}
        onChangeText={type}
        placeholderKey="package_search"
        accessibilityLabel={t('package_search')}
        autoCapitalize="none"
        autoCorrect={false}
        before={<Icon outline="magnify" size={20} color="SoftGray" />}
      />
      {isSearched && hasFound && <Text text="floating_filed_search" weight="700" />}
      <Products onChoose={choose} isCollapsible={isCollapsible} openId={openId} onOpen={setOpenId} />
    </View>
  );
}

interface ProductsProps extends Pick<Props, 'onChoose' | 'isCollapsible'> {
  /**
   * Null until the first page has arrived, which shows the skeletons unless loading failed.
   */
  products: PagedResult<Activity> | null;
  openId: string;
  onOpen: (id: string) => void;
}

function ProductList({ products, onChoose, isCollapsible, openId, onOpen }: ProductsProps) {
  const { height } = useScreenSize();
  const { retry } = useLoadStatus();
  const [visibleCount, setVisibleCount] = useState(productsPerStep);
  // Pressing the open group closes it, as no group has an empty id to match. The row count starts
  // over, so that a group opened after a long one doesn't render hundreds of rows at once.
  const toggle = (id: string) => {
    onOpen(openId === id ? '' : id);
    setVisibleCount(productsPerStep);
  };
  // Collapsed groups may be too short to scroll, which would load the next page. So load all pages at once.
  useEffect(() => {
    // Depends on `products`, so each page that arrives asks for the one after it.
    if (isCollapsible && products) void store.fetchNextPage(products);
  }, [isCollapsible, products]);
  const groups = groupProducts(products?.Data ?? []);
  // -1 if no group is open or groups can't collapse. `groups[-1]` is then undefined, its length
  // counts as 0 and nothing is cut.
  const openIndex = isCollapsible ? groups.findIndex(({ id }) => id === openId) : -1;
  // With 120 products in the open group, 50 rows and then 100 are cut. The next step allows 150,
  // so the group is complete and the groups below it appear.
  const isCut = (groups[openIndex]?.products.length ?? 0) > visibleCount;
  // Reaching the end first reveals more rows that are already loaded. Only when the open group is
  // complete does it ask for another page.
  const showMore = () => {
    if (isCut) setVisibleCount(visibleCount + productsPerStep);
    else if (products) void store.fetchNextPage(products);
  };
  // The count passed is the one that `showMore` will raise: visible rows while the group is cut,
  // loaded products otherwise.
  const handleScroll = useEndReached(isCut ? visibleCount : (products?.Data.length ?? 0), showMore);
  return (
    <ScrollView
      style={{ maxHeight: height * (isCollapsible ? 0.65 : 0.4) }}
      keyboardShouldPersistTaps="handled"
      nestedScrollEnabled
      scrollEventThrottle={16}
      onScroll={handleScroll}
    >
      {!products &&
        !retry &&
        [0, 1, 2].map((row) => <Skeleton key={row} height={52} radius={8} style={styles.loading} />)}
      {products && !groups.length && (
        <>
          <Text text="floating_filed_not_found" align="center" />
          <AnnounceDelayed>{t('floating_filed_not_found')}</AnnounceDelayed>
        </>
      )}
      {/* The next groups follow when the open one is complete. */}
      {(isCut ? groups.slice(0, openIndex + 1) : groups).map((group) => (
        <Group
          key={group.id}
          group={group}
          isOpen={!isCollapsible || openId === group.id}
          visibleCount={isCollapsible ? visibleCount : Infinity}
          onToggle={isCollapsible ? () => toggle(group.id) : undefined}
          onChoose={onChoose}
        />
      ))}
      {retry && <LoadFailure onRetry={retry} isSmall />}
    </ScrollView>
  );
}

/**
 * Each list gets `products` from its own slice; the remaining props come from `Picker`.
 */
const createProducts = connectSlice(ProductList, ['products']);
const OfferedProducts = createProducts<State>('offered');
const FoundProducts = createProducts<State>('found');

interface GroupProps {
  group: ProductGroup;
  isOpen: boolean;
  /**
   * Infinity if groups can't be collapsed, so that `slice` keeps every row.
   */
  visibleCount: number;
  /** Not given if groups can't be collapsed. */
  onToggle?: () => void;
  onChoose: (product: Activity) => void;
}

function Group({ group, isOpen, visibleCount, onToggle, onChoose }: GroupProps) {
  // Sorted before the slice below, so the first rows are the top of the whole group and not of an
  // arbitrary part. Groups that can't collapse keep the order they came in.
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
        products
          .slice(0, visibleCount)
          .map((product) => <Product key={product.ActivityUId} product={product} onChoose={onChoose} />)}
    </View>
  );
}

interface ProductProps extends Pick<Props, 'onChoose'> {
  product: Activity;
}

/**
 * Adding a step of rows changes only the list's own state, so `onChoose` stays the same and the
 * rows already on screen needn't render again.
 */
const Product = memo(function Product({ product, onChoose }: ProductProps) {
  return (
    <View style={[styles.row, styles.product]}>
      <View style={styles.grow}>
        <Text>{product.Name}</Text>
        <ValueInfos valueInfos={offersOf(product)} useSeparator showEarnedValue />
      </View>
      <Button
        variant="outline"
        text="floating_filed_select"
        labelSuffix={product.Name}
        eventName={`product_${product.ActivityUId}`}
        onPress={() => onChoose(product)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { flexShrink: 1, gap: 12 },
  loading: { marginVertical: 4 },
  group: { paddingVertical: 8, borderBottomWidth: 1, borderColor: '#E3E8EF' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52 },
  product: { paddingVertical: 4 },
  grow: { flex: 1, minWidth: 0 },
});
