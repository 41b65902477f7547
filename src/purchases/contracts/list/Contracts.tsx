/*
 * Shows the organisation's contracts as a filtered, paged table whose rows open the form if the
 * user may view or edit contracts. The hook useContractsList owns the filters and the query; the
 * search field, selects and pager report through its change function, which leads to a new query
 * and so to new rows. The rows carry the total count, so the pager reads it from the first one and
 * takes 0 when there is none. How a contract stands is worked out here by termOf, from its end
 * date and today's date in Poland.
 */
import { Bell, FilePen, Plus } from 'lucide-react'
import { getPolishToday, shortDay } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  ButtonLink,
  type Column,
  EmptyState,
  PageHeader,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Table,
} from '@/core/ui'
import { CONTRACT_FORM, type ContractKind, contractKinds } from '../kinds'
import { type Term, termOf } from './term'
import { type ListedContract, PAGE_SIZE, useContractsList } from './useContractsList'

/**
 * Pairs each term with its text and, where it deserves a badge, a tone; undefined gives soft plain
 * text. The satisfies clause makes a missing term a compile error, while as const keeps the text
 * keys exact enough for t.
 */
const terms = {
  indefinite: ['serviceContracts.statusIndefinite', undefined],
  expired: ['serviceContracts.statusExpired', 'wrong'],
  soon: ['serviceContracts.statusExpiringSoon', 'wait'],
  active: ['serviceContracts.statusActive', undefined],
} as const satisfies Record<Term, unknown>

/** Energy, rent, insurance: what the company has agreed with its suppliers, and what ends next. */
export default function Contracts() {
  const { t } = useLanguage()
  const { found, filters, change, branches } = useContractsList()
  const { canCreate, canView, canEdit } = useModulePermissions('contracts')
  const contracts = found.data
  // Only the status active with nothing else set counts as the plain view. Choosing all contracts
  // is narrowing too, because null differs from active.
  const isNarrowed = Boolean(filters.search || filters.branchId || filters.kind || filters.status !== 'active')
  // While the rows are still loading, contracts is undefined and this is false. When it is true,
  // the button for a new contract moves from the page tools into the empty state, so it does not
  // appear twice.
  const isFirst = contracts?.length === 0 && !isNarrowed
  // Read once per render, so all rows are judged against the same day.
  const today = getPolishToday()
  // With a single branch its name would be the same in each row, so both the heading and the
  // second line leave it out.
  const severalBranches = branches.length > 1

  const columns: Column<ListedContract>[] = [
    {
      key: 'type',
      head: severalBranches
        ? `${t('serviceContracts.type')}, ${t('serviceContracts.branch').toLowerCase()}`
        : t('serviceContracts.type'),
      phone: 'meta',
      // The cast asserts one of the known kinds; any other value would find no text key in
      // contractKinds.
      cell: ({ contract_type }) => <b>{t(contractKinds[contract_type as ContractKind])}</b>,
      second: ({ branch_name }) => severalBranches && branch_name,
    },
    {
      key: 'provider',
      head: `${t('serviceContracts.provider')}, ${t('serviceContracts.contractNumber').toLowerCase()}`,
      phone: 'title',
      className: 'k-grows',
      cell: ({ provider }) => <b>{provider}</b>,
      second: ({ contract_number }) => contract_number || '—',
    },
    {
      key: 'end',
      head: `${t('serviceContracts.endDate')}, ${t('serviceContracts.startDate').toLowerCase()}`,
      phone: 'meta',
      // Below the lg width the date gets a word for "until" in front, and an open-ended contract
      // shows nothing here, as its status cell already says so.
      cell: ({ end_date }) =>
        end_date ? (
          <>
            <span className="lg:hidden">{t('serviceContracts.until')} </span>
            {shortDay(end_date)}
          </>
        ) : (
          <span className="max-lg:hidden">{t('serviceContracts.statusIndefinite')}</span>
        ),
      second: ({ start_date }) => `${t('serviceContracts.since')} ${shortDay(start_date)}`,
    },
    {
      key: 'cost',
      head: t('serviceContracts.monthlyCost'),
      money: true,
      phone: 'sum',
      // A cost of 0 is treated like an unknown one: both give null.
      cell: ({ monthly_cost }) => monthly_cost || null,
    },
    {
      key: 'status',
      head: t('serviceContracts.status'),
      phone: 'state',
      cell: ({ end_date }) => {
        // With today as 2027-01-02, an end on 2027-02-01 gives soon and the wait badge, while
        // 2027-02-02 gives active as plain text.
        const [text, tone] = terms[termOf(end_date, today)]
        return tone ? <Badge tone={tone}>{t(text)}</Badge> : <span className="k-soft">{t(text)}</span>
      },
    },
    {
      key: 'reminders',
      head: t('serviceContracts.reminders'),
      // The comparison yields false for 0, which React leaves out; testing the number itself would
      // print a 0 in the cell.
      cell: ({ active_reminders_count: reminders }) =>
        reminders > 0 && (
          <span className="inline-flex items-center gap-1">
            <Bell aria-hidden className="size-4" /> {reminders}
          </span>
        ),
    },
  ]
  const add = (
    <ButtonLink variant="primary" icon={Plus} to={CONTRACT_FORM}>
      {t('serviceContracts.newContract')}
    </ButtonLink>
  )
  return (
    <>
      <PageHeader title={t('contracts.title')} />
      <PageTools
        search={
          <SearchInput
            aria-label={t('serviceContracts.searchPlaceholder')}
            placeholder={t('serviceContracts.searchPlaceholder')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => change({ search })}
          />
        }
        branch={{ branches, value: filters.branchId, any: true, onValueChange: (branchId) => change({ branchId }) }}
        filters={
          <>
            <Select<ContractKind | null>
              aria-label={t('serviceContracts.contractType')}
              options={[
                { value: null, label: t('serviceContracts.allTypes') },
                ...Object.entries(contractKinds).map(([kind, name]) => ({
                  value: kind as ContractKind,
                  label: t(name),
                })),
              ]}
              value={filters.kind}
              onValueChange={(kind) => change({ kind })}
            />
            <Select<typeof filters.status>
              aria-label={t('serviceContracts.contractStatus')}
              options={[
                { value: 'active', label: t('serviceContracts.running') },
                { value: 'inactive', label: t('serviceContracts.over') },
                { value: null, label: t('serviceContracts.all') },
              ]}
              value={filters.status}
              onValueChange={(status) => change({ status })}
            />
          </>
        }
        action={canCreate && !isFirst && add}
      />
      <Table
        aria-label={t('contracts.title')}
        rows={contracts}
        from={found}
        columns={columns}
        rowKey={({ contract_id }) => contract_id}
        to={canView || canEdit ? ({ contract_id }) => `${CONTRACT_FORM}?edit=${contract_id}` : undefined}
        empty={
          <EmptyState icon={FilePen} title={t('serviceContracts.noContracts')} action={isFirst && canCreate && add}>
            {t(isNarrowed ? 'serviceContracts.noneFound' : 'serviceContracts.noContractsNote')}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={filters.page}
        pageSize={PAGE_SIZE}
        total={contracts?.[0]?.total_count ?? 0}
        label={t('serviceContracts.shown')}
        onPageChange={(page) => change({ page })}
      />
    </>
  )
}
