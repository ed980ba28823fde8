import type {
  CustomFieldPermission,
  CustomFieldType,
} from '#/contracts/expenseFields/CustomFieldsV2';
import type { Role } from '#/contracts/accounts/roles';

/** A member of a team, as the value of the custom field "teams" lists them. */
export interface CustomPropertyMember {
  id: string;
  /** The user's id. */
  propertyValue: string;
  /** The team's id. */
  valueId: string;
}

export interface CustomFieldValueRecord {
  id: string;
  label: string;
  parentId?: string | null;
  externalId?: string | null;
  owner?: string | null;
  fullLabel?: string;
  customProperties?: { employees?: CustomPropertyMember[]; managers?: CustomPropertyMember[] };
}

export interface CustomFieldRecord {
  id: string;
  label: string;
  labelSingular?: string;
  type: CustomFieldType;
  isSystem?: boolean;
  editPermissions?: CustomFieldPermission;
  isRequired?: boolean;
  visibility?: Role[];
  isSubmitRequired?: boolean;
  isVisibleOnSpecificCategories?: boolean;
  expenseCategories?: { id: string }[];
  description?: string;
  externalId?: string | null;
  externalSource?: string | null;
  /** Empty when the values were not asked for. */
  values: CustomFieldValueRecord[];
}
