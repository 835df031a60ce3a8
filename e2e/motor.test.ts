import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { mobileOf } from './rows';
import { addCustomer, by, openMenu, press, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

const db = () => world.platform.core.db;
const { phoneOf } = world;
const button = by('button');
const tile = by('radio');
const option = by('option');
const field = by('textbox');
const tick = by('checkbox');

async function tap(page: Page, ...tiles: string[]) {
  for (const name of tiles) await tile(page, name).click();
}

/** The inputs of one kind of request, as the page sends them. */
function sent(page: Page, root: string) {
  const inputs: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    const body = request.postData() ?? '';
    if (body.includes(`${root}(`))
      inputs.push((JSON.parse(body) as { variables: { Input: never } }).variables.Input);
  });
  return inputs;
}

async function startLead(page: Page, product: string, mobile: string) {
  await openMenu(page, 'Advisor Toolkit');
  await press(page, /^Insurance, /, product);
  await addCustomer(page, mobile, 'Meena Iyer');
}

async function enterNumber(page: Page, number: string) {
  await field(page, /Registration Number/).fill(number);
  await button(page, 'Next').click();
}

async function sendDetails(page: Page) {
  await field(page, 'Pincode').fill('600017');
  await button(page, 'Next').click();
}

/** The motor section of the partner's renewal, which stands near the top of her leads. */
async function openRenewal(page: Page) {
  const { Id: ReferrerId } = db().find('User', { Mobile: mobileOf('partner') })!;
  const lead = db()
    .where('Lead', { ReferrerId, ProductType: 'Motor Insurance' })
    .find(({ ParentId }) => ParentId)!;
  await text(page, 'My Leads').click();
  await button(
    page,
    new RegExp(`^${db().get('Contact', lead.ContactId)!.FullName}, Pvt Car.*Quotes Sent`),
  ).click();
  await button(page, 'Pvt Car Insurance').click();
  return () => db().get('Motor', lead.Id)!;
}

test("a partner renews a customer's car: captcha, correction, details and papers", async () => {
  const page = await phoneOf('partner');
  const lookUps = sent(page, 'GetVehicleRegDetails');
  await startLead(page, 'Car', '9876501111');
  await field(page, 'Registration Number').fill('TN09');
  await text(page, 'Enter Valid Registration Number').waitFor();
  await enterNumber(page, 'TN09BY2561');

  const code = field(page, /^Enter the code/);
  await code.fill('ab1');
  await button(page, 'Verify').click();
  await text(page, 'Please enter the 4-character code').waitFor();
  await code.fill('0000');
  await button(page, 'Verify').click();
  await page.getByRole('dialog').getByText('Invalid captcha. Please try again.').first().waitFor();
  await code.fill((await world.control<{ text: string }>('captcha')).text.toLowerCase());
  await button(page, 'Verify').click();

  // Whoever picks the make that stands there keeps its model.
  await button(page, /^Manufacturer, MARUTI/).click();
  await tap(page, 'MARUTI');
  await button(page, 'Close').click();
  await button(page, 'Model & Variant, Swift VXi').click();
  await page.getByPlaceholder(/MARUTI SUZUKI Model$/).fill('wag');
  await option(page, 'Wagon R').click();
  await page.getByPlaceholder(/Wagon R variant$/).fill('vx');
  await option(page, 'VXi (998) (CNG)').click();
  await button(page, 'Close').click();
  await tap(page, 'Expired within 90 days');
  await button(page, 'Yes, let’s continue').click();

  // The way back finds the correction, not the register's vehicle.
  await page.getByRole('heading', { name: 'Personal Details' }).waitFor();
  await button(page, 'Back').click();
  await button(page, 'Model & Variant, Wagon R VXi').waitFor();
  await button(page, 'Yes, let’s continue').click();
  await sendDetails(page);

  for (const kind of ['RcCopyFront', 'RcCopyBack']) {
    await button(page, `0 Upload ${kind}`).click();
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Click to Upload your files here').click();
    await (await chooser).setFiles({ name: 'scan.jpg', mimeType: 'image/jpeg', buffer: Buffer.from(kind) });
    await button(page, /^Delete scan/).waitFor();
    await button(page, 'Close').click();
    await button(page, `1 ${kind} Uploaded`).waitFor();
  }
  await button(page, 'Submit').click();
  await button(page, 'Update Status').waitFor();
  // The finished wizard is not below its lead.
  await button(page, 'Back').click();
  await button(page, 'See all').waitFor();

  const motor = db().find('Motor', { RegNo: 'TN09BY2561' })!;
  const { Model, FuelType } = db().get('VehicleModel', motor.VehicleModelId)!;
  assert.deepEqual(
    [Model, FuelType, motor.BusinessType, motor.PrevNcbPerc],
    ['Wagon R', 'CNG', 'ExpiredLess90', 45],
  );
  assert.deepEqual(
    motor.MotorDocs?.map(({ FileName }) => FileName),
    ['scan.jpg', 'scan (2).jpg'],
  );
  assert.equal(lookUps.length, 3);
});

test('a bike that was taken for a car changes the type, and its second lead is a duplicate', async () => {
  for (const outcome of ['Motor Documents', 'Lead Already Exists']) {
    const page = await phoneOf('partner');
    await startLead(page, 'Car', '9876502222');
    await enterNumber(page, 'TN22CD7314');
    await tap(page, 'Not Expired');
    await button(page, 'Yes, let’s continue').click();
    await text(page, 'Would you like to continue with "Two Wheeler"?').waitFor();
    await button(page, 'Yes').click();
    await field(page, 'Pincode').fill('600017');
    await button(page, 'Next').click();
    await text(page, outcome).waitFor();
    if (outcome === 'Motor Documents') continue;
    await button(page, 'Track').click();
    await button(page, /^Meena Iyer, Two Wheeler/).waitFor();
  }
  assert.equal(db().where('Motor', { RegNo: 'TN22CD7314' }).length, 1);
});

test('a look-up that failed is tried again, and a lost answer makes no second lead', async () => {
  const page = await phoneOf('partner');
  await startLead(page, 'Car', '9876504444');
  await world.control('fail', { call: 'GetVehicleRegDetails', error: 'ERR_INTERNAL' });
  await enterNumber(page, 'ka01mj2046');
  await button(page, 'Manufacturer, -').waitFor();
  await button(page, 'Edit number').click();
  await button(page, 'Next').dblclick();
  await button(page, 'Model & Variant, Ertiga Tour M').waitFor();
  await tap(page, 'Not Expired');
  await button(page, 'Yes, let’s continue').dblclick();

  await world.control('drop', { call: 'InsertMyLead', after: true });
  await field(page, 'Pincode').fill('600017');
  await button(page, 'Next').dblclick();
  await text(page, 'Motor Documents').waitFor();
  assert.equal(db().where('Motor', { RegNo: 'KA01MJ2046' }).length, 1);
});

test('a commercial lead cannot be sent twice, and one insurer refuses it', async () => {
  const page = await phoneOf('partner');
  await startLead(page, 'Commercial', '9876503333');
  await tap(page, 'Cargo Truck');
  await enterNumber(page, 'TN45AX9002');
  await tap(page, 'Expired More than 90 days');
  await button(page, 'Yes, let’s continue').click();
  await field(page, 'Pincode').fill('600017');
  await button(page, 'Next').click();
  await button(page, 'Submit').waitFor();
  await button(page, 'Back').click();
  await button(page, 'See all').waitFor();

  await page.goto(world.platform.url);
  await text(page, 'My Leads').click();
  await button(page, /^Meena Iyer, Commercial Vehicle/).click();
  await button(page, 'Commercial Vehicle Insurance').click();
  await button(page, 'View Quotes').click();
  await page.getByText('Commercial vehicles are not covered').waitFor();
  await text(page, 'TN45AX9002 (Trichy West)').waitFor();
  await button(page, 'Show More Providers').click();
  await page.frameLocator('iframe').getByRole('link', { name: 'Buy from Tata AIG' }).click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Contact support' }).click();
  await button(page, 'Attach a file').waitFor();
});

test('a customer insures her new bike through the picker', async () => {
  const page = await phoneOf('waiting');
  await button(page, 'Insurance').click();
  await button(page, 'Bike').click();
  await tap(page, 'New');
  await enterNumber(page, 'TN07');
  await button(page, 'Manufacturer, -').click();
  await tap(page, 'Coimbatore');
  await tap(page, 'TN38');
  await tap(page, 'HONDA');
  await page.keyboard.press('Escape');
  await tap(page, 'TVS', 'Jupiter', 'ZX (109)', String(new Date().getFullYear()), 'January');
  // What was picked outlasts a corrected number.
  await button(page, 'Edit number').click();
  await enterNumber(page, 'TN09');
  await button(page, 'Yes, let’s continue').click();
  await field(page, 'Full Name').waitFor();
  assert.equal(await field(page, 'Mobile').count(), 0);
  await sendDetails(page);
  await button(page, '0 Upload KycFile').waitFor();
  assert.equal(await button(page, /RcCopy/).count(), 0);
  await button(page, 'Submit').click();
  await page.getByText(/Application Received for\s+Two Wheeler Insurance/).waitFor();

  const motor = db().find('Motor', { RegNo: 'TN09' })!;
  assert.deepEqual([motor.IsVehicleNew, motor.SubType, motor.Type], [true, '1OD_5TP', 'Two Wheeler']);
  assert.equal(db().get('Contact', db().get('Lead', motor.Id)!.ContactId)!.Mobile, mobileOf('waiting'));
});

test('the lead form saves field by field, and shows what the record calls for', async () => {
  const page = await phoneOf('partner');
  const saves = sent(page, 'UpdateMyMotor');
  const motor = await openRenewal(page);
  await button(page, 'Pvt Car Details').click();
  const engine = field(page, 'Engine Number');
  const EngineNo = await engine.inputValue();
  await engine.fill('half typed');
  await field(page, 'Registration Number').fill('TN10ZZ1234');
  await button(page, 'Save Registration Number').click();
  await text(page, 'Changes saved successfully').waitFor();

  const claim = page.getByRole('radiogroup', { name: 'Claim on Previous Policy' });
  await claim.getByRole('radio', { name: 'Yes' }).click();
  await button(page, /^Previous No Claim Bonus/).waitFor({ state: 'detached' });
  await claim.getByRole('radio', { name: 'No' }).click();
  await button(page, /^Previous No Claim Bonus/).click();
  await option(page, '45%').click();
  await button(page, /^Variant/).click();
  await page.getByPlaceholder(/^Search/).fill('creta sx diesel');
  await option(page, /Creta.*SX.*Diesel/).click();
  await button(page, /^Variant, HYUNDAI Creta SX Diesel/).waitFor();
  await button(page, /^Business Type/).click();
  await option(page, 'Expired more than 90 days').click();
  await field(page, 'Prev. Policy Number').waitFor({ state: 'detached' });
  await button(page, 'Business Type, Expired more than 90 days').waitFor();
  await button(page, /^Business Type/).click();
  await option(page, 'Not Expired').click();
  await field(page, 'Prev. Policy Number').waitFor();

  assert.equal(await engine.inputValue(), 'half typed');
  assert.deepEqual(
    saves.map((input) => Object.keys(input).join()),
    ['RegNo', 'PrevClaim', 'PrevClaim', 'PrevNcbPerc', 'VehicleModelId', 'BusinessType', 'BusinessType'].map(
      (name) => `${name},Id`,
    ),
  );
  assert.deepEqual([motor().RegNo, motor().PrevNcbPerc], ['TN10ZZ1234', 45]);
  await button(page, 'Back').click();
  await text(page, 'Discard your changes?').waitFor();
  await button(page, 'Cancel').click();
  // All the rest is saved.
  await engine.fill(EngineNo);
  await button(page, 'Back').click();
  await button(page, 'Back').click();
  await text(page, 'TN10ZZ1234').first().waitFor();
});

test('a partner tunes the cover, corrects the vehicle and buys a policy', async () => {
  const page = await phoneOf('partner');
  const asked = sent(page, 'MotorQuotes');
  const motor = await openRenewal(page);
  const card = (insurer: string) => page.getByRole('group', { name: insurer });
  /** Waits for the answers of one more round, in which each insurer was asked once. */
  let rounds = 0;
  async function quoted() {
    rounds += 1;
    if (asked.length < rounds * 3) await page.waitForRequest(() => asked.length >= rounds * 3);
    for (const insurer of ['Reliance', 'Go Digit', 'United India']) await card(insurer).waitFor();
    assert.equal(asked.length, rounds * 3);
  }

  await world.control('delay', { call: 'MotorQuotes', times: 1, ms: 4000 });
  await button(page, 'View Quotes').click();
  await button(page, /^Buy for/).waitFor();
  await text(page, /^Loading .* quotes\.\.\.$/)
    .last()
    .waitFor();
  await quoted();

  await page.getByRole('button', { name: /^Policy Type/, expanded: false }).click();
  await world.control('delay', { call: 'UpdateMyMotor', times: 1, ms: 2000 });
  await tap(page, 'TP only for 1 Year');
  // What was quoted for the type before is not for sale while that is being stored.
  await text(page, 'Loading Reliance quotes...').waitFor();
  assert.equal(await page.getByRole('button', { name: /^Buy for/ }).count(), 0);
  await quoted();
  await card('Reliance').getByText('IDV : N/A').waitFor();
  await page.getByRole('button', { name: /^Policy Type/, expanded: false }).click();
  await tile(page, /^Comprehensive/).click();
  await quoted();
  assert.equal(asked.at(-1)?.PolicyType, '1OD_1TP');

  await button(page, /^Cover Value IDV/).click();
  const highest = (await text(page, /^Max IDV/).innerText()).replace(/\D/g, '');
  await field(page, 'Your own IDV').fill(`${highest}0`);
  assert.ok(await button(page, 'Update IDV').isDisabled());
  await field(page, 'Your own IDV').fill(highest);
  await button(page, 'Update IDV').click();
  await quoted();
  assert.equal(motor().VehicleIdv, Number(highest));

  await button(page, 'Addons 1').click();
  await tick(page, 'Rim Protection').click();
  await tick(page, 'Electrical Accessories').click();
  await field(page, 'Amount').fill('500');
  await text(page, 'Minimum amount is 1000').waitFor();
  await field(page, 'Amount').fill('5000');
  await tick(page, 'Personal Accident Cover').click();
  await tap(page, "I don't have a valid driving license.");
  await button(page, 'Update Reason').click();
  await button(page, 'Confirm').click();
  await quoted();
  await button(page, 'Addons 2').click();
  await tap(page, '2500');
  await button(page, 'Confirm').click();
  await quoted();
  assert.equal(motor().CpaExReason, 'No Driving License');
  await card('Reliance').getByRole('button', { name: 'View Addons' }).click();
  await card('Reliance').getByLabel('Rim Protection, not covered').waitFor();
  await button(page, 'View Plan Details').click();
  await page.getByRole('dialog').getByText('₹200.00').waitFor();
  await button(page, 'Close').click();

  await button(page, /^Curr\. NCB/).click();
  await tap(page, '20%');
  await button(page, 'Confirm').click();
  await quoted();
  await button(page, 'Curr. NCB 25%').waitFor();

  const series = motor().RegNo!.slice(4);
  await button(page, /^Edit vehicle/).click();
  rounds += 1;
  await page.getByRole('link', { name: 'vehicle here' }).click();
  await page.getByPlaceholder('Search RTO or City...').fill('madurai s');
  await option(page, /^TN58-/).click();
  await page.getByPlaceholder(/manufacturer$/).fill('ren');
  await option(page, 'RENAULT').click();
  await tap(page, 'Kwid', 'RXL (999)', String(new Date().getFullYear() - 6), 'March', '14');
  await world.control('delay', { call: 'UpdateMyMotor', times: 1, ms: 1500 });
  await button(page, 'Update').click();
  // What is picked now would be lost.
  await page.getByRole('button', { name: /^Registration Date/, disabled: true }).waitFor();
  await quoted();
  await text(page, 'Renault Kwid RXL (999CC)').waitFor();
  await text(page, `TN58${series} (Madurai South)`).waitFor();
  await button(page, /^Cover Value IDV : 1,\d\d,\d00\.00 - 2,\d\d,\d00\.00$/).waitFor();

  // Another office alone has its own prices, too.
  await button(page, /^Edit vehicle/).click();
  rounds += 1;
  await button(page, 'Edit number').click();
  await page.getByPlaceholder('Search RTO or City...').fill('TN10');
  await option(page, /^TN10-/).click();
  await button(page, 'Close').click();
  await button(page, 'Update').click();
  await quoted();
  await text(page, new RegExp(`^TN10${series}`)).waitFor();

  const buy = card('United India').getByRole('button', { name: /^Buy/ });
  await buy.click();
  await button(page, 'Yes').click();
  await button(page, 'Choose from other Plans →').click();
  await buy.click();
  await button(page, 'No').click();
  const site = page.frameLocator('iframe');
  await site.getByRole('button', { name: 'Pay now' }).click();
  await site.getByRole('button', { name: 'Done' }).click();
  await buy.waitFor();
  await button(page, 'Back').click();
  await button(page, /^(Edit|View) Policy$/).waitFor();
  await button(page, 'Back').click();
  await text(page, 'Policy Issued').first().waitFor();
  assert.equal(db().find('MotorPolicy', { MotorId: motor().Id })?.Insurer, 'Future Generali');
});
