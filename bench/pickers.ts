import type { Browser } from '@playwright/test';

import { AccountFeatures } from '#/access/AccountFeatures';
import type { Supplier } from '../sandbox/state/suppliers';
import { compare } from './figures';
import { serve, slowDown } from './pages';
import { App } from '../e2e/support/app';

const ROUNDS = 9;

/** The pickers of an open expense with thousands to choose from, against the same with 20. */
export async function measurePickers(browser: Browser, appFiles: string) {
  const many = await openExpense(browser, appFiles, { categories: 2000, suppliers: 5000 });
  const few = await openExpense(browser, appFiles, { categories: 20, suppliers: 20 });

  const categories = { of2000: [] as number[], of20: [] as number[] };
  const suppliers = { of5000: [] as number[], of20: [] as number[] };
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    const [ofMany, ofFew] = [await openPickers(many), await openPickers(few)];
    if (round === 0) continue;
    categories.of2000.push(ofMany.categories);
    categories.of20.push(ofFew.categories);
    suppliers.of5000.push(ofMany.suppliers);
    suppliers.of20.push(ofFew.suppliers);
  }
  await Promise.all([many.close(), few.close()]);
  return {
    openCategoriesMilliseconds: compare(categories, 1.5),
    openSuppliersMilliseconds: compare(suppliers, 1.5),
  };
}

type OpenExpense = Awaited<ReturnType<typeof openExpense>>;

async function openExpense(
  browser: Browser,
  appFiles: string,
  count: { categories: number; suppliers: number },
) {
  const served = await serve(browser, appFiles);
  const { records } = served.sandbox;
  const account = records.accounts['halden-uk'];
  Object.assign(account?.features ?? {}, { [AccountFeatures.supplierManagement]: true });
  const settings = records.expenseSettings['halden-uk'];
  if (settings) {
    settings.categories = Array.from({ length: count.categories }, (_, index) => ({
      id: `category-${index}`,
      text: `Category ${index}`,
    }));
  }
  records.suppliers = Object.fromEntries(
    Array.from({ length: count.suppliers }, (_, index): [string, Supplier] => {
      const id = `supplier-${index}`;
      const name = `Supplier ${String(index).padStart(4, '0')}`;
      return [id, { id, name, accountId: 'halden-uk', status: 'active' }];
    }),
  );
  const page = await served.context.newPage();
  await new App(page, served.sandbox).signIn();
  await page.getByRole('button', { name: /Clifton Press/ }).click();
  await page.getByRole('button', { name: /^Category/ }).waitFor();
  await slowDown(page);
  return { ...served, page };
}

async function openPickers({ page }: OpenExpense) {
  await page.bringToFront();
  const category = page.getByRole('button', { name: /^Category/ });
  const categories = await page.evaluate(() => bench.open('Category', 'Category 0'));
  await page.goBack();
  await category.waitFor();

  await page.getByRole('button', { name: /^Clifton Press/ }).click();
  await page.getByRole('button', { name: /^Supplier/ }).waitFor();
  const suppliers = await page.evaluate(() => bench.open('Supplier', 'Supplier 0000'));
  await page
    .getByRole('dialog', { name: 'Supplier' })
    .getByRole('button', { name: 'Back' })
    .click();
  await page.getByRole('dialog', { name: 'Supplier' }).waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('dialog', { name: 'Expense details' }).waitFor({ state: 'detached' });
  return { categories, suppliers };
}
