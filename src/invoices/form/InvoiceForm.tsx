/*
 * Chooses what the editor opens with. An id in the address leads to a saved invoice, read once
 * access is confirmed; without an id the query string tells what a new one starts from. A start
 * can also turn out to be missing or already invoiced, and then a message takes the place of the
 * editor. Both ways end in the same Editor, with either "stored" or "start".
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useParams, useSearchParams } from 'react-router'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Loaded, PageHeader } from '@/core/ui'
import { invoicePage, INVOICES } from '../shared/paths'
import { Editor } from './Editor'
import { branchesWithInvoiceSettings } from './starts/branchDefaults'
import { NothingToStartFrom, readStart, type Start } from './starts/readStart'
import { readInvoice } from './readInvoice'

export default function InvoiceForm() {
  const { id } = useParams()
  const start = useSearchParams()[0].toString()
  const organizationId = useOrganization().currentOrganization?.id
  if (!organizationId) return null
  // The keys force a fresh editor when the id or the query string changes. Without them the editor
  // would keep the invoice id it drew at its first render.
  return id ? (
    <SavedInvoice key={id} id={id} organizationId={organizationId} />
  ) : (
    <NewInvoice key={start} asked={start} organizationId={organizationId} />
  )
}

function NewInvoice({ asked, organizationId }: { asked: string; organizationId: string }) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'invoices', includeInactive: false })
  // The start is read once and does not go stale, so a refetch cannot replace it while somebody
  // writes; it is dropped from the cache on leaving. It waits for the branches, because a single
  // one is filled in below.
  const start = useQuery({
    queryKey: ['invoice-start', organizationId, asked, accessibleBranches.length],
    queryFn: async (): Promise<Start | null> => {
      const wanted = new URLSearchParams(asked)
      // the only branch needs no choice
      if (!wanted.get('branch_id') && accessibleBranches.length === 1)
        wanted.set('branch_id', accessibleBranches[0]!.id)
      const branches = await cache.fetchQuery(branchesWithInvoiceSettings(organizationId))
      // Having nothing to start from is an expected answer and becomes null, which shows the empty
      // state. Other errors go on and fail the query.
      return readStart(wanted, branches).catch((error: unknown) => {
        if (error instanceof NothingToStartFrom) return null
        throw error
      })
    },
    enabled: !loading,
    staleTime: Infinity,
    gcTime: 0,
  })
  // Read from the address, so the title is right before the start has loaded.
  const isCorrection = asked.includes('correction_for=')
  return (
    <>
      <PageHeader
        title={t(isCorrection ? 'invoiceForm.newCorrection' : 'invoiceForm.newInvoice')}
        back={{ to: INVOICES, label: t('invoiceForm.back') }}
      />
      <Loaded from={start}>
        {(found) =>
          !found ? (
            <EmptyState title={t('invoiceForm.nothingToStartFrom')}>
              {t('invoiceForm.nothingToStartFromHint')}
            </EmptyState>
          ) : found.known ? (
            <EmptyState
              title={t('invoiceForm.alreadyInvoiced', { number: found.known.invoice_number })}
              action={<ButtonLink to={invoicePage(found.known.id)}>{t('invoiceForm.openInvoice')}</ButtonLink>}
            />
          ) : (
            <Editor organizationId={organizationId} start={found} />
          )
        }
      </Loaded>
    </>
  )
}

function SavedInvoice({ id, organizationId }: { id: string; organizationId: string }) {
  const { t } = useLanguage()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'invoices',
    moduleName: 'invoices',
    redirectPath: INVOICES,
  })
  // Stays idle until the access check has passed, so the invoice is not requested before that.
  const found = useQuery({ queryKey: ['invoice', 'form', id], queryFn: () => readInvoice(id), enabled: hasAccess })
  return (
    <>
      <PageHeader
        title={t('invoiceForm.editInvoice')}
        note={found.data?.invoice.invoice_number}
        back={{ to: invoicePage(id), label: t('invoiceForm.backToInvoice') }}
      />
      <Loaded from={found}>{(stored) => <Editor organizationId={organizationId} stored={stored} />}</Loaded>
    </>
  )
}
