import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { settings } from '#/config/settings';
import { myCommonAction } from '#/data/common';
import { compare, isSameId, parseNumber, toInputText, useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Activity, ActivityTransaction, Customer } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { systemConst } from '#/shell/systemConst';
import { Button, Icon, Input, Text, Touchable } from '#/ui-kit/base';
import { useRetry } from '#/ui-kit/loadStatus';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { dateText, t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { useBackToClose } from '#/ui-kit/widgets/useBackToClose';
import { type DataEntryState } from './dataEntryStore';
import { declare, productValues } from './declare';
import { NewCustomer } from './NewCustomer';
import { ProductHeader } from './ProductHeader';
import { ProductPicker } from './ProductPicker';
import { saleTime } from './saleTime';
import { SuggestingField } from './SuggestingField';

interface Sale {
  customer: Customer | null;
  country: string;
  brand: string;
  quantity: string;
  manager: string;
}

const blank: Sale = { customer: null, country: '', brand: '', quantity: '1', manager: '' };
const countryCode = 'Country';
const otherBrands = 'Others';

const saleOf = (detail: ActivityTransaction): Sale => ({
  ...blank,
  customer: detail.DeclareActorCode == null ? null : { Code: detail.DeclareActorCode },
  country: detail.ActivityTransactionFieldValues?.find(({ Code }) => Code === countryCode)?.Value ?? '',
  brand: detail.Explanation ?? '',
  quantity: toInputText(detail.Quantity || detail.DeclareQuantity || 1),
});

/** Form for a sale at a trade fair. With `detail` it edits an existing sale, of which only the quantity can change. */
export function FairDeclaration({ detail }: { detail?: ActivityTransaction }) {
  const { Colors } = useTheme();
  const [panel, setPanel] = useState<'form' | 'products' | 'customer'>('form');
  const [product, setProduct] = useState<Activity | null>(detail?.ActivityDetail ?? null);
  const store = useScreenStore<DataEntryState>();
  const [sale, setSale] = useState(detail ? saleOf(detail) : blank);
  const [startedAt, setStartedAt] = useState(serverNow);
  useLanguage();
  const change = (part: Partial<Sale>) => setSale((before) => ({ ...before, ...part }));
  const startSale = (chosen: Activity | null) => {
    setProduct(chosen);
    setSale(blank);
    setStartedAt(serverNow());
  };
  const showForm = () => {
    setPanel('form');
    // The customer field is new, and the store may only have the results of its last search.
    void store.sendRequest(myMechanicAction.loadCustomers, { Query: '' });
  };
  useBackToClose(panel !== 'form', showForm);

  const { customer, country, manager } = sale;
  const saleKey = `${product?.ActivityUId} ${customer?.Code} ${startedAt}`;
  // Saving again updates the saved sale, unless the user has chosen a product or another customer since.
  const saved = useRef({ saleKey, Code: detail?.Code });
  const quantity = parseNumber(sale.quantity) ?? 0;
  // Existing sales may have been declared elsewhere, without a customer or a country.
  const isComplete = !!detail || (!!customer && !!country);
  const isReady = !!product && isComplete && quantity > 0;
  const times = saleTime(startedAt);
  const day = detail?.TransactionTime ?? times.TransactionTime;
  const save = async () => {
    if (!product) return;
    const api = store.in('currentInfo');
    const { screen } = api;
    const values = {
      ...productValues(product),
      ActorCode: customer?.Code,
      ...times,
      TransactionTime: day,
      Quantity: String(quantity),
      Explanation: sale.brand,
      TransactionFieldValues: [{ Code: countryCode, Value: country }],
      Manager: manager,
      ...(saved.current.saleKey === saleKey && saved.current.Code && { Code: saved.current.Code }),
    };
    const finish = () => {
      // The form stays open behind another screen. The next sale in it must not change this one.
      if (!detail && !screen.isFocused()) startSale(null);
      screen.pop();
    };
    const Code = await declare(api, values, finish);
    saved.current = { saleKey, Code };
  };

  const renderPanel = () => {
    if (panel === 'products') {
      const choose = (chosen: Activity) => {
        startSale(chosen);
        showForm();
      };
      return <ProductPicker isCollapsible onChoose={choose} />;
    }
    if (panel === 'customer') {
      const handleSaved = (added: Customer) => {
        change({ customer: added });
        showForm();
      };
      return <NewCustomer onSaved={handleSaved} />;
    }
    return (
      <>
        <Text text="floating_filed_selected_product" size="SmallSize" weight="600" />
        <ProductHeader product={product} onChange={detail ? undefined : () => setPanel('products')} />
        {product ? (
          <SaleFields
            sale={sale}
            change={change}
            day={day}
            isExisting={!!detail}
            onNewCustomer={() => {
              change({ customer: null });
              setPanel('customer');
            }}
          />
        ) : (
          <Text text="floating_filed_product_required" color="SecondaryTextColor" align="center" />
        )}
        <Button
          text="floating_filed_save"
          eventName="declaration_save"
          disabled={!isReady}
          onPress={save}
          style={!isReady && styles.off}
        />
      </>
    );
  };
  return (
    <View style={[styles.screen, { backgroundColor: Colors.DefaultBackground }]}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {renderPanel()}
      </ScrollView>
    </View>
  );
}

interface SaleFieldsProps {
  sale: Sale;
  change: (part: Partial<Sale>) => void;
  day: string;
  /** Only the quantity can be changed. */
  isExisting: boolean;
  onNewCustomer: () => void;
}

const lists = [myCommonAction.loadFieldDefinitions, systemConst.LoadCurrentUserManagers];

function SaleFields({ sale, change, day, isExisting, onNewCustomer }: SaleFieldsProps) {
  const countries = useSelector(({ currentInfo }: DataEntryState) => currentInfo.countries);
  const managers = useSelector(({ currentInfo }: DataEntryState) => currentInfo.managers);
  const customers = useSelector(({ currentInfo }: DataEntryState) => currentInfo.customers);
  const retry = useRetry<DataEntryState>('currentInfo', lists);
  const countryOptions = [...(countries ?? [])]
    .sort((a, b) => compare(a.Name, b.Name))
    .map(({ Name, Value }) => ({ name: Name, value: Value }));
  const brandOptions = [...settings.fairBrands, otherBrands].map((brand) => ({ name: brand, value: brand }));
  const date = dateText(day, 'DD.MM.YYYY');
  const quantity = (
    <Input
      title={t('floating_filed_quantity')}
      value={sale.quantity}
      onChangeText={(text) => change({ quantity: text })}
      inputMode="decimal"
      testID="declaration_quantity"
    />
  );

  if (isExisting) {
    const customer = customers?.Data.find(({ Code }) => isSameId(Code, sale.customer?.Code));
    const fixedValues = [
      [t('floating_filed_client'), customer?.Name ?? String(sale.customer?.Code ?? '-')],
      [t('floating_filed_date'), date],
      [t('floating_filed_country'), countryOptions.find(({ value }) => value === sale.country)?.name ?? '-'],
      [t('floating_filed_company'), sale.brand || '-'],
    ];
    return (
      <>
        {fixedValues.map(([title, value]) => (
          <View key={title} style={styles.row}>
            <Text color="SecondaryTextColor">{title}</Text>
            <Text align="right" style={styles.grow}>
              {value}
            </Text>
          </View>
        ))}
        {quantity}
      </>
    );
  }
  return (
    <>
      {/* Each row has a lower `zIndex` than the one before, so that its suggestions cover the fields below. */}
      <View style={[styles.row, styles.first]}>
        <View style={styles.grow}>
          <CustomerField customer={sale.customer} onChange={(customer) => change({ customer })} />
        </View>
        <Touchable hitSlop={10} onPress={onNewCustomer} style={styles.beside}>
          <Text text="floating_filed_add_new" color="PrimaryColor" />
        </Touchable>
      </View>
      <View style={[styles.row, styles.second]}>
        <View style={[styles.row, styles.beside]}>
          <Icon outline="calendar-blank-outline" size={20} />
          <Text>{date}</Text>
        </View>
        <View style={styles.grow}>
          <SuggestingField
            label="declaration_country"
            placeholder={t('floating_filed_country')}
            options={countryOptions}
            value={sale.country}
            onChange={(country) => change({ country })}
          />
        </View>
      </View>
      <View style={styles.third}>
        <SuggestingField
          placeholder={t('floating_filed_company')}
          options={brandOptions}
          value={sale.brand}
          onChange={(brand) => change({ brand })}
        />
      </View>
      {quantity}
      {!!managers?.length && (
        <View style={styles.row}>
          <View style={styles.grow}>
            <PrimaryMenu
              items={managers}
              titleMember="Name"
              valueMember="Code"
              activeItemValue={sale.manager}
              onItemSelected={({ Code = '' }) => change({ manager: Code })}
              placeholderText={t('floating_filed_select_manager')}
              spokenTitle={t('floating_filed_select_manager')}
              showSingleItem
              clickSingleItem
              containerStyle={styles.menu}
            />
          </View>
          {!!sale.manager && (
            <Touchable
              aria-label={t('clear')}
              labelSuffix={t('floating_filed_select_manager')}
              hitSlop={10}
              onPress={() => change({ manager: '' })}
            >
              <Icon outline="close" size={20} color="SoftGray" />
            </Touchable>
          )}
        </View>
      )}
      {retry && <LoadFailure onRetry={retry} isSmall />}
    </>
  );
}

interface CustomerFieldProps {
  customer: Customer | null;
  onChange: (customer: Customer | null) => void;
}

function CustomerField({ customer, onChange }: CustomerFieldProps) {
  const { sendRequest, fetchNextPage } = useScreenStore<DataEntryState>();
  const customers = useSelector(({ currentInfo }: DataEntryState) => currentInfo.customers);
  const [typed, setTyped] = useState('');
  const search = (Query: string) => void sendRequest(myMechanicAction.loadCustomers, { Query });
  return (
    <AutocompleteInput
      label="declaration_customer"
      placeholder={t('floating_filed_client_number')}
      items={customers?.Data ?? []}
      keyExtractor={({ Code }) => Code}
      titleOf={({ Name }) => Name ?? ''}
      text={customer?.Name ?? typed}
      onChangeText={(text) => {
        setTyped(text);
        onChange(null);
      }}
      onSearch={search}
      onEndReached={() => customers && void fetchNextPage(customers)}
      onItemSelected={(chosen) => {
        setTyped('');
        onChange(chosen);
      }}
      onClear={() => {
        setTyped('');
        onChange(null);
        search('');
      }}
      emptyText={t('result_not_found')}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: 16, gap: 12, paddingBottom: 60 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  grow: { flex: 1, minWidth: 0 },
  // Stays level with the field beside it while that one shows suggestions.
  beside: { alignSelf: 'flex-start', minHeight: 50, justifyContent: 'center' },
  first: { zIndex: 3 },
  second: { zIndex: 2 },
  third: { zIndex: 1 },
  menu: { margin: 0 },
  off: { opacity: 0.3 },
});
