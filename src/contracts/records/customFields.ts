import type {
  CustomFieldPermission,
  CustomFieldType,
} from '#/contracts/expenseFields/CustomFieldsV2';
import type { Role } from '#/contracts/accounts/roles';

/** A team member, as listed in a value of the "teams" custom field. */
export interface CustomPropertyMember {
  readonly id: string;
  /** The user's id. */
  readonly propertyValue: string;
  /** The team's id. */
  readonly valueId: string;
}

export interface CustomFieldValueRecord {
  readonly id: string;
  readonly label: string;
  readonly parentId?: string | null;
  readonly externalId?: string | null;
  readonly owner?: string | null;
  readonly fullLabel?: string;
  readonly customProperties?: {
    readonly employees?: readonly CustomPropertyMember[];
    readonly managers?: readonly CustomPropertyMember[];
  };
}

export interface CustomFieldRecord {
  readonly id: string;
  readonly label: string;
  readonly labelSingular?: string;
  readonly type: CustomFieldType;
  readonly isSystem?: boolean;
  readonly editPermissions?: CustomFieldPermission;
  readonly isRequired?: boolean;
  readonly visibility?: readonly Role[];
  readonly isSubmitRequired?: boolean;
  readonly isVisibleOnSpecificCategories?: boolean;
  readonly expenseCategories?: readonly { readonly id: string }[];
  readonly description?: string;
  readonly externalId?: string | null;
  readonly externalSource?: string | null;
  /** This is empty if the request did not ask for the values. */
  readonly values: readonly CustomFieldValueRecord[];
}
