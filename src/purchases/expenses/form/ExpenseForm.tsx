/*
 * Opens the expense form for the current organization: blank when the route has no id, filled from
 * the stored record when it has one. Both paths end in the same Editor, which gets either a first
 * branch to start from or the stored expense. Without an organization nothing is rendered.
 */
import { useParams, useSearchParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Loaded, PageHeader } from '@/core/ui'
import { Editor } from './Editor'
import { useExpense } from './useExpense'
import { useExpenseBranches } from './useExpenseBranches'
import { useWayBack } from './useWayBack'

export default function ExpenseForm() {
  const { id } = useParams()
  const organizationId = useOrganization().currentOrganization?.id
  if (!organizationId) return null
  // The key remounts the form when the route moves to another expense, so state kept for one id
  // does not carry over to the next.
  return id ? (
    <SavedExpense key={id} id={id} organizationId={organizationId} />
  ) : (
    <NewExpense organizationId={organizationId} />
  )
}

function NewExpense({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const { list } = useWayBack()
  const asked = useSearchParams()[0].get('branch')
  const { isLoading, offered } = useExpenseBranches()
  // A branch named in the address counts only if it is among those offered; an unknown one falls
  // through to the single offered branch, or to none.
  const branch =
    offered.find(({ id }) => id === asked) ??
    // the only one needs no choice
    (offered.length === 1 ? offered[0] : undefined)
  return (
    <>
      <PageHeader title={t('expenses.newExpense')} back={{ to: list, label: t('expenses.back') }} />
      {!isLoading && <Editor organizationId={organizationId} firstBranch={branch?.id} />}
    </>
  )
}

function SavedExpense({ id, organizationId }: { id: string; organizationId: string }) {
  const { t } = useLanguage()
  const { list } = useWayBack()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'expenses',
    moduleName: 'expenses',
    redirectPath: '/dashboard/expenses',
  })
  const found = useExpense(id, hasAccess)
  return (
    <>
      <PageHeader
        title={t('expenses.editExpenseTitle')}
        note={found.data?.expense.invoice_number}
        back={{ to: list, label: t('expenses.back') }}
      />
      <Loaded from={found}>{(stored) => <Editor organizationId={organizationId} stored={stored} />}</Loaded>
    </>
  )
}
