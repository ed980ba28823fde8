/*
 * Builds the custom fields of three accounts as nested records, first by account id and then by
 * field id. Small helpers fill in the defaults of a value, a field or the teams field, and
 * fieldsById files the finished fields under their own ids. Each call of createCustomFields makes
 * new records, so one set can be changed without touching another, apart from the visibility array
 * that the fields share.
 */
import { Role } from '#/contracts/accounts/roles';
import { CustomFieldPermission, CustomFieldType } from '#/contracts/expenseFields/CustomFieldsV2';
import type { CustomFieldRecord, CustomFieldValueRecord } from '#/contracts/records/customFields';
import type { Writable } from './Writable';

/** The id of the field whose values are the account's teams. */
export const TEAMS_FIELD_ID = 'teams';

type Fields = Record<string, Writable<CustomFieldRecord>>;

/**
 * One array stands behind the visibility of the fields, so give a field a new array rather than
 * adding to this one.
 */
const everybody = [Role.Employee, Role.Accounting, Role.Admin];

/**
 * A parent is another value of the same field, named by its id: 'bristol-shop' points to
 * 'bristol', that to 'south-west', and there parentId is null because the chain ends.
 */
const value = (id: string, label: string, parentId?: string): CustomFieldValueRecord => ({
  id,
  label,
  parentId: parentId ?? null,
  externalId: null,
  owner: null,
});

/**
 * The details come last, so what is given wins over the defaults, even an explicit undefined.
 * Without a labelSingular the label serves for both, as with 'Guests'.
 */
const field = (
  details: Pick<CustomFieldRecord, 'id' | 'label' | 'type'> & Partial<CustomFieldRecord>,
): Writable<CustomFieldRecord> => ({
  labelSingular: details.label,
  isSystem: false,
  editPermissions: CustomFieldPermission.Accounting,
  isRequired: false,
  visibility: everybody,
  isSubmitRequired: false,
  isVisibleOnSpecificCategories: false,
  expenseCategories: [],
  externalId: null,
  externalSource: null,
  values: [],
  ...details,
});

/**
 * Accounts differ in the two labels alone; the shared id lets the field be found in whichever
 * account.
 */
const teams = (label: string, labelSingular: string) =>
  field({
    id: TEAMS_FIELD_ID,
    label,
    labelSingular,
    type: CustomFieldType.Fixed,
    isSystem: true,
    isSubmitRequired: true,
  });

/**
 * Of two fields with the same id only the later one would remain.
 */
const fieldsById = (...fields: Writable<CustomFieldRecord>[]): Fields =>
  Object.fromEntries(fields.map((it) => [it.id, it]));

/** By account and field. */
export const createCustomFields = (): Record<string, Fields> => ({
  'halden-uk': fieldsById(
    teams('Teams', 'Team'),
    field({
      id: 'cost-centre',
      label: 'Cost centre',
      type: CustomFieldType.Fixed,
      isRequired: true,
      externalSource: 'ledger',
      externalId: 'cc',
      values: [
        value('south-west', 'South West'),
        value('bristol', 'Bristol', 'south-west'),
        value('bristol-shop', 'Bristol shop', 'bristol'),
        value('bristol-workshop', 'Bristol workshop', 'bristol'),
        value('exeter', 'Exeter', 'south-west'),
        value('scotland', 'Scotland'),
        value('edinburgh', 'Edinburgh', 'scotland'),
        value('edinburgh-shop', 'Edinburgh shop', 'edinburgh'),
        value('online', 'Online shop'),
      ],
    }),
    field({
      id: 'project',
      label: 'Projects',
      labelSingular: 'Project',
      type: CustomFieldType.Dynamic,
      values: [
        value('spring-fair', 'Spring fair'),
        value('rental-fleet', 'Rental fleet'),
        value('new-catalogue', 'New catalogue'),
      ],
    }),
    field({
      id: 'guests',
      label: 'Guests',
      type: CustomFieldType.TextInput,
      description: 'Who was there, and from which company',
      isRequired: true,
      isVisibleOnSpecificCategories: true,
      expenseCategories: [{ id: 'client-meals' }],
    }),
    field({
      id: 'ledger-code',
      label: 'Ledger code',
      type: CustomFieldType.TextInput,
      editPermissions: CustomFieldPermission.None,
    }),
  ),
  'halden-de': fieldsById(
    teams('Abteilungen', 'Abteilung'),
    field({
      id: 'kostenstelle',
      label: 'Kostenstelle',
      type: CustomFieldType.Fixed,
      values: [
        value('hamburg', 'Hamburg'),
        value('hamburg-lager', 'Lager Hamburg', 'hamburg'),
        value('hamburg-laden', 'Laden Hamburg', 'hamburg'),
        value('messen', 'Messen'),
      ],
    }),
  ),
  'halden-us': fieldsById(teams('Departments', 'Department')),
});
