/** Screen reader labels for the icons of the camera and preview screens. */
export const capture = {
  addDocument: 'Add a document',
  corners: {
    'bottom-left': 'Bottom left corner',
    'bottom-right': 'Bottom right corner',
    'top-left': 'Top left corner',
    'top-right': 'Top right corner',
  },
  enhance: 'Enhance',
  flash: {
    auto: 'Flash: automatic',
    off: 'Flash: off',
    on: 'Flash: on',
  },
  rotate: 'Turn to the left',
  showDocuments_one: 'Show the document',
  showDocuments_other: 'Show {{count}} documents',
  takePhoto: 'Take a photo',
};
