import { randomUUID } from 'node:crypto';

import { Policy } from '#/access/Policy';
import { CustomFieldType } from '#/contracts/expenseFields/CustomFieldsV2';
import type { CustomFieldRecord, CustomFieldValueRecord } from '#/contracts/records/customFields';
import { mainApi } from '#/services/paths';
import { allow } from '../http/access';
import type { Call } from '../http/Call';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import { TEAMS_FIELD_ID } from '../state/customFields';
import type { Team } from '../state/teams';
import type { Apis } from './domains';

export function customFields({ '/platform': platform }: Apis) {
  const { customFields: api } = mainApi;

  platform.on(api.list, (call) => fieldsOf(call).map((field) => fieldRecord(call, field)));
  platform.on(api.get, (call) => fieldRecord(call, findField(call)));

  platform.on(api.createValue, (call) => {
    allow(call, Policy.CustomField_Values_Modify);
    const field = findField(call);
    checkBody(call.body, { label: 'string' });
    const label = call.body.label.trim();
    if (field.type !== CustomFieldType.Dynamic) throw new Refusal(400, 'The values are fixed');
    if (!label || field.values.some((value) => value.label === label)) {
      throw new Refusal(400, 'The value needs a name of its own');
    }
    const value = { id: randomUUID(), label, parentId: null, externalId: null, owner: null };
    field.values = [...field.values, value];
  });
}

function fieldsOf(call: Call<unknown>) {
  const { id } = allow(call, Policy.CustomFields_View);
  return Object.values(call.records.customFields[id] ?? {});
}

function findField(call: Call<unknown>) {
  const field = fieldsOf(call).find(({ id }) => id === call.param('fieldId'));
  if (!field) throw new Refusal(404, 'There is no such field');
  return field;
}

function fieldRecord(call: Call<unknown>, field: CustomFieldRecord): CustomFieldRecord {
  if (call.query.get('includeValues') !== 'true') return { ...field, values: [] };
  if (field.id !== TEAMS_FIELD_ID) return field;
  const teams = Object.values(call.records.teams).filter(
    ({ accountId }) => accountId === call.account.id,
  );
  return { ...field, values: teams.map((team) => teamValue(call, team)) };
}

function teamValue(call: Call<unknown>, team: Team): CustomFieldValueRecord {
  const { id, label, parentId, employeeIds, managerIds } = team;
  const parent = parentId ? call.records.teams[parentId] : undefined;
  const member = (userId: string) => ({
    id: `${id}-${userId}`,
    propertyValue: userId,
    valueId: id,
  });
  return {
    id,
    label,
    parentId: parentId ?? null,
    externalId: null,
    owner: null,
    fullLabel: parent ? `${parent.label} > ${label}` : label,
    customProperties: { employees: employeeIds.map(member), managers: managerIds.map(member) },
  };
}
