/*
 * Drives the plot booking and site visit screens in browser pages, and then checks in the
 * platform's own database what those taps have stored. The tests share one world: phoneOf opens a
 * page for a named user, and world.control makes chosen server calls fail, stall or lose their
 * answers. Small helpers walk the wizard in its order, from project to plots to customer, and
 * leave the final booking to the test. Free plots are asked for anew in each booking test, since a
 * booking takes plots away. Most of the later tests repeat an action after a lost answer and count
 * the stored rows.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { userOf } from '../local-platform/data/users';
import { back, button, choose, down, openMenu, restAWhile, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

/**
 * A function, not a constant, so that each look goes to the db that the platform holds at that
 * moment.
 */
const db = () => world.platform.core.db;
const { phoneOf } = world;
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * Takes the last match because a map opened over the whole screen may stand in the document
 * together with the one beneath it.
 */
const map = (page: Page) => page.getByRole('img', { name: 'Plot map' }).last();
/**
 * The match is exact, as plot "1" would otherwise also find "11" and "21".
 */
const numberOf = (page: Page, PlotNo: string) => map(page).getByText(PlotNo, { exact: true });
/**
 * Looks inside the alert dialog only, since the page beneath can have a button of the same name,
 * such as "Delete".
 */
const answer = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name }).click();
/**
 * Must be called before the click that causes the alert, because a response that has already
 * passed is not seen. Hence it stands first in each Promise.all.
 */
const alerted = (page: Page) =>
  page.waitForResponse((response) => Boolean(response.request().postData()?.includes('SendAlert')));
/**
 * Mobile is the stored form of ten digits, without a country code. If no contact has it, "nobody"
 * takes the place of the Id, so the search still has a ContactId to compare.
 */
const leadsOf = (Mobile: string) =>
  db().where('Lead', { ContactId: db().find('Contact', { Mobile })?.Id ?? 'nobody', ProductType: 'Plots' });

/** Available plots of the project that stands first, the last with its unreadable outline aside. */
const freePlots = () =>
  db()
    .where('Plot', { RealEstateProjId: db().all('RealEstateProj')[0]!.Id, Status: 'Available' })
    .filter(({ SVGPath }) => !SVGPath)
    .map(({ PlotNo }) => PlotNo!);

/**
 * Gives the middle in viewport pixels, as the touch calls need it, and the width as a measure of
 * the zoom. A thing that is not visible has no box, and the call then throws.
 */
async function middleOf(thing: Locator) {
  const { x, y, width, height } = (await thing.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2, width };
}

/**
 * Selects a plot by a touch at its number. The touch goes to a bare point on the screen, so the
 * button for removing the plot is awaited as proof that the right one was hit.
 */
async function pick(page: Page, PlotNo: string) {
  // Waits until the step has slid in.
  await map(page).hover();
  // Measured only after the hover above: a raw touch neither waits for a moving element nor
  // follows it.
  const { x, y } = await middleOf(numberOf(page, PlotNo));
  await page.touchscreen.tap(x, y);
  await button(page, `Remove Plot ${PlotNo}`).waitFor();
}

/**
 * Spreads two fingers around a point through the DevTools protocol, which only Chromium offers;
 * the touchscreen of Playwright knows single taps only. The gap grows from 20 to 88 pixels in 17
 * moves.
 */
async function pinch(page: Page, { x, y }: { x: number; y: number }) {
  const phone = await page.context().newCDPSession(page);
  // The fingers stand above and below the point: with y = 200 and apart = 10 they are at 190 and
  // 210. Their middle thus stays put, and the fixed ids 0 and 1 let each move continue the same
  // finger.
  const fingers = (apart: number) => [-1, 1].map((side, id) => ({ id, x, y: y + side * apart }));
  await phone.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(10) });
  for (let apart = 12; apart <= 44; apart += 2)
    await phone.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(apart) });
  // The protocol wants an empty list at the end of a touch, which lifts both fingers.
  await phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function chooseProject(page: Page) {
  await page.getByRole('radio', { name: /^Lakeview/ }).click();
  await button(page, /^Next$/).click();
}

async function openProject(page: Page) {
  await button(page, /Book a Plot/).click();
  await chooseProject(page);
}

/**
 * Goes on from the map to the last step and fills it, but does not book. At least one plot must be
 * selected before. The name is the same for every caller, so tests tell their customers apart by
 * mobile.
 */
async function enterCustomer(page: Page, mobile: string) {
  await button(page, 'Next →').click();
  await field(page, 'Mobile').fill(mobile);
  await field(page, 'Full Name').fill('Uma Shankar');
  await field(page, 'Pincode').fill('600017');
}

test('a partner zooms, books two plots for a new customer, and finds them and the commission', async () => {
  const page = await phoneOf('partner');
  const [first = '', second = ''] = freePlots();
  // This filter is kept, and must not hide the new lead.
  await text(page, 'My Leads').click();
  // Chosen before anything is booked, so that the filter is already in force when the list is
  // shown again after the booking.
  await choose(page, 'Status', 'Approved');
  await button(page, 'Add').click();
  await page.getByRole('menuitem', { name: 'Real Estate' }).click();
  await button(page, 'Plots').click();
  await chooseProject(page);
  await pick(page, first);

  // The pinch is centred on the second plot, so this very point should stay where it is while the
  // map grows around it.
  const before = await middleOf(numberOf(page, second));
  await pinch(page, before);
  const after = await middleOf(numberOf(page, second));
  // A number 20 pixels wide has to become wider than 26. The fingers spread much further than
  // that, which leaves room for a limit on the zoom.
  assert.ok(after.width > before.width * 1.3, 'the map grew');
  assert.ok(Math.hypot(after.x - before.x, after.y - before.y) < 10, 'the plot stayed under the fingers');
  // Picked while the map is enlarged, to show that a touch still finds its plot at another scale.
  await pick(page, second);
  await button(page, 'Reset').click();
  // Polls in the page until the number is within a pixel of its first width, as the map may take a
  // while to shrink. The count awaited next shows that the reset has kept both plots.
  await page.waitForFunction(
    ([number, width]) => Math.abs(number.getBoundingClientRect().width - width) < 1,
    [await numberOf(page, second).elementHandle(), before.width] as const,
  );
  await text(page, '2 plots selected').waitFor();

  // Typed with the country code, but looked up below as 9876543210: the app has to cut the number
  // down to ten digits.
  await enterCustomer(page, '+919876543210');
  // The second click of the pair must not book again, which the count of one lead below confirms.
  await button(page, 'Book Plots').dblclick();
  await text(page, 'Plots booked successfully!').waitFor();
  assert.equal(leadsOf('9876543210').length, 1);

  await button(page, /^Uma Shankar, Plots/).click();
  await button(page, /^Real Estate$/).click();
  await text(page, 'Total Land Cost (2 plots)').waitFor();
  // Opens the map over the whole screen. From here on the map helper means that upper map, until
  // its dialog is closed.
  await map(page).dblclick();
  await text(page, /Double tap to exit/).waitFor();
  await numberOf(page, second).waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Close', exact: true }).click();
  await text(page, /Double tap to exit/).waitFor({ state: 'detached' });
  // The new page is awaited together with the click, since it could open before a later wait had
  // begun.
  const [place] = await Promise.all([
    page.context().waitForEvent('page'),
    button(page, 'View Location').click(),
  ]);
  await place.getByRole('heading', { name: 'Lakeview Meadows' }).waitFor();
  await place.close();

  // The filled wizard is not behind the list.
  for (const shown of ['Plot Details', 'Lead Details', 'My Leads']) {
    // Each title must show before Back is pressed, so the order of the three screens is checked as
    // well as their number.
    await text(page, shown).first().waitFor();
    await button(page, /^Back$/)
      .last()
      .click();
  }
  await button(page, /^Commission,/).click();
  await page.getByRole('radio', { name: /^Pending/ }).click();
  await text(page, `Plot ${first}`).waitFor();
  await page.close();
});

test('a partner books from a hot project for a known customer', async () => {
  const page = await phoneOf('partner');
  const known = db().find('Contact', { OwnerId: userOf(db(), 'partner').Id })!;
  // This customer may have plot leads already, so the test compares with the count from before
  // instead of expecting one.
  const had = leadsOf(known.Mobile!).length;
  await button(page, /^Lakeview Meadows, \d+ Available/).click();
  await pick(page, freePlots()[0]!);

  // Another project empties the selection.
  for (const project of [/^Green Acres/, /^Lakeview/]) {
    // Goes to another project and back again. The hint must show both times, so the old selection
    // does not return with the first project either.
    await button(page, /^Back$/).click();
    await page.getByRole('radio', { name: project }).click();
    await button(page, /^Next$/).click();
    await text(page, 'Tap green plots on the map to select them').waitFor();
  }
  await pick(page, freePlots()[0]!);
  // Its price changes while the phone lies aside.
  const { Id } = db().find('Plot', { PlotNo: freePlots()[0]! })!;
  // With all three fees at zero the price is the land cost alone, 987654, which makes the expected
  // amount plain.
  await world.control('record', {
    type: 'Plot',
    values: { Id, LandCost: 9_87_654, RegFee: 0, DocumentFee: 0, CornerFee: 0 },
  });
  await restAWhile(page);
  // The amount is grouped in the Indian way after a narrow no-break space. nth counts from zero,
  // so this waits for its second appearance on the screen.
  await text(page, '₹\u202F9,87,654').nth(1).waitFor();
  await button(page, 'Next →').click();
  // Seven digits are enough to have the known customer offered, and the rest comes from the
  // option.
  await field(page, 'Mobile').fill(known.Mobile!.slice(0, 7));
  await page.getByRole('option', { name: known.Mobile! }).click();
  await button(page, 'Book Plots').click();
  await text(page, 'Plots booked successfully!').waitFor();
  assert.equal(leadsOf(known.Mobile!).length, had + 1);
  await page.close();
});

test('of two partners who book one plot one is refused, and books another on the same lead', async () => {
  const [quick, slow] = [await phoneOf('bl'), await phoneOf('partner')];
  const [wanted = '', other = ''] = freePlots();
  for (const [page, mobile] of [
    [quick, '9811100001'],
    [slow, '9811100002'],
  ] as const) {
    // Both partners must reach the last step with the same plot before either books. If the first
    // booked earlier, the plot would no longer be free for the second to pick.
    await openProject(page);
    await pick(page, wanted);
    await enterCustomer(page, mobile);
  }
  // Counted while the wanted plot is still free, to notice the one stamp that is added later.
  const stamps = await slow.getByText('BOOKED', { exact: true }).count();
  await button(quick, 'Book Plots').click();
  await text(quick, 'Plots booked successfully!').waitFor();
  await button(slow, 'Book Plots').click();
  await text(slow, `Somebody else has just booked: ${wanted}. Please choose again.`).waitFor();
  await text(slow, 'Go back and select plots from the map first.').waitFor();

  await button(slow, /^Back$/).click();
  // nth counts from zero: with three stamps before, nth(3) exists only once there is a fourth. So
  // this waits until the refused partner's map shows the new booking.
  await map(slow).getByText('BOOKED').nth(stamps).waitFor();
  // The lost plot must also have left the selection, or the next try would ask for it again.
  assert.equal(await button(slow, `Remove Plot ${wanted}`).count(), 0);
  await pick(slow, other);
  await button(slow, 'Next →').click();
  // The name is changed between the two tries, to see that the contact takes the later one.
  await slow.getByRole('textbox', { name: /Name/ }).last().fill('Meena Raman');
  await button(slow, 'Book Plots').click();
  await text(slow, 'Plots booked successfully!').waitFor();
  // One row for each lead: a single row shows that the refused try and the next share a lead, and
  // the 1 that only the second plot hangs on it.
  assert.deepEqual(
    leadsOf('9811100002').map(({ Id, ContactId }) => [
      db().where('LeadPlot', { LeadId: Id }).length,
      db().get('Contact', ContactId)?.FullName,
    ]),
    [[1, 'Meena Raman']],
  );
  await Promise.all([quick.close(), slow.close()]);
});

test('a lead and a booking whose answers were lost end well on the next try', async () => {
  const page = await phoneOf('partner');
  await openProject(page);
  await pick(page, freePlots()[0]!);
  await enterCustomer(page, '9811100006');
  // Each call is carried out and then loses one answer, so the lead and the booking both exist
  // while the app knows of neither.
  for (const call of ['InsertMyLead', 'BookPlotsWithLead'])
    await world.control('drop', { call, after: true, times: 1 });
  // The list of leads fails once too, so the first try ends in doubt instead of finding its own
  // lead there.
  await world.control('fail', { call: 'MyLeads', times: 1, ...down });
  await button(page, 'Book Plots').click();
  await text(page, /may or may not/).waitFor();
  await button(page, 'Book Plots').click();
  await text(page, 'Plots booked successfully!').waitFor();
  // A second lead would give two numbers, and a plot booked twice a 2.
  assert.deepEqual(
    leadsOf('9811100006').map(({ Id }) => db().where('LeadPlot', { LeadId: Id }).length),
    [1],
  );
  await page.close();
});

test('a booking during which the phone ended the app goes on with the lead that it has made', async () => {
  const page = await phoneOf('partner');
  await openProject(page);
  await pick(page, freePlots()[0]!);
  await enterCustomer(page, '9811100009');
  // Gives the number of plots for each lead: [] before there is a lead, [0] while it has no plot,
  // [1] once it is booked.
  const booked = () => leadsOf('9811100009').map(({ Id }) => db().where('LeadPlot', { LeadId: Id }).length);
  await world.control('delay', { call: 'BookPlotsWithLead', after: true, times: 1, ms: 20_000 });
  await button(page, 'Book Plots').click();
  // Goes on for both undefined and 0, so the reload comes only after the plot is stored, yet well
  // within the 20 seconds for which the answer is held back.
  while (!booked()[0]) await page.waitForTimeout(50);
  await page.reload();
  // No step is walked again after the reload: the button must be there at once, with the plot and
  // the customer restored.
  await button(page, 'Book Plots').click();
  await text(page, 'Plots booked successfully!').waitFor();
  assert.deepEqual(booked(), [1]);
  await page.close();
});

test('a document whose answer was lost is sent again and stands once with its plot', async () => {
  const { LeadId, Id, PlotId } = db()
    .all('LeadPlot')
    .find((plot) => db().get('Lead', plot.LeadId)?.ReferrerId === userOf(db(), 'partner').Id)!;
  // Dates the lead to now, and the next line gives its contact a name of its own, by which the
  // list entry is found.
  const { ContactId } = db().update('Lead', LeadId!, { CreatedAt: new Date().toISOString() });
  db().update('Contact', ContactId!, { FullName: 'Kala Devi' });
  const page = await phoneOf('partner');
  await text(page, 'My Leads').click();
  await button(page, /^Kala Devi, Plots/).click();
  // The wait for the file chooser starts before the click and is awaited after it, otherwise the
  // chooser could open unnoticed.
  const attach = async (outcome: string | RegExp) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, `Upload, Plot ${db().get('Plot', PlotId)!.PlotNo}`).click();
    await (await chooser).setFiles({ name: 'Receipt.pdf', mimeType: 'application/pdf', buffer: pdf });
    await text(page, outcome).waitFor();
  };
  // attach reads this only when it runs, so it may stand below that function but must stay above
  // the first call.
  const pdf = Buffer.from('%PDF-1.4');
  // The app sends it five times by itself.
  await world.control('drop', { call: 'UploadPlotDoc', after: true, times: 5 });
  // The first upload uses up all five lost answers and ends in the message. The second gets its
  // answer, though the server has met the same file before.
  await attach(/^No connection/);
  await attach('Uploaded successfully');
  // Compares the end of the name only, because the stored name has something in front of
  // "_Receipt.pdf".
  const receipts = () =>
    db()
      .get('LeadPlot', Id)!
      .Docs!.filter(({ FileName }) => FileName?.endsWith('_Receipt.pdf')).length;
  assert.equal(receipts(), 1);
  await button(page, 'Delete Receipt.pdf').click();
  await answer(page, 'Delete');
  await button(page, 'Delete Receipt.pdf').waitFor({ state: 'detached' });
  assert.equal(receipts(), 0);
  await page.close();
});

/** Opens the form of a visit to the first project. */
async function planVisit(page: Page) {
  await button(page, /^Book Site Visit/).click();
  await button(page, /^Project Name/).click();
  await page.getByRole('option').first().click();
  // The list of projects must be gone before the caller fills the fields that it covers.
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });
}

/** The same from home. */
async function startVisit(page: Page) {
  await button(page, /^Site Visit,/).click();
  await planVisit(page);
}

/** Books the visit. The server stores it, but neither answers nor lists it. */
async function loseVisit(page: Page) {
  // Both faults last for one call, so the next press of the same button is answered normally.
  await world.control('drop', { call: 'InsertSiteVisit', after: true, times: 1 });
  await world.control('fail', { call: 'SiteVisits', times: 1, ...down });
  await button(page, 'Schedule Site Visit').click();
  await text(page, /may or may not/).waitFor();
}

test('the back key and the arrow ask before a visit is dropped, and an unanswered one shows in the list', async () => {
  const page = await phoneOf('bl');
  await startVisit(page);
  await field(page, 'Customer Name').fill('Mala Roy');
  // Escape plays the back key here, and the Home button below is the arrow. Cancel must keep what
  // was typed: the name is not filled again, yet the visit is later listed under it.
  await page.keyboard.press('Escape');
  await answer(page, 'Cancel');
  await button(page, /^Home$/).click();
  await answer(page, 'Cancel');

  await field(page, 'Customer Mobile').fill('9811100007');
  await loseVisit(page);
  await button(page, /^Back$/).click();
  await button(page, /^View All, See/).click();
  await button(page, /^Edit Mala Roy/).waitFor();
  await page.keyboard.press('Escape');
  await text(page, 'Manage site visits').waitFor();
  await page.close();
});

test('a visit whose answer was lost is not booked twice', async () => {
  const page = await phoneOf('bl');
  await startVisit(page);
  await field(page, 'Customer Name').fill('Devi Rao');
  await field(page, 'Customer Mobile').fill('9811100008');
  await loseVisit(page);
  // A colleague is quicker than the next look.
  const { Id } = db().find('SiteVisit', { CustomerName: 'Devi Rao' })!;
  // The stored name now differs from the one in the form, so the second try must know its visit by
  // something other than equal fields.
  await world.control('record', { type: 'SiteVisit', values: { Id, CustomerName: 'Devika Rao' } });
  await Promise.all([alerted(page), button(page, 'Schedule Site Visit').click()]);
  // Counted by mobile, as the name has just been changed.
  assert.equal(db().where('SiteVisit', { CustomerMobile: '9811100008' }).length, 1);

  // Nor is it given to the next visitor, who may have the same phone.
  await planVisit(page);
  await field(page, 'Customer Name').fill('Ravi Menon');
  await field(page, 'Customer Mobile').fill('9811100009');
  await loseVisit(page);
  // Only the name changes after the lost answer, while the mobile stays. The app cannot tell a
  // correction from another visitor and asks, and the answer chosen here has to leave two visits.
  await field(page, 'Customer Name').fill('Tara Menon');
  await button(page, 'Schedule Site Visit').click();
  await Promise.all([alerted(page), answer(page, 'Save this too')]);
  for (const CustomerName of ['Ravi Menon', 'Tara Menon'])
    assert.ok(db().find('SiteVisit', { CustomerName }));
  await page.close();
});

test('no success waits until the upline has heard of a visit', async () => {
  const page = await phoneOf('partner');
  await button(page, /^Add Customer,/).click();
  await button(page, /^Create New/).click();
  await field(page, 'Full Name').fill('Nila Bala');
  await field(page, 'Mobile No').fill('9811100020');
  await world.control('delay', { call: 'CreateContact', ms: 8000 });
  await button(page, 'Save').click();
  // Starts to wait for the message but does not hold up the test, which leaves the form while the
  // contact is still being saved. The message may be brief, so the wait must begin before it can
  // appear.
  const saved = text(page, 'Contact saved successfully').waitFor();
  await back(page);
  await back(page);

  // One delay for each of the two visits. 40 seconds is longer than Playwright's usual wait of 30,
  // so a success that hung on the alert would come too late.
  await world.control('delay', { call: 'SendAlert', ms: 40_000, times: 2 });
  await button(page, /^Site Visit,/).click();
  for (const name of ['Mala Sen', 'Devi Sen']) {
    await planVisit(page);
    await field(page, 'Customer Name').fill(name);
    await field(page, 'Customer Mobile').fill('9811100021');
    await button(page, 'Schedule Site Visit').click();
    await text(page, 'Success').waitFor();
    // Shows that the message about the contact arrives although its form was left long before. In
    // the second round the promise is already settled and costs no time.
    await saved;
  }
  await page.close();
});

test('a partner adds a customer', async () => {
  const page = await phoneOf('partner');
  await button(page, /^Add Customer,/).click();
  await button(page, /^Create New/).click();
  await field(page, 'Full Name').fill('Aadhi Bala');
  // Nine digits, one too few, so that saving is refused first.
  await field(page, 'Mobile No').fill('981110000');
  await field(page, 'Pincode').fill('6');
  // A pincode that was begun and emptied again must not stand in the way of saving, since the
  // field stays empty to the end.
  await field(page, 'Pincode').fill('');
  await button(page, 'Save').click();
  await text(page, /10.digit mobile number/i).waitFor();
  // The country code, the space and the hyphen must all go: the list below shows 9811100003.
  await field(page, 'Mobile No').fill('+91 98111-00003');
  await button(page, 'Save').click();
  await text(page, 'Contact saved successfully').waitFor();
  await button(page, /^View Existing/).click();
  await text(page, '9811100003').waitFor();
  await page.close();
});

test('a partner schedules, edits, photographs and deletes a visit, and the upline hears of it', async () => {
  const page = await phoneOf('partner');
  await button(page, /^Site Visit,/).click();
  await button(page, /^Book Site Visit/).click();
  await button(page, 'Schedule Site Visit').click();
  await text(page, 'Please select a project.').waitFor();
  await button(page, /^Project Name/).click();
  // Narrows the list to a single project. The click below would fail on several options, so it
  // also checks the search.
  await page.getByPlaceholder('Search project...').fill('grove');
  await page.getByRole('option').click();
  // The spaces around the name must be dropped, because the list and the alerts are searched for
  // texts that begin with "Indra".
  await field(page, 'Customer Name').fill(' Indra Sen ');
  await field(page, 'Customer Mobile').fill('+919811100004');
  await Promise.all([alerted(page), button(page, 'Schedule Site Visit').click()]);

  await button(page, /^View All, See/).click();
  await button(page, /^Edit Indra Sen, Palm Grove/).click();
  await button(page, /^Visit Time/).click();
  await page.locator('input[type=time]').fill('14:30');
  await button(page, 'Done').click();
  const [camera] = await Promise.all([page.waitForEvent('filechooser'), button(page, 'Take Selfie').click()]);
  await camera.setFiles('src/theme/assets/images/plots/hero.png');
  await button(page, 'Tap to view full screen').click();
  await page.getByRole('img', { name: 'Selfie' }).waitFor();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Back$/ })
    .click();
  await Promise.all([alerted(page), button(page, 'Save Changes').click()]);
  await text(page, '9811100004').waitFor();

  // Reads the inbox of another user, the one who is to hear of the partner's visits, and keeps
  // only the alerts about this customer.
  const alerts = db()
    .where('InboxAlert', { UserId: userOf(db(), 'bc').Id })
    .filter(({ Message }) => Message?.startsWith('Indra'));
  assert.deepEqual(
    alerts.map(({ Title }) => Title),
    ['New Site Visit Scheduled', 'Site Visit Updated'],
  );
  // The time entered as 14:30 appears as 02:30 PM, so the second alert carries the edited visit
  // and not the first one.
  assert.match(alerts[1]!.Message!, /^Indra Sen \| Palm Grove Villas \| .* at 02:30 PM \| Booked by: Asha/);

  await button(page, 'Delete Indra Sen').click();
  await answer(page, 'Delete');
  await button(page, /^Edit Indra Sen/).waitFor({ state: 'detached' });
  assert.equal(db().find('SiteVisit', { CustomerName: 'Indra Sen' }), undefined);
  await page.close();
});

test('a waiting partner is stopped until the referrer approves, and books after the next start', async () => {
  const waiting = await phoneOf('referred');
  const [wanted = ''] = freePlots();
  await openProject(waiting);
  await pick(waiting, wanted);
  await enterCustomer(waiting, '9811100005');
  await text(waiting, 'Your referral has not approved your account yet.').waitFor();
  assert.ok(await button(waiting, 'Book Plots').isDisabled());

  const referrer = await phoneOf('partner');
  await openMenu(referrer, 'Advisor Toolkit');
  await button(referrer, /^Referral Approvals/).click();
  const card = referrer.getByRole('group', { name: 'Gokul Anand' });
  await card.waitFor();
  // An answer without any error in which the referral is still pending. The app has to look at the
  // status to see that nothing was approved.
  const undecided = {
    __typename: 'User',
    Id: userOf(db(), 'referred').Id,
    UserName: 'gokul',
    ReferralStatus: 'Pending',
  };
  // Answers one request within the browser, so the server does not hear of the first approval. The
  // next one reaches it.
  await referrer.route(
    '**/graphql*',
    (route) => route.fulfill({ json: { data: { ApproveReferral: undecided } } }),
    { times: 1 },
  );
  await card.getByRole('button', { name: 'Approve' }).click();
  await answer(referrer, 'Approve');
  await text(referrer, 'Action failed').waitFor();
  // The answer is lost, and the card would go without a word.
  await world.control('drop', { call: 'ApproveReferral', times: 1, after: true });
  await card.getByRole('button', { name: 'Approve' }).click();
  await answer(referrer, 'Approve');
  // This time the approval is stored but its answer is lost, and the partner must still be told of
  // the success.
  await text(referrer, 'Approved successfully').waitFor();
  await card.waitFor({ state: 'detached' });

  // Whoever comes to the last step again learns of it there.
  await back(waiting);
  await enterCustomer(waiting, '9811100005');
  // A trial click waits until the button can be pressed but does not press it. The booking is thus
  // left for after the restart.
  await button(waiting, 'Book Plots').click({ trial: true });

  // The last step is open again, with the plots and the customer.
  await waiting.goto(world.platform.url);
  // Nothing was filled in since the page was loaded anew, so the name can only come from what the
  // app has kept.
  assert.equal(await field(waiting, 'Full Name').inputValue(), 'Uma Shankar');
  await button(waiting, 'Book Plots').click();
  await text(waiting, 'Plots booked successfully!').waitFor();
  // One lead with just the plot that was picked before the approval, which shows that the
  // selection has outlived the restart.
  assert.deepEqual(
    leadsOf('9811100005').map(({ Id }) =>
      db()
        .where('LeadPlot', { LeadId: Id })
        .map(({ PlotId }) => db().get('Plot', PlotId)?.PlotNo),
    ),
    [[wanted]],
  );
  await Promise.all([waiting.close(), referrer.close()]);
});
