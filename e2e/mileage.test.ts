import type { Page } from '@playwright/test';

import { expect, test, type App } from './support/app';
import { expectUsableControls } from './support/controls';

const DIRECTIONS = '/maps/api/directions/json';
const PLACEHOLDER = 'Enter address or pick on the map';
const OFFICE = '14 Welsh Back, Bristol, United Kingdom';
const CARDIFF = 'Cardiff, United Kingdom';

async function openMileage(app: App) {
  await app.button('Add new expense').click();
  await app.page.getByRole('button', { name: /^Mileage/ }).click();
  await expect(app.page.getByRole('heading', { name: 'Add mileage' })).toBeVisible();
}

/** The first stop's marker has no number. */
const stop = (page: Page, position: number, label = PLACEHOLDER) =>
  page.getByRole('button', { name: position ? `${position} ${label}` : label, exact: true });

async function fill(app: App, position: number, search: string, label: string) {
  await stop(app.page, position).click();
  await app.page.getByRole('searchbox', { name: 'From location' }).fill(search);
  await app.button(label).click();
  await expect(stop(app.page, position, label)).toBeVisible();
}

const create = (app: App) => app.button('Add mileage');

test('a trip with three stops, one found on the map, is paid by its corrected distance', async ({
  app,
  page,
  sandbox,
}) => {
  await app.signIn('maya');
  await openMileage(app);
  await expect(create(app)).toBeDisabled();
  await expectUsableControls(page);
  await fill(app, 0, 'welsh back', OFFICE);
  await fill(app, 1, 'cardiff', CARDIFF);

  await app.button('Add stop').click();
  await stop(page, 2).click();
  await expectUsableControls(page);
  await app.button('Pick on map').click();
  await expect(app.button('OK')).toBeDisabled();
  await page.getByRole('region', { name: 'Pick on map' }).click({ position: { x: 190, y: 300 } });
  await app.button('OK').click();
  await expect(page.getByRole('button', { name: /^2 .*Bristol/ })).toBeVisible();
  await expect(create(app)).toBeDisabled();

  await app.button('Pick a rate').click();
  await app.button('Motorcycle').click();
  await app.button('Motorcycle').click();
  await app.button('Car').click();
  await expect(create(app)).toBeEnabled();

  await app.button('Edit distance').click();
  const distance = page.getByRole('textbox', { name: 'Total distance' });
  await distance.fill('12,5');
  await expect(app.button('Update distance')).toBeDisabled();
  await distance.fill(' 40 ');
  await app.button('Update distance').click();
  await expect(page.getByText('40 mi', { exact: true })).toBeVisible();
  await expect(page.getByText('£18.00', { exact: true })).toBeVisible();
  await create(app).click();

  await expect(page.getByText('£18.00').first()).toBeVisible();
  const created = Object.values(sandbox.records.expenses)
    .filter(({ mileage }) => mileage)
    .at(-1);
  expect(created?.mileage).toMatchObject({
    editedDistance: 40,
    vehicleType: 'Car',
    route: { stops: [{ id: 'A', label: OFFICE }, { id: 'B', label: CARDIFF }, { id: 'C' }] },
  });
});
