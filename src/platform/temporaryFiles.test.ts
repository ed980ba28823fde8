import { deleteViewedDocuments } from './temporaryFiles';

const mockNames = new Set([
  `${'0a'.repeat(20)}.pdf`,
  `${'0b'.repeat(20)}.pdf.tmp`,
  'image_cache',
  'shared-receipt.pdf',
  'ImageManipulator',
]);
jest.mock('expo-file-system', () => ({
  Paths: {
    cache: {
      list: () => [...mockNames].map((name) => ({ name, delete: () => mockNames.delete(name) })),
    },
  },
}));

test('what waits to be uploaded outlasts what was only looked at', async () => {
  await deleteViewedDocuments();
  expect([...mockNames]).toEqual(['shared-receipt.pdf', 'ImageManipulator']);
});
