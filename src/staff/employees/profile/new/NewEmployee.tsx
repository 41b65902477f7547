/*
 * Lets a user enter a new employee on a page laid out like a profile. The personal part holds the
 * form, and the other parts only say what they wait for. Rights and branch access decide which
 * schema checks the entries, which branches are offered and whether there is a submit button. The
 * rules and the form are joined into one object that all the field components take, and
 * useAddEmployee does the sending.
 */
import { Suspense, useEffect } from 'react'
import { PasswordInput } from '@/auth'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  AsksToLeave,
  ButtonLink,
  Form,
  RecordHead,
  RecordPage,
  Section,
  SkeletonLines,
  SubmitButton,
  TextInput,
  useAddressPart,
  useForm,
} from '@/core/ui'
import { lazyWithReload } from '@/core/routes'
import { FieldGrid } from '../ChangeableSection'
import { newEmployee, newEmployeeSchema } from '../employeeForm'
import { BranchesField } from '../employment/BranchesField'
import { EmployeeField, type FieldsProps } from '../personal/EmployeeField'
import { NameFields, PersonFields, PhoneField } from '../personal/PersonFields'
import { tabs } from '../tabs'
import { useFieldRules } from '../useFieldRules'
import { useAddEmployee } from './useAddEmployee'

/**
 * Loaded on its own, so the rest of the form can be filled in while the Suspense below shows
 * skeleton lines.
 */
const AddressFields = lazyWithReload(() => import('../personal/AddressFields'))

/**
 * Both schemas are built once, outside the component, so a render picks one of two lasting objects
 * and does not make a new one.
 */
const schemas = { any: newEmployeeSchema(false), branch: newEmployeeSchema(true) }

/** The other parts of a profile say what they wait for. */
const parts = tabs.filter(({ value, afterSaving }) => value === 'personal' || afterSaving)

export function NewEmployee({ organizationId, back }: { organizationId: string; back: { to: string; label: string } }) {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  const { hasModulePermission, getEmployeeVisibilityScope } = usePermissions()
  const { accessibleBranches, assignedBranches } = useUserBranches({ moduleName: 'employees' })
  // The personal part is written to the address as null, and a missing tab is read back as
  // 'personal'. The two conversions below must stay in step.
  const [tab, openTab] = useAddressPart(parts)
  // Somebody who is no administrator and has the scope 'branch' gets the 'branch' schema. An
  // administrator gets 'any' whatever his scope is.
  const needsBranch = !isAdministrator && getEmployeeVisibilityScope('employees') === 'branch'
  const form = useForm(schemas[needsBranch ? 'branch' : 'any'], { defaultValues: newEmployee })
  // An administrator chooses among all branches he can access, anybody else among those he is
  // assigned to.
  const branches = isAdministrator ? accessibleBranches : assignedBranches
  // One branch gives its id; none, or two and more, give null and leave the choice to the user.
  const onlyBranch = branches.length === 1 ? branches[0]!.id : null
  const { setValue } = form
  // Default values are read when the form is made, perhaps before the branches are known, so the
  // only branch is ticked afterwards. The effect depends on the id and not on the array: a new
  // array with the same branch does not run it again and undo what the user has changed since.
  useEffect(() => {
    if (onlyBranch) setValue('branches', [onlyBranch])
  }, [onlyBranch, setValue])
  const add = useAddEmployee(organizationId)
  // The field rules and the form together make up the FieldsProps that the field components below
  // expect.
  const rules: FieldsProps = { ...useFieldRules(organizationId), form }

  return (
    <RecordPage
      title={t('employee.addNewEmployee')}
      back={back}
      parts={parts.map(({ value, label }) => ({ value, label: t(label) }))}
      value={tab ?? 'personal'}
      onValueChange={(part) => openTab(part === 'personal' ? null : part)}
      keeps
    >
      {(open) => {
        // The value is one of those in parts, so the search finds its entry. A part with
        // afterSaving shows its title and that text, hides the form without unmounting it, and
        // puts AsksToLeave in place of the bar with the buttons. The form cannot be sent from
        // there by a button, but its entries are still there when the user comes back.
        const { label, afterSaving } = parts.find(({ value }) => value === open)!
        return (
          <>
            {afterSaving && <RecordHead title={t(label)}>{t(afterSaving)}</RecordHead>}
            {/* what was typed stays, and is asked about, while another part is looked at */}
            <div hidden={Boolean(afterSaving)}>
              <RecordHead title={t('employee.personalAndContactData')}>{t('employee.fillNewEmployeeData')}</RecordHead>
              <Form
                form={form}
                onSubmit={add}
                className="gap-y-9 pt-2"
                foot={
                  afterSaving ? (
                    <AsksToLeave />
                  ) : (
                    <ActionBar>
                      <ButtonLink to={back.to}>{t('common.cancel')}</ButtonLink>
                      {hasModulePermission('employees', 'create') && (
                        <SubmitButton>{t('employee.addEmployee')}</SubmitButton>
                      )}
                    </ActionBar>
                  )
                }
              >
                <FieldGrid>
                  <NameFields {...rules} />
                  <EmployeeField rules={rules} name="email" label="employee.email" required wide>
                    {(field) => <TextInput {...field} type="email" autoComplete="off" />}
                  </EmployeeField>
                  <EmployeeField rules={rules} name="password" label="employee.password" required wide>
                    {({ onValueChange, ...field }) => (
                      <PasswordInput
                        {...field}
                        autoComplete="new-password"
                        onChange={(event) => onValueChange(event.target.value)}
                        showRequirements
                        showStrengthBar
                      />
                    )}
                  </EmployeeField>
                  <PhoneField {...rules} />
                </FieldGrid>
                <Section title={t('employee.person')}>
                  <FieldGrid>
                    <PersonFields {...rules} />
                  </FieldGrid>
                </Section>
                <Section title={t('employee.residenceAddress')}>
                  <Suspense fallback={<SkeletonLines />}>
                    <FieldGrid>
                      <AddressFields {...rules} />
                    </FieldGrid>
                  </Suspense>
                </Section>
                <BranchesField rules={rules} branches={branches} />
              </Form>
            </div>
          </>
        )
      }}
    </RecordPage>
  )
}
