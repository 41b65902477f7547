/*
 * Shows one cash register with its balance, cash on its way and a paged list of movements that can
 * be searched, limited to a period and downloaded as a report. The outer component takes the ID
 * from the route and loads the register; once it is there, `Cashbook` takes over. `useMovements`
 * supplies the page of rows, the filters and the limits of access, while `Cashbook` itself only
 * remembers which dialog and which movement are open. The table hands a clicked movement up, and
 * the sheet shows it.
 */
import { ArrowLeftRight, Download, Plus } from 'lucide-react'
import { useState } from 'react'
import { useParams } from 'react-router'
import { PermissionGate, useOrganizationAccessCheck } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  EmptyState,
  formatAmount,
  Loaded,
  PageHeader,
  Pages,
  PageTools,
  SearchInput,
  Stat,
} from '@/core/ui'
import { downloadCashReportPdf } from '../papers/downloadPapers'
import { PendingBranchTransfersCard } from '../transfers/PendingTransfers'
import { CashHead } from './CashHead'
import { MovementsTable } from './MovementsTable'
import type { Movement, RegisterWithBranch } from './records'
import { RegisterMenu } from './RegisterMenu'
import { TRANSACTIONS_PAGE_SIZE, useMovements, useRegister } from './useRegister'

/**
 * The dialogs are imported dynamically, which keeps their code out of the page's own bundle. The
 * second function tells from the props whether the dialog is wanted.
 */
const CashTransferDialog = afterPage(
  async () => (await import('../transfers/CashTransferDialog')).CashTransferDialog,
  ({ open }) => open,
)
const AddCashTransactionDialog = afterPage(
  async () => (await import('./AddCashTransactionDialog')).AddCashTransactionDialog,
  ({ open }) => open,
)

/**
 * The sheet has no `open` property; it counts as open while it has a movement.
 */
const MovementSheet = afterPage(
  async () => (await import('./MovementSheet')).MovementSheet,
  ({ movement }) => movement !== null,
)

/**
 * Serves both as the target of the back link and as the path to redirect to when access is
 * refused.
 */
const list = '/dashboard/cash-registers'

export default function CashRegisterDetails() {
  const { t } = useLanguage()
  // The route must have an `id` parameter; the assertion does not check it.
  const id = useParams().id!
  useOrganizationAccessCheck({ recordId: id, tableName: 'cash_registers', redirectPath: list })
  const found = useRegister(id)
  // Undefined until loaded, so the header first stands with an empty title and without its menu.
  const register = found.data
  // The ID is the key of `Cashbook`, so going to another register starts it afresh, and no open
  // dialog or movement is carried over from the one before.
  return (
    <>
      <PageHeader
        title={register?.name ?? ''}
        note={
          register && [register.branches?.name, !register.is_active && t('cash.inactive')].filter(Boolean).join(', ')
        }
        back={{ to: list, label: t('cash.back') }}
      >
        {register && <RegisterMenu register={register} />}
      </PageHeader>
      <Loaded from={found}>{(loaded) => <Cashbook key={id} register={loaded} />}</Loaded>
    </>
  )
}

/** The balance, what is on its way, and every movement. */
function Cashbook({ register }: { register: RegisterWithBranch }) {
  const { t } = useLanguage()
  // `limit` has three cases: null for no limit, 0 for no access to the movements, and above 0 for
  // the number of days that can be seen. `readReported` is called only when the report is asked
  // for, and gives a promise of what to print, not just the page in sight.
  const { found, readReported, limit, page, openPage, filters, setFilters, isNarrowed, isOwnOnly } = useMovements(
    register.id,
  )
  // One state for both dialogs, so they cannot be open together.
  const [open, setOpen] = useState<'add' | 'move' | null>(null)
  // Holds the movement itself and not its ID, so the sheet has something to show even if the list
  // moves on to another page. The current rows are passed beside it as `listed`.
  const [opened, openMovement] = useState<Movement | null>(null)
  const movements = found.data
  // The properties that both dialogs share. Each one is open only while its own name is in the
  // state.
  const dialog = (name: 'add' | 'move') => ({
    register,
    open: open === name,
    // Closing either dialog clears the state, whichever name it had.
    onOpenChange: (isOpen: boolean) => setOpen(isOpen ? name : null),
  })
  // With a limit of 0 a notice takes the place of the table. The report button stays disabled
  // until there is at least one row. The total for paging is read from the first row, since the
  // rows carry it, and is 0 when there are none. An empty list offers to clear the filters if they
  // narrowed it, and otherwise says whether only the user's own movements are shown.
  return (
    <>
      <CashHead waiting={<PendingBranchTransfersCard branchId={register.branch_id} />}>
        <Stat
          hero
          label={t('cash.cashBalance')}
          value={formatAmount(register.current_balance)}
          unit="zł"
          tone={register.current_balance < 0 ? 'wrong' : undefined}
          note={register.description}
        />
      </CashHead>
      {limit === 0 && (
        <Alert variant="destructive" className="mb-4">
          {t('cash.accessBlocked')}
        </Alert>
      )}
      {limit !== null && limit > 0 && (
        <Alert variant="wait" className="mb-4">
          {t('cash.dateRangeLimitInfo', { days: limit })}
        </Alert>
      )}
      <PageTools
        search={
          <SearchInput
            aria-label={t('cash.searchPlaceholder')}
            placeholder={t('cash.searchPlaceholder')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => setFilters({ search })}
          />
        }
        period={{ clearable: true, value: filters.days, onValueChange: (days) => setFilters({ days }) }}
        tools={
          <Button
            variant="plain"
            icon={Download}
            disabled={!movements?.length}
            onClick={() => downloadCashReportPdf(readReported(), register, filters.days ?? {})}
          >
            {t('cash.downloadReport')}
          </Button>
        }
        second={
          <PermissionGate module="cash_registers" action="create">
            <Button icon={ArrowLeftRight} title={t('cashTransfer.title')} onClick={() => setOpen('move')}>
              {t('cashTransfer.title')}
            </Button>
          </PermissionGate>
        }
        action={
          <PermissionGate module="cash_registers" action="create">
            <Button variant="primary" icon={Plus} onClick={() => setOpen('add')}>
              {t('cash.addTransaction')}
            </Button>
          </PermissionGate>
        }
      />
      {limit !== 0 && (
        <MovementsTable
          movements={movements}
          from={found}
          register={register}
          // opened anew, it is shown first, though it was being corrected when closed
          onOpen={(movement) => openMovement({ ...movement })}
          empty={
            isNarrowed ? (
              <EmptyState
                title={t('cash.noTransactionsFiltered')}
                action={
                  <Button onClick={() => setFilters({ search: '', days: null })}>{t('cash.clearFilters')}</Button>
                }
              />
            ) : (
              <EmptyState title={t(isOwnOnly ? 'cash.noOwnTransactions' : 'cash.noTransactions')}>
                {t(isOwnOnly ? 'cash.onlyOwnShown' : 'cash.noTransactionsHint')}
              </EmptyState>
            )
          }
        />
      )}
      <Pages
        from={found}
        page={page}
        pageSize={TRANSACTIONS_PAGE_SIZE}
        total={movements?.[0]?.total_count ?? 0}
        onPageChange={openPage}
      />
      <AddCashTransactionDialog {...dialog('add')} />
      <CashTransferDialog {...dialog('move')} />
      <MovementSheet movement={opened} listed={movements} register={register} onClose={() => openMovement(null)} />
    </>
  )
}
