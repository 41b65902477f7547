/*
 * Reports a new facility issue or changes a known one. FacilityIssueForm waits for the
 * organization and the branches and then picks NewIssue or KnownIssue, which share the fields, the
 * foot and useSaving. The latter takes the promise of a write: a failure is returned as an error
 * of the form, while a success starts the renewal, notifies and calls onSuccess.
 */
import { useState } from 'react'
import { type Branch, useOrganization, useUserBranches } from '@/core/organisation'
import { failureText, newestRow } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, Button, Form, Loaded, notify, SubmitButton, useForm } from '@/core/ui'
import { type FacilityIssue, issueSchema } from './issue'
import { IssueFields } from './IssueFields'
import { changeIssue, reportIssue, useRenewIssues } from './useFacilityIssues'

interface Ends {
  onSuccess: () => void
  onCancel: () => void
}

/** Says what is wrong with the premises, or puts that right. */
export function FacilityIssueForm({ issue, ...ends }: Ends & { issue?: FacilityIssue }) {
  const organizationId = useOrganization().currentOrganization?.id
  const branches = useUserBranches({ moduleName: 'equipment', includeInactive: false })
  if (!organizationId) return null
  // While branches load, data is undefined, so that the forms are mounted with the finished list.
  // NewIssue needs this, as it takes its default branch from there.
  return (
    <Loaded from={{ data: branches.loading ? undefined : branches.accessibleBranches, error: branches.error }}>
      {(own) =>
        issue ? (
          <KnownIssue issue={issue} branches={own} {...ends} />
        ) : (
          <NewIssue organizationId={organizationId} branches={own} {...ends} />
        )
      }
    </Loaded>
  )
}

function useSaving(done: TextKey, onSuccess: () => void) {
  const { t } = useLanguage()
  const renew = useRenewIssues()
  return async (saving: Promise<unknown>) => {
    try {
      await saving
    } catch (error) {
      return { form: `${t('facilityIssues.errorSaving')}: ${failureText(error)}` }
    }
    void renew()
    notify.success(t(done))
    onSuccess()
  }
}

function Foot({ save, onCancel }: { save: TextKey; onCancel: () => void }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <Button onClick={onCancel}>{t('common.cancel')}</Button>
      <SubmitButton>{t(save)}</SubmitButton>
    </ActionBar>
  )
}

function NewIssue({
  organizationId,
  branches,
  onSuccess,
  onCancel,
}: Ends & { organizationId: string; branches: Branch[] }) {
  // Lasts as long as the form, so another try after a failed save carries the same id.
  const [id] = useState(() => crypto.randomUUID())
  // A single branch is filled in beforehand; with none or several the field starts as null.
  const form = useForm(issueSchema, {
    defaultValues: { branch_id: branches.length === 1 ? branches[0]!.id : null },
  })
  const save = useSaving('facilityIssues.issueAdded', onSuccess)
  return (
    <Form
      form={form}
      onSubmit={(entries) => save(reportIssue(organizationId, id, entries))}
      foot={<Foot save="facilityIssues.addIssue" onCancel={onCancel} />}
    >
      <IssueFields form={form} branches={branches} isNew />
    </Form>
  )
}

function KnownIssue({ issue, branches, onSuccess, onCancel }: Ends & { issue: FacilityIssue; branches: Branch[] }) {
  const own = { id: issue.branch_id, name: issue.branch_name }
  // The issue may belong to a branch that is not among those offered to this user. It is added so
  // that the field can still name it: with branches A and B and an issue of C, the choice is A, B
  // and C.
  const offered = branches.some(({ id }) => id === own.id) ? branches : [...branches, own]
  const form = useForm(issueSchema, {
    values: issue as never,
    // Lets the form read the row as it is stored now, which may differ from the one the list
    // handed over.
    newest: () => newestRow('facility_issues', issue.issue_id) as never,
  })
  const save = useSaving('facilityIssues.issueUpdated', onSuccess)
  // Only the changes are sent, not the whole entry, so fields the user left alone are not written
  // back.
  return (
    <Form
      form={form}
      onSubmit={(_, changes) => save(changeIssue(issue.issue_id, changes))}
      foot={<Foot save="common.save" onCancel={onCancel} />}
    >
      <IssueFields form={form} branches={offered} isNew={false} />
    </Form>
  )
}
