/** @jest-environment node */
import { startApp } from '../../../sandbox/startApp';
import { EarlierGotThrough } from '#/services/http/sendOnce';
import { ISharedFileType } from '#/stores/navigation/sharedFiles';

const NOTES = '/platform/purchase-orders/uk-tents/receipt-notes';
const file = { filePath: 'delivery-note.pdf', type: ISharedFileType.PDF };
const delivery = (quantity: number, documentNumber = 'DN-7') => ({
  note: '',
  documentNumber,
  items: [{ id: 'uk-tents-1', quantity }],
});

async function start() {
  const app = await startApp('maya');
  const { purchaseOrdersStore: store } = app.stores;
  const submit = (form: ReturnType<typeof delivery>) =>
    store.submitReceiptNote('uk-tents', file, form);
  const notes = () =>
    app.sandbox.records.purchaseOrders['uk-tents']?.receiptNotes.map((it) => it.receiptNumber);
  return { app, store, submit, notes };
}

test('a note that fails leaves its document with the platform', async () => {
  const { app, submit, notes } = await start();
  app.sandbox.faults.add({ path: `${NOTES}/files`, status: 500, times: 1 });
  app.sandbox.faults.add({ path: NOTES, status: 500, times: 1 });
  await expect(submit(delivery(12))).rejects.toThrow('status 500');
  await expect(submit(delivery(12))).rejects.toThrow('500');
  await submit(delivery(12));
  expect(notes()).toEqual(['DN-7']);
  expect(Object.keys(app.sandbox.records.files)).toHaveLength(1);
});

test('a corrected note is not booked beside the one that got through', async () => {
  const { app, submit, notes } = await start();
  const items = '/platform/purchase-orders/uk-tents/items';
  app.sandbox.faults.add({ path: NOTES, status: 502, isCarriedOut: true, times: 1 });
  app.sandbox.faults.chance = ({ path }) =>
    path === items && notes()?.length ? { status: 503 } : undefined;
  await expect(submit(delivery(12))).rejects.toThrow('couldn');
  app.sandbox.faults.clear();
  await expect(submit(delivery(12, 'DN-8'))).rejects.toThrow(EarlierGotThrough);
  expect(notes()).toEqual(['DN-7']);
});

test('a note stays with the account of its order', async () => {
  const { app, store, submit, notes } = await start();
  store.setCurrentPurchaseOrder('uk-tents');
  app.switchAccount('halden-de');
  await submit(delivery(1));
  expect(notes()).toEqual(['DN-7']);
});
