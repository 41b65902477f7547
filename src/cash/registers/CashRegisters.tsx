/*
 * Lists cash registers grouped by branch, with their total above, search and filters between, and
 * page controls below. The list hook holds the filters and the page number and hands back the
 * query, which goes on whole to the table and the pager, while its rows feed the figures. No sums
 * are worked out here: the overall total and the row count come from the first row, and a branch's
 * balance from the rows of its group. Permissions and the state of the list together decide where
 * the button for adding a register stands.
 */
import { Plus, Wallet } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  type Column,
  EmptyState,
  formatAmount,
  formatMoney,
  PageHeader,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Stat,
  Table,
} from '@/core/ui'
import { OrgPendingBranchTransfersCard } from '../transfers/PendingTransfers'
import { CashHead } from './CashHead'
import type { ListedRegister } from './records'
import { pageSize, useRegisterList } from './useRegisterList'

/**
 * The dynamic import keeps the dialog's code out of this page's own bundle, and the second
 * function reads from the props whether the dialog is open.
 */
const NewCashRegisterDialog = afterPage(
  async () => (await import('./NewCashRegisterDialog')).NewCashRegisterDialog,
  ({ open }) => open,
)

export default function CashRegisters() {
  const { t } = useLanguage()
  const { found, branches, page, openPage, filters, setFilters, isNarrowed } = useRegisterList()
  const [isAdding, setAdding] = useState(false)
  const registers = found.data
  const { canCreate, canManage } = useModulePermissions('cash_registers')
  // While the rows are loading, registers is undefined and this stays false, so the first-register
  // offer can't flash up before the answer is in. A search without results doesn't count as having
  // no registers either.
  const offersFirst = canCreate && registers?.length === 0 && !isNarrowed
  // Undefined means not known yet and is shown as a dash, while a loaded but empty list gives 0. A
  // first row with total_balance -12.5 gives -12.5, which also turns the figure to its 'wrong'
  // tone.
  const total = registers && (registers[0]?.total_balance ?? 0)

  // The state column is added only when the status filter lets inactive registers in, because its
  // badge marks nothing else.
  const columns: Column<ListedRegister>[] = [
    {
      key: 'name',
      head: t('cash.cashRegisterName'),
      phone: 'title',
      cell: ({ name }) => name,
      second: ({ description }) => description,
    },
    ...(filters.status === 'active'
      ? []
      : [
          {
            key: 'state',
            head: t('cash.status'),
            phone: 'state' as const,
            // For an active register this gives false, which React renders as nothing.
            cell: ({ is_active }: ListedRegister) => !is_active && <Badge>{t('cash.inactive')}</Badge>,
          },
        ]),
    {
      key: 'balance',
      head: t('cash.balance'),
      phone: 'sum',
      money: true,
      // Balance is a const declared further down, which works because cells are rendered after the
      // whole module has been evaluated.
      cell: ({ current_balance }) => <Balance is={current_balance} />,
    },
  ]
  // One element serves two places, the page tools and the empty list, and offersFirst keeps it
  // from standing in both at once.
  const add = (
    <Button variant="primary" icon={Plus} onClick={() => setAdding(true)}>
      {t('cash.addCashRegister')}
    </Button>
  )
  return (
    <>
      <PageHeader title={t('cash.title')} />
      <CashHead waiting={<OrgPendingBranchTransfersCard />}>
        {/* also while the sum is on its way: what stands below keeps its place */}
        {(registers?.length !== 0 || isNarrowed) && (
          <Stat
            hero
            label={t(isNarrowed ? 'cash.foundBalance' : 'cash.totalBalance')}
            value={total === undefined ? '—' : formatAmount(total)}
            unit="zł"
            tone={total && total < 0 ? 'wrong' : undefined}
            note={t('cash.afterShifts')}
          />
        )}
      </CashHead>
      <PageTools
        search={
          <SearchInput
            aria-label={t('cash.searchRegisters')}
            placeholder={t('cash.searchRegisters')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => setFilters({ search })}
          />
        }
        branch={{
          branches,
          value: filters.branch === 'all' ? null : filters.branch,
          any: true,
          // The picker says null for no choice where the filter says 'all', so the value is
          // translated on the way in and back again here.
          onValueChange: (branch) => setFilters({ branch: branch ?? 'all' }),
        }}
        filters={
          <Select
            aria-label={t('cash.status')}
            options={[
              { value: 'active', label: t('cash.statusActive') },
              { value: 'inactive', label: t('cash.statusInactive') },
              { value: 'all', label: t('cash.statusAll') },
            ]}
            value={filters.status}
            onValueChange={(status) => setFilters({ status: status as typeof filters.status })}
          />
        }
        action={canManage && !offersFirst && add}
      />
      <Table
        aria-label={t('cash.title')}
        rows={registers}
        from={found}
        columns={columns}
        rowKey={({ cash_register_id }) => cash_register_id}
        to={({ cash_register_id }) => `/dashboard/cash-registers/${cash_register_id}`}
        groupBy={({ branch_id, branch_name, branch_balance }) => ({
          key: branch_id,
          title: branch_name ?? t('cash.unassignedBranch'),
          count: t('cash.branchBalance', { sum: formatMoney(branch_balance) }),
        })}
        empty={
          isNarrowed ? (
            <EmptyState icon={Wallet} title={t('cash.noCashRegisters')}>
              {t('cash.noneFound')}
            </EmptyState>
          ) : (
            <EmptyState icon={Wallet} title={t('cash.noCashRegisters')} action={offersFirst && add}>
              {t('cash.addFirstCashRegister')}
            </EmptyState>
          )
        }
      />
      <Pages
        from={found}
        page={page}
        pageSize={pageSize}
        total={registers?.[0]?.total_count ?? 0}
        onPageChange={openPage}
      />
      <NewCashRegisterDialog open={isAdding} onOpenChange={setAdding} />
    </>
  )
}

/** Only what lacks is red. */
const Balance = ({ is }: { is: number }) => <span className={is < 0 ? 'text-red' : undefined}>{formatMoney(is)}</span>
