/*
 * Opens one employee's profile, or the form for a new one when the address says "new". For a known
 * employee the access check and the loading of the record come first; then a single form is laid
 * over all the tabs, so entries typed in one tab survive a look at another. Saving and discarding
 * go through that form and the pending changes together, after which the fields are mounted anew.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Fragment, startTransition, Suspense, useState } from 'react'
import { useParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useOrganizationAccessCheck, usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { EmptyState, Form, RecordHead, RecordPage, SkeletonLines, useAddressPart, useForm } from '@/core/ui'
import { EmployeeAvatarUpload } from '../avatar/EmployeeAvatarUpload'
import { type EmployeeDetails, entriesOf } from './employee'
import { employeeSchema } from './employeeForm'
import { type EmployeeTab, type OpenProfile, tabs } from './tabs'
import { newestEmployee, useEmployee } from './useEmployee'
import { NewEmployee } from './new/NewEmployee'
import { useFieldRules } from './useFieldRules'
import { usePending } from './usePending'
import { useSaveEmployee } from './useSaveEmployee'
import { useWayBack } from './useWayBack'
import { useWayToErrors } from './useWayToErrors'

export default function EmployeeProfile() {
  const { employeeId = '' } = useParams()
  const { currentOrganization } = useOrganization()
  const back = useWayBack()
  // The word "new" stands where an id would, so it has to be told apart before anything is loaded
  // by that id.
  if (employeeId !== 'new') return <KnownEmployee employeeId={employeeId} />
  return currentOrganization && <NewEmployee organizationId={currentOrganization.id} back={back} />
}

function KnownEmployee({ employeeId }: { employeeId: string }) {
  const { currentOrganization } = useOrganization()
  const { t } = useLanguage()
  const back = useWayBack()
  const [tab, openTab] = useAddressPart(tabs)
  const access = useOrganizationAccessCheck({
    recordId: employeeId,
    tableName: 'profiles',
    moduleName: 'employees',
    redirectPath: '/dashboard/employees',
  })
  const employee = useEmployee(employeeId, currentOrganization?.id)
  const parts = useParts()

  // Without access nothing is drawn, whatever the employee query has brought. This has to come
  // before the "not found" answer below.
  if (!access.isChecking && !access.hasAccess) return null
  // Null is an answer: the backend has no such employee for this reader. Undefined means there is
  // no answer yet and falls through to the frame below.
  if (employee.data === null && !access.isChecking) return <EmptyState title={t('employee.notFound')} />
  // The frame with its tabs is drawn while waiting. The data is blanked out of the query's state,
  // so a record that arrives before the access check ends is not passed on.
  if (access.isChecking || !employee.data || !currentOrganization)
    return (
      <RecordPage
        title={t('employee.title')}
        back={back}
        parts={parts}
        value={tab}
        onValueChange={openTab}
        from={{ ...employee, data: undefined }}
      >
        {() => null}
      </RecordPage>
    )
  // Another employee or organisation changes the key, so the form and pending changes of one
  // person are not carried over to the next.
  return (
    <OpenEmployee
      key={`${employeeId} ${currentOrganization.id}`}
      userId={employeeId}
      organizationId={currentOrganization.id}
      employee={employee.data}
      back={back}
    />
  )
}

function useParts(profile?: OpenProfile) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  // A tab that names no right is open to whoever reaches the profile. Notes need the loaded
  // profile, so the waiting frame has tabs without them.
  return tabs
    .filter(({ right }) => !right || hasModulePermission('employees', right))
    .map(({ value, label, last, note }) => ({ value, label: t(label), last, note: profile && note?.(profile) }))
}

function OpenEmployee({
  userId,
  organizationId,
  employee,
  back,
}: {
  userId: string
  organizationId: string
  employee: EmployeeDetails
  back: { to: string; label: string }
}) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const { hasModulePermission } = usePermissions()
  const [tab, openTab] = useAddressPart(tabs)
  const form = useForm(employeeSchema, {
    values: entriesOf(employee),
    // Reads the record afresh, and falls back on the one already loaded when the backend returns
    // null.
    newest: async () => entriesOf((await newestEmployee(client, userId, organizationId)) ?? employee),
  })
  useWayToErrors(form, tab, openTab)
  const { onSaved, discard, changes, ...pending } = usePending()
  // what is saved or discarded is there to be read again, no longer as fields
  const [settled, setSettled] = useState(0)
  const save = useSaveEmployee(userId, organizationId, pending.pending, (saved) => {
    onSaved(saved)
    // not before the form itself knows that nothing in it is unsaved
    startTransition(() => setSettled((times) => times + 1))
  })
  const rules = useFieldRules(organizationId, userId)
  const profile: OpenProfile = { userId, organizationId, employee, form, ...rules, ...pending }
  const parts = useParts(profile)

  return (
    <RecordPage
      title={employee.profile.full_name ?? t('employees.noName')}
      note={employee.profile.position}
      face={
        <EmployeeAvatarUpload
          userId={userId}
          organizationId={organizationId}
          currentAvatarUrl={employee.profile.avatar_url}
          employeeName={employee.profile.full_name}
        />
      }
      back={back}
      parts={parts}
      value={tab}
      onValueChange={openTab}
    >
      {(open) => {
        // Some tabs have only a show part, some only fields; both are optional, and the form with
        // its save bar is there either way.
        const { label, savedAtOnce, show, fields } = tabs.find(({ value }) => value === open) as EmployeeTab
        return (
          <Suspense fallback={<SkeletonLines lines={6} />}>
            <RecordHead title={t(label)}>{savedAtOnce && t('savedAtOnce.hint')}</RecordHead>
            {show?.(profile)}
            {/* what waits to be saved stays in sight in every tab */}
            <Form
              form={form}
              onSubmit={save}
              className={show ? 'gap-0 pt-9' : 'gap-0 pt-0'}
              saveBar={hasModulePermission('employees', 'edit')}
              saveLabel={t('employee.update')}
              beside={{
                changes,
                onDiscard: () => {
                  discard()
                  setSettled((times) => times + 1)
                },
              }}
            >
              <Fragment key={settled}>{fields?.(profile)}</Fragment>
            </Form>
          </Suspense>
        )
      }}
    </RecordPage>
  )
}
