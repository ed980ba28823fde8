import { createIbanValidator } from '#/common/validators/iban';
import { createUkAccountNumberValidator } from '#/common/validators/ukAccount';
import { createUsAccountValidator } from '#/common/validators/usAccount';

describe('IBAN', () => {
  const iban = createIbanValidator();

  // The examples of the IBAN registry.
  it.each([
    'BG80BNBG96611020345678',
    'BR1800360305000010009795493C1',
    'CH9300762011623852957',
    'CZ6508000000192000145399',
    'DE89370400440532013000',
    'DK5000400440116243',
    'ES9121000418450200051332',
    'FI2112345600000785',
    'FR1420041010050500013M02606',
    'GB29NWBK60161331926819',
    'IT60X0542811101000000123456',
    'MT84MALT011000012345MTLCAST001S',
    'NL91ABNA0417164300',
    'NO9386011117947',
    'PL61109010140000071219812874',
    'PT50000201231234567890154',
    'RO49AAAA1B31007593840000',
    'TR330006100519786457841326',
    'XK051212012345678906',
  ])('accepts %s', (text) => {
    expect(iban.validate(text)).toMatchObject({ originalIsValid: true, transformed: text });
  });

  it('accepts the printed form only after conversion', () => {
    expect(iban.validate(' gb29 NWBK 6016 1331 9268 19')).toMatchObject({
      originalIsValid: false,
      transformed: 'GB29NWBK60161331926819',
      transformedIsValid: true,
    });
  });

  it.each([
    ['a wrong digit', 'GB29NWBK60161331926818'],
    ['two digits exchanged', 'DE89370400440532010300'],
    ['a missing digit', 'DE8937040044053201300'],
    ['an unknown country', 'ZZ89370400440532013000'],
    ['nothing', ''],
  ])('refuses %s', (_, text) => {
    expect(iban.validate(text).transformedIsValid).toBe(false);
  });
});

it.each([
  ['12345678', '123456', true, true],
  ['1234 5678', '12-34-56', false, true],
  ['1234567', '123456', false, false],
  ['12345678', '12345', false, false],
  ['', '123456', false, false],
  ['1234567a', '123456', false, false],
])('UK account %j with sort code %j', (accountNumber, sortCode, originalIsValid, isValid) => {
  const result = createUkAccountNumberValidator().validate({ accountNumber, sortCode });
  expect(result).toMatchObject({ originalIsValid, transformedIsValid: isValid });
  if (isValid) {
    expect(result.transformed).toEqual({ accountNumber: '12345678', sortCode: '123456' });
  }
});

it.each([
  ['021000021', true],
  ['011401533', true],
  ['121000358', true],
  ['0210-0002-1', true],
  ['021000012', false],
  ['123456789', false],
  ['000000000', false],
  ['500000005', false],
  ['21000021', false],
])('US routing number %j is valid: %s', (text, isValid) => {
  const { transformedIsValid } = createUsAccountValidator().validateRoutingNumberOnly(text);
  expect(transformedIsValid).toBe(isValid);
});

it.each([
  ['0001 2345-67', true],
  ['123', false],
  ['123456789012345678', false],
  ['12345x', false],
])('US account number %j is valid: %s', (text, isValid) => {
  const { transformedIsValid } = createUsAccountValidator().validateAchAccountOnly(text);
  expect(transformedIsValid).toBe(isValid);
});
