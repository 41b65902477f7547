/*
 * Lets a signed-in user choose organization, branch and till for the guest's screen. It keeps no
 * state: the choices come in through "paired" and go out through onChange as changes to the
 * address. Each list depends on the choice above it, so branches wait for an organization and
 * tills for a branch.
 */
import { useLanguage } from '@/core/texts'
import { Field, Select } from '@/core/ui'
import { asOptions, useDisplayEmployees, useDisplayPlaces, useOnlyChoice } from '../useDisplayPlaces'

/** Follows every till of the branch. */
export const SHARED = '__shared__'

/**
 * Null means not chosen yet, which is different from SHARED, a choice in its own right.
 */
export interface Paired {
  organizationId: string | null
  branchId: string | null
  /** whose till, or SHARED */
  userId: string | null
}

/** Which till the screen follows. While it is set up, a choice takes back those that hang on it. */
export function Pairing({
  paired: { organizationId, branchId, userId },
  isFirst = false,
  onChange,
}: {
  paired: Paired
  /**
   * Set during the first set-up, where a new organization clears branch, user and secret. Later
   * on, in the dialog, it changes alone, so the display keeps its branch until another is picked.
   */
  isFirst?: boolean
  onChange: (changes: Record<string, string | null>) => void
}) {
  const { t } = useLanguage()
  // After such a change the old branch is not in the new list, so its field shows the placeholder
  // rather than an unknown id.
  const { organizations, branches } = useDisplayPlaces('cfd', organizationId)
  const employees = useDisplayEmployees(branchId)
  useOnlyChoice(organizations, organizationId, (id) => onChange({ org: id }))
  // The secret is looked up by branch, so a new branch drops the old one in the same change.
  useOnlyChoice(branches, branchId, (id) => onChange({ branch: id, secret: null }))
  return (
    <div className="grid gap-5">
      {organizations.length > 1 && (
        <Field label={t('guestScreens.organization')}>
          <Select
            placeholder={t('guestScreens.chooseOrganization')}
            options={asOptions(organizations)}
            value={organizationId}
            onValueChange={(id) => onChange({ org: id, ...(isFirst && { branch: null, user: null, secret: null }) })}
          />
        </Field>
      )}
      <Field label={t('guestScreens.branch')}>
        <Select
          placeholder={t('guestScreens.chooseBranch')}
          disabled={!organizationId}
          options={asOptions(branches)}
          value={branches.some(({ id }) => id === branchId) ? branchId : null}
          onValueChange={(id) => onChange({ branch: id, secret: null, ...(isFirst && { user: null }) })}
        />
      </Field>
      <Field label={t('secondScreen.employee')} help={t('secondScreen.sharedHint')}>
        <Select
          placeholder={t('secondScreen.chooseEmployee')}
          disabled={!branchId}
          options={[{ value: SHARED, label: t('secondScreen.shared') }, ...asOptions(employees)]}
          value={userId}
          onValueChange={(id) => onChange({ user: id })}
        />
      </Field>
    </div>
  )
}
