/*
 * Drives the app through its performance screens and through declaring, forwarding, editing and
 * deleting sales. The tests steer the server with `phone.control`, which can hold, fail, refuse or
 * lose an answer, add sales or move the clock. Many of them then count the requests that the app
 * sends, because a sale that is declared twice looks the same on the screen. Most sales go through
 * `enterSale`, which opens the form and leaves the saving to the test. Requests have to be
 * recorded before the step that sends them.
 */
import { expect, test } from 'vitest';
import type { Activity } from '#/data/records';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';
import type { Phone } from './Phone';
import { readBrowserStorage } from './storedSession';

const openPhone = setupPhones();

test("shows the user's rank in the selected activity", async () => {
  const phone = await openPhone();
  // Each of the two users gets 700 sales, but in different activities, so the user's rank depends
  // on which activity is selected.
  await phone.control('sell', { user: 'ayse', activity: 'a6', count: 700 });
  await phone.control('sell', { user: 'gokhan.sahin', activity: 'a4', count: 700 });
  await phone.startAs('ayse');
  // These sales reach the month's target, which opens a dialog.
  await phone.press('KAPAT');
  await phone.open('EvoTrend');
  await phone.press('1. sıradasın');
  await phone.see('mission_top_u1');
  await phone.press('Performansım');
  await phone.press('performance_choose');
  await phone.press('Sigorta');
  await phone.press('Uygula');
  await phone.see('Sigorta');
  // The first place belongs to the other activity, so it must not stay on the screen after the
  // choice.
  await phone.waitUntilGone('1. sıradasın');
});

test('keeps the selected period when a new one begins', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('EvoTrend');
  const periods = phone.page.getByRole('radio');
  // The label holds the name of the period before a colon and its figures after it. Only the name
  // is compared, as the figures may change.
  const nameOf = async (place: number) => (await periods.nth(place).getAttribute('aria-label'))?.split(':')[0] ?? '';
  await phone.see(/sıradasın$/);
  const [former, newest] = [await nameOf(1), await nameOf(2)];
  await periods.nth(1).click();
  await phone.see(former);
  // The clock moves on by 31 days while the app is in the background, so the new period is first
  // noticed on the return.
  await backgroundApp(phone, () => phone.control('clock', { days: 31 }));
  // A new name in the last place shows that the periods have been reloaded. Checking the selection
  // earlier would prove nothing.
  await expect.poll(() => nameOf(2)).not.toBe(newest);
  expect(await phone.find(former).count()).toBe(1);
  // The server's clock would otherwise stay ahead for the tests below.
  await phone.control('reset');
});

test('shows the same new sales in the trend as in the ranking of another period', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('EvoTrend');
  const newest = phone.page.getByRole('radio').nth(2);
  await phone.see(/sıradasın$/);
  // The label includes the sales, so a change of the label shows that the period was updated.
  const before = await newest.getAttribute('aria-label');
  await phone.page.getByRole('radio').nth(1).click();
  // The sale is made while the former period is open, so the figures of the newest one are out of
  // date when the user returns to it.
  await phone.control('sell', { user: 'ayse', activity: 'a6', count: 9 });
  await newest.click();
  await expect.poll(() => newest.getAttribute('aria-label')).not.toBe(before);
  expect(await newest.getAttribute('aria-checked')).toBe('true');
});

test('updates the values of a user who was found by search', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('EvoTrend');
  await phone.press(/sıradasın$/);
  await phone.press('Ara');
  await phone.type('Arama', 'Gökhan');
  await phone.see('Gökhan Şahin');
  // Reads the whole row by way of the parent of the name. The filter skips copies of the name that
  // are on the page but not visible.
  const values = () => phone.page.getByText('Gökhan Şahin').filter({ visible: true }).locator('..').innerText();
  const before = await values();
  await backgroundApp(phone, () => phone.control('sell', { user: 'gokhan.sahin', activity: 'a6', count: 50 }));
  await expect.poll(values).not.toBe(before);
});

test('opens an evaluation with the data of the last screen, and updates it', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  const item = { RootEvaluation: { EvaluationUId: 'e1', Name: 'Eski' } };
  // With the answers held, the name 'Eski' can only come from the item that was passed to the
  // screen.
  await phone.control('delay', { path: '/Evaluations/Dashboards', ms: 60_000, times: 2 });
  await phone.open('EvaluationDetail', { item });
  await phone.see('Eski');
  await phone.control('clear');
  // The server knows the evaluation by another name, so the old one disappears as soon as its
  // answer is used.
  await phone.waitUntilGone('Eski');
  await phone.open('EvoPieDashboard', { evaluationDashboard: item });
  await phone.see(/^• %/);
});

test('offers the remaining choices when the server refuses some', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.allowConsoleError(/403/);
  // Several refusals are set up, so that repeated requests are refused as well. The `clear` at the
  // end takes back those that are left.
  await phone.control('fail', { path: '/Scores/Param', status: 403, times: 9 });
  await phone.open('EvoTrend');
  await phone.see(/sıradasın$/);
  await phone.press('performance_choose');
  await phone.see('Sigorta');
  await phone.control('clear');
});

/**
 * Expects the list of product groups to be open already. Tests that press 'Change' can therefore
 * fill in the next sale without leaving the form. The customer must have 'Market' in the name,
 * because that is what is searched for.
 */
async function fillInSale(phone: Phone, product: string, quantity: string, customer = 'Yıldız Market') {
  await phone.press('Services');
  await phone.press(product);
  await phone.type('declaration_customer', 'Market');
  await phone.press(customer);
  await phone.type('declaration_country', 'ger');
  await phone.press('Germany');
  await phone.type('declaration_quantity', quantity);
}

/**
 * Fills in the form but doesn't save it, so that a test can first choose a manager or set up a
 * failure.
 */
async function enterSale(phone: Phone, ...sale: [product: string, quantity: string, customer?: string]) {
  await phone.open('DataEntry');
  await phone.press('declaration_product');
  await fillInSale(phone, ...sale);
}

/**
 * A sale with a manager is saved first and then forwarded by a second request, to
 * /ActivityPartyTransactions.
 */
async function chooseManager(phone: Phone) {
  await phone.press('Select Manager');
  await phone.page.getByRole('radio').first().click();
}

/** Returns a list that grows with each sale that is saved. Updated sales have a code. */
function recordSaleCodes(phone: Phone): (string | undefined)[] {
  const codes: (string | undefined)[] = [];
  // Sales are noted when they are sent, not when they are answered, so those whose response is
  // lost or held count, too.
  phone.page.on('request', (request) => {
    // The slash in the comparison keeps out the forwarding requests, and the end of the address
    // keeps out /ActivityTransactions/Last.
    if (request.method() !== 'POST' || !request.url().endsWith('/ActivityTransactions')) return;
    codes.push((request.postDataJSON() as { Code?: string }).Code);
  });
  // The caller gets the same array that the listener fills, so it can be checked again after each
  // step.
  return codes;
}

test('declares a sale, and cancels it', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await enterSale(phone, 'product_a4', '2.5');
  await phone.press('declaration_save');
  await phone.see('Transaction recorded successfully');
  await phone.press('OK');

  await phone.open('TransactionDetail');
  await phone.press('Insurance');
  await phone.see('Yıldız Market', 'Declared');
  // Once in the list, and once in the details.
  expect(await phone.page.getByText('2,5', { exact: true }).count()).toBe(2);
  await phone.press('DELETE');
  await phone.see(/^Are you sure|code transaction will be deleted/);
  // The first press only opened the question. This one confirms it.
  await phone.press('DELETE');
  await phone.press('OK');
  // The newest sale comes first.
  const state = phone.page.getByRole('img', { name: /^(Declared|Cancelled)$/ }).first();
  // The list is updated after the deletion was answered, so the label is polled.
  await expect.poll(() => state.getAttribute('aria-label')).toBe('Cancelled');
});

test('shows that a sale was approved once the server refuses to delete it', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  // The unusual quantity identifies the sale in the list, where sales of other tests may be shown
  // as well.
  await enterSale(phone, 'product_a4', '96');
  await phone.press('declaration_save');
  await phone.press('OK');
  await phone.open('TransactionDetail');
  await phone.press('96');
  await phone.press('DELETE');
  // The sale is approved between the question and its confirmation. The app still believes that it
  // can be deleted, and learns otherwise from the server's refusal.
  await phone.control('decide', { user: 'ayse' });
  phone.allowConsoleError(/400/);
  await phone.press('DELETE');
  await phone.press('CLOSE');
  await phone.press('96');
  await phone.see('Approved');
  expect(await phone.find('DELETE').count()).toBe(0);
});

test('offers all customers again after another product is chosen', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await enterSale(phone, 'product_a4', '1', 'Lale Market');
  await phone.press('Change');
  await phone.press('Services');
  await phone.press('product_a5');
  await phone.press('declaration_customer');
  // This name doesn't contain 'Market', so it is only offered if the former search was dropped
  // along with the product.
  await phone.see('Deniz Pharmacy');
});

test('shows the products of a large group in steps', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await phone.page.route('**/Activities/Catalog?*', async (route) => {
    const response = await route.fetch();
    const page = await response.json();
    // Each copy gets an id of its own, such as a4_0 to a4_29, so that the copies count as
    // different products.
    const copies = Array.from({ length: 30 }, (_, i) =>
      page.Data.map((product: Activity) => ({ ...product, ActivityUId: `${product.ActivityUId}_${i}` })),
    );
    await route.fulfill({ response, json: { ...page, Data: copies.flat() } });
  });
  await phone.open('DataEntry');
  await phone.press('declaration_product');
  await phone.press('Services');
  const products = phone.page.getByTestId(/^product_/);
  // The group's products become 90 with the copies. Only 50 are shown until the last of them is
  // scrolled into view.
  await expect.poll(() => products.count()).toBe(50);
  await products.last().scrollIntoViewIfNeeded();
  await expect.poll(() => products.count()).toBe(90);
  await phone.see('Device Sales');
});

test('edits a declared sale only if it has a code', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await enterSale(phone, 'product_a4', '93');
  await phone.press('declaration_save');
  await phone.press('OK');
  await phone.open('TransactionDetail');
  await phone.press('93');
  await phone.press('Edit');
  await phone.type('declaration_quantity', '94');
  await phone.press('declaration_save');
  await phone.press('OK');
  await phone.see('94');
  // The new quantity has to replace the old one. A second sale would leave 93 in the list.
  expect(await phone.find('93').count()).toBe(0);

  await phone.page.route('**/ActivityTransactions/Last?*', async (route) => {
    const response = await route.fetch();
    const page = await response.json();
    // The answer is changed only now, because the first half of the test needs the real code to
    // edit the sale.
    for (const sale of page.Data) sale.Code = null;
    await route.fulfill({ response, json: page });
  });
  // The app starts again in order to load the sales without their codes.
  await phone.start();
  await phone.waitForRoute('Index');
  await phone.open('TransactionDetail');
  await phone.press('94');
  // Waits for the details, since a missing button means nothing before they are shown.
  await phone.see('Yıldız Market');
  expect(await phone.find('Edit').count()).toBe(0);
});

test('loads the customers once, and again after a sale to a new one', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const asked: string[] = [];
  // Matches only requests for the list, not the one that creates a customer, whose address has no
  // page size.
  phone.page.on('request', (request) => /\/Customers\?pageSize/.test(request.url()) && asked.push(request.url()));
  await phone.open('TransactionDetail');
  await phone.see('Insurance');
  await phone.open('Notifications');
  await phone.press('header_back');

  await phone.open('DataEntry');
  await phone.press('declaration_product');
  await phone.press('Services');
  await phone.press('product_a4');
  await phone.press('Add New');
  await phone.type('Customer Name', 'Deniz Market');
  await phone.press('Save');
  await phone.type('declaration_country', 'ger');
  await phone.press('Germany');
  await phone.type('declaration_quantity', '97');
  // The list of sales and the form both had the chance to load the customers by now, and still
  // there was one request.
  expect(asked).toHaveLength(1);
  // The name appears in open details, too.
  await phone.control('delay', { path: '/Customers?pageSize', ms: 3000 });
  await phone.press('declaration_save');
  await phone.press('OK');
  // The delay of 3 seconds leaves time to open the details before the new customer's name is
  // loaded.
  await phone.press('97');
  await phone.see('Deniz Market');
  expect(asked).toHaveLength(2);
});

test('creates a new customer once, and keeps one that was selected meanwhile', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const sent: string[] = [];
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/Customers')) sent.push(request.url());
  });
  await phone.open('DataEntry');
  await phone.press('declaration_product');
  await phone.press('Services');
  await phone.press('product_a4');
  await phone.press('Add New');
  await phone.type('Customer Name', 'Zeytin Market');
  phone.allowConsoleError(/ERR_INCOMPLETE|500/);
  // The server creates the customer, but the app doesn't get the answer. As the list of customers
  // fails as well, the app can't find out what happened and has to say so.
  await phone.control('dropResponse', { path: '/Customers' });
  await phone.control('fail', { path: '/Customers?' });
  await phone.press('Save');
  await phone.see(/^We couldn't tell/);
  await phone.press('OK');
  const field = () => phone.find('declaration_customer').inputValue();
  await phone.press('Save');
  await expect.poll(field).toBe('Zeytin Market');
  // The second press on Save found the customer that already existed. Another request would have
  // created it twice.
  expect(sent).toHaveLength(1);

  await phone.press('Add New');
  await phone.type('Customer Name', 'Limon Market');
  await phone.control('delay', { path: '/Customers', method: 'POST', ms: 60_000 });
  const saved = phone.page.waitForResponse((answer) => answer.request().method() === 'POST');
  await phone.press('Save');
  // Leaves the form for new customers while its request is still held, so that another customer
  // can be selected meanwhile.
  await phone.press('header_back');
  await phone.type('declaration_customer', 'Market');
  await phone.press('Yıldız Market');
  await phone.control('clear');
  // Waits until the late answer has arrived completely. Only then could it replace the selected
  // customer.
  await (await saved).finished();
  expect(await field()).toBe('Yıldız Market');
});

test('stores nothing of a sale after the user has signed out', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await enterSale(phone, 'product_a4', '6');
  await phone.control('delay', { path: '/ActivityTransactions', method: 'POST', ms: 60_000 });
  const saved = phone.page.waitForResponse(/\/ActivityTransactions$/);
  await phone.press('declaration_save');
  const isStored = async () => 'DunmarIfa/sync/SYSTEM/SENDING' in (await readBrowserStorage(phone.page));
  // Confirms that the entry exists while the sale is being sent. Without this, a wrong key would
  // make the last check pass.
  expect(await isStored()).toBe(true);
  await phone.open('Settings');
  await phone.press('Log out');
  await phone.press('LOG OUT');
  await phone.waitForRoute('Login');
  await phone.control('clear');
  // The answer to the sale arrives only after the sign-out, when the app must not write to the
  // storage any more.
  await (await saved).finished();
  await phone.press('CLOSE');
  // Moving on in the app gives a late write time to happen before the storage is read again.
  await phone.press('Forgot Password');
  expect(await isStored()).toBe(false);
});

test("shows a member's declared sales to a manager, who can't change them", async () => {
  // The member and the manager use separate phones, so the manager can see the sale only by way of
  // the server.
  const member = await openPhone('DunmarIfa');
  await member.startAs('ayse');
  await member.open('DataEntry');
  await member.press('declaration_product');
  await fillInSale(member, 'product_a4', '2');
  await member.press('declaration_save');
  await member.see('Transaction recorded successfully');

  const phone = await openPhone('DunmarIfa');
  await phone.startAs('kemal');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('Home page');
  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press('autocomplete_t1');
  await phone.press('team_user_u1');
  await phone.press('CLOSE');
  await phone.open('TransactionDetail');
  await phone.press('Insurance');
  // The details are complete once their CLOSE button is there, so the other buttons can be counted
  // as missing.
  await phone.see('Yıldız Market', 'Declared', 'CLOSE');
  expect(await phone.find('DELETE').count()).toBe(0);
  expect(await phone.find('Edit').count()).toBe(0);
});

test('declares another product or customer as a new sale, even after a failed one', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await phone.open('DataEntry');
  const sent: { Quantity: string; Code?: string }[] = [];
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/ActivityTransactions')) {
      sent.push(request.postDataJSON());
    }
  });
  // Both sales with a manager are refused when they are forwarded. The third one has no manager
  // and needs no refusal.
  await phone.control('refuse', { path: '/ActivityPartyTransactions', message: 'Nobody is there', times: 2 });
  const forward = async (quantity: string, customer: string) => {
    await fillInSale(phone, 'product_a4', quantity, customer);
    await chooseManager(phone);
    await phone.press('declaration_save');
    await phone.see(/^The transaction was saved, but .*\s*Nobody is there$/);
    await phone.press('OK');
    // Opens the product list again, which is where the next `fillInSale` has to begin.
    await phone.press('Change');
  };
  await phone.press('declaration_product');
  await forward('1,000', 'Yıldız Market');
  await forward('3', 'Lale Market');
  await fillInSale(phone, 'product_a5', '2', 'Lale Market');
  await phone.press('declaration_save');
  await phone.see('Transaction recorded successfully');
  // The first two sales were saved although their forwarding failed. A code in a later request
  // would overwrite one of them instead of declaring a new sale. The quantity '1,000' is sent
  // without its separator.
  expect(sent.map(({ Quantity, Code }) => [Quantity, Code])).toEqual([
    ['1000', undefined],
    ['3', undefined],
    ['2', undefined],
  ]);
});

test('forwards a sale whose response was lost or has no code', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const sent = recordSaleCodes(phone);
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  // In the first round the answer is lost, in the second it arrives without a code. Either way the
  // app has to forward the sale without sending it again.
  for (const fault of ['dropResponse', 'confirm'] as const) {
    await enterSale(phone, 'product_a4', '6');
    await chooseManager(phone);
    await phone.control(fault, { path: '/ActivityTransactions', method: 'POST' });
    await phone.press('declaration_save');
    await phone.see('Transaction recorded successfully');
    await phone.press('OK');
  }
  // One entry for each round, both without a code: neither sale was repeated or updated.
  expect(sent).toEqual([undefined, undefined]);
});

test('forwards a saved sale again after a failure, and declares the next one anew', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const sent = recordSaleCodes(phone);
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await enterSale(phone, 'product_a4', '8');
  await chooseManager(phone);
  await phone.control('refuse', { path: '/ActivityPartyTransactions' });
  await phone.press('declaration_save');
  await phone.see(/^The transaction was saved, but/);
  await phone.press('OK');
  // Now the answer to the forwarding is lost, so the app can't tell whether it worked and the user
  // has to try once more.
  await phone.control('dropResponse', { path: '/ActivityPartyTransactions' });
  await phone.press('declaration_save');
  await phone.see(/^We couldn't tell/);
  await phone.press('OK');
  await phone.press('declaration_save');
  await phone.see('Transaction recorded successfully');
  await phone.press('OK');
  // Matches any string, since the server assigns the code.
  const Code: unknown = expect.any(String);
  // The first request declares the sale. Each later attempt refers to it by its code, so the sale
  // isn't declared again.
  expect(sent).toEqual([undefined, Code, Code]);

  await enterSale(phone, 'product_a4', '8');
  await phone.press('declaration_save');
  await phone.see('Transaction recorded successfully');
  // The values are the same as before, but the former sale is finished, so this one must go out
  // without a code.
  expect(sent).toEqual([undefined, Code, Code, undefined]);
});

test('declares a sale only once after a lost response, and then another one with the same values', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const sent = recordSaleCodes(phone);
  phone.allowConsoleError(/ERR_INCOMPLETE|500/);
  await enterSale(phone, 'product_a4', '3');
  await phone.control('dropResponse', { path: '/ActivityTransactions', method: 'POST' });
  // The app could look for the sale among the last ones, so this request has to fail as well to
  // leave it in doubt.
  await phone.control('fail', { path: '/ActivityTransactions/Last' });
  await phone.press('declaration_save');
  await phone.see(/^We couldn't tell/);
  await phone.press('OK');
  // In the first round, saving again finds the sale that was already recorded, so the count stays
  // at 1. The form is then filled in with the same values, which is a new sale and raises the
  // count to 2.
  for (const count of [1, 2]) {
    await phone.press('declaration_save');
    await phone.see('Transaction recorded successfully');
    await phone.press('OK');
    expect(sent).toHaveLength(count);
    await enterSale(phone, 'product_a4', '3');
  }
});

test('declares a sale only once that is still being sent from a closed form', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const sent = recordSaleCodes(phone);
  await phone.control('delay', { path: '/ActivityTransactions', method: 'POST', ms: 60_000 });
  // Returns while the sale is still on its way, because the server holds its answer.
  const sell = async () => {
    await enterSale(phone, 'product_a4', '9');
    await phone.find('declaration_save').click();
  };
  await sell();
  await phone.page.goBack();
  await phone.waitForRoute('Index');
  await sell();
  await phone.control('clear');
  await phone.see('Transaction recorded successfully');
  // The second form has the same values as the sale that is still being sent, so it must not cause
  // another request.
  expect(sent).toHaveLength(1);
});

test('clears the form of a sale that was recorded while another screen was open', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await enterSale(phone, 'product_a4', '64');
  await phone.control('delay', { path: '/ActivityTransactions', method: 'POST', ms: 60_000 });
  await phone.find('declaration_save').click();
  // The form stays open beneath this screen, so it has to be cleared while it is out of sight.
  await phone.open('Notifications');
  await phone.control('clear');
  await phone.press('OK');
  await phone.press('header_back');
  // Otherwise the next quantity would replace that of the recorded sale.
  await phone.see('Please select product.');
});

test('keeps the search for a product until one is selected', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  // Make the server send one group per page.
  await phone.page.route(/Catalog\?/, (route) =>
    route.continue({ url: route.request().url().replace('pageSize=100', 'pageSize=1') }),
  );
  await phone.open('DataEntry');
  await phone.press('declaration_product');
  await phone.see('Services');
  await phone.control('delay', { path: '/Catalog?query', ms: 60_000 });
  const asked = phone.page.waitForRequest(/Catalog\?query/);
  await phone.type('Package Search', 'INS');
  // The search has been sent but not answered here, so a heading for its results would be
  // premature.
  await asked;
  expect(await phone.find('Search Result').count()).toBe(0);
  await phone.control('clear');
  await phone.see('Search Result');
  await phone.press('header_back');
  await phone.press('declaration_product');
  await phone.see('Search Result');
  // Leaving the list without a choice keeps both the text and the results.
  expect(await phone.find('Package Search').inputValue()).toBe('INS');
  await phone.press('Services');
  await phone.press('product_a4');
  await phone.press('Change');
  await phone.see('Services');
  // The selected product ends the search, so 'Change' starts with all groups again.
  expect(await phone.find('Package Search').inputValue()).toBe('');
  expect(await phone.find('Search Result').count()).toBe(0);
});

test('declares a sale for the day on the screen, even after midnight', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await enterSale(phone, 'product_a4', '1');
  const day = await phone.page.getByText(/^\d\d\.\d\d\.\d{4}$/).innerText();
  // The server moves on by one day and the phone by the same 24 * 60 minutes, so both agree that
  // it is after midnight.
  await backgroundApp(phone, () => phone.control('clock', { days: 1 }), 24 * 60);
  const sent = phone.page.waitForRequest(
    (request) => request.method() === 'POST' && /\/ActivityTransactions$/.test(request.url()),
  );
  await phone.press('declaration_save');
  const { TransactionTime } = (await sent).postDataJSON() as { TransactionTime: string };
  // Brings the sent date into the form on the screen: '2031-05-09T10:00' becomes '09.05.2031'.
  expect(TransactionTime.slice(0, 10).split('-').reverse().join('.')).toBe(day);
  await phone.see('Transaction recorded successfully');
  await phone.control('reset');
});

test('edits a declared sale without a customer or a country', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  const product = { ActivityUId: 'a4', Code: 'A4', Name: 'Insurance', UnitId: 1 };
  // The code marks the sale as one that was already declared. It has neither a customer nor a
  // country, which must not prevent saving it.
  await phone.open('DataEntry', { detail: { Code: 'S1', ActivityDetail: product, DeclareQuantity: 2 } });
  await phone.type('declaration_quantity', '5');
  await phone.press('declaration_save');
  await phone.see('Transaction recorded successfully');
});

test('shows the grade of a past month, which stays selected', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  await phone.open('MonthlyPerformance');
  await phone.see(/^Mevcut Seviye/);
  await phone.press(/^(Ocak|Şubat|Mart|Nisan|Mayıs|Haziran|Temmuz|Ağustos|Eylül|Ekim|Kasım|Aralık)$/);
  // The first month in the list is a past one, and only such a month has a final grade.
  await phone.page.getByRole('radio').first().click();
  await phone.see('Ay Sonu Performans Notu');
  // A visit to another screen doesn't change the month, either.
  await phone.open('Notifications');
  // The ranking is loaded again on the return. Checking after its answer makes sure that new data
  // doesn't reset the month.
  const again = phone.page.waitForResponse(/\/NodeLeaderboard/);
  await phone.press('header_back');
  await again;
  await phone.see('Ay Sonu Performans Notu');
});

test('removes a ranking while that of another month is loading', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  await phone.open('MonthlyPerformance');
  await phone.press('Liderlik Tablosu');
  await phone.see('Melis Yıldız');
  await phone.control('delay', { path: '/Missions/', ms: 60_000 });
  await phone.press(/^(Ocak|Şubat|Mart|Nisan|Mayıs|Haziran|Temmuz|Ağustos|Eylül|Ekim|Kasım|Aralık)$/);
  await phone.page.getByRole('radio').first().click();
  // The answer for the other month is still held, so the name has to go before there is anything
  // to replace it.
  await phone.waitUntilGone('Melis Yıldız');
  await phone.control('clear');
  await phone.see('Melis Yıldız');
});

/**
 * Leaves the quick form open with a product selected, so there is something to lose when the user
 * goes back.
 */
async function openQuickDeclaration() {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Gallery');
  await phone.press('Performance');
  await phone.press('Hızlı Veri Girişi');
  await phone.press('declaration_product');
  await phone.press('product_a4');
  return phone;
}

test('asks before going back discards a sale', async () => {
  const phone = await openQuickDeclaration();
  await phone.page.keyboard.press('Escape');
  await phone.see(/^Hızlı Veri Girişinden çıkmak/);
  // Going back while the question is open closes only the question, and the sale is kept.
  await phone.page.keyboard.press('Escape');
  await phone.see('declaration_save');
});

test("sends no sale with a second touch on the calendar's button", async () => {
  const phone = await openQuickDeclaration();
  await phone.type('phone_number', '5551234567');
  await phone.press(/^\d\d\.\d\d\.\d{4}$/);
  const button = phone.page.getByRole('button', { name: 'Seç', exact: true });
  // The position is measured now, because the button is gone after the first touch.
  const box = (await button.boundingBox())!;
  const sales = recordSaleCodes(phone);
  // With the clock stopped, the second touch comes exactly 400 ms after the first, however slow
  // the machine is.
  await phone.pauseClock();
  await button.click();
  await phone.page.clock.runFor(400);
  // Touches the place rather than the button, so it reaches whatever is there by then. For a box
  // at x 100 with a width of 80 that is 140.
  await phone.page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
  await phone.page.clock.resume();
  expect(sales).toHaveLength(0);
  await phone.press('declaration_save');
  // Shows that the form was complete and that the list records sales, so the zero above was caused
  // by the ignored touch.
  await expect.poll(() => sales.length).toBe(1);
});
