/*
 * Shows the company's equipment and the issues of its premises as two tabs, with one dialog for
 * reporting. The address holds the chosen tab, while the filters of the equipment list come from
 * useEquipmentList and go back through its `change`. Each change there leads to new rows, from
 * which the table, the group headings and the page count are all fed. The totals travel on the
 * rows themselves.
 */
import { Plus, Refrigerator, TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { shortDay } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { type Translate, useLanguage } from '@/core/texts'
import {
  Button,
  ButtonLink,
  type Column,
  EmptyState,
  PageHeader,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Table,
  TabPanel,
  Tabs,
  useIsWide,
} from '@/core/ui'
import { FacilityIssueList } from '../../issues/FacilityIssueList'
import { PAGE_SIZE } from '../../lists/useAssetList'
import { EQUIPMENT, equipmentPath, nameOf } from '../record/equipment'
import { EQUIPMENT_STATUSES, EquipmentStatusBadge, isOutOfOrder } from '../record/status'
import { type ListedEquipment, UNASSIGNED, useEquipmentList } from './useEquipmentList'

/**
 * The dialog comes by dynamic import and not with the imports above; the second function reads
 * `open` from its props.
 */
const ReportIssueDialog = afterPage(
  async () => (await import('../report/ReportIssueDialog')).ReportIssueDialog,
  ({ open }) => open,
)

/**
 * Both the value of the tab and what stands in the address as `tab`, so changing it breaks links
 * that people have kept.
 */
const ISSUES = 'facility-issues'

/** What the company has, and what is wrong with its premises. */
export default function Equipment() {
  const { t } = useLanguage()
  const [address, setAddress] = useSearchParams()
  // Kept above the tabs, with the dialog beside them, so that the dialog doesn't depend on which
  // panel is showing.
  const [isReporting, setReporting] = useState(false)
  // Any other value, or none, falls back to the equipment tab.
  const tab = address.get('tab') === ISSUES ? ISSUES : 'equipment'
  // Choosing a tab replaces the whole query, so a `search` in the address goes away with it.
  // `replace` keeps the switch out of the browser history, and going back leaves the page.
  return (
    <>
      <PageHeader title={t('equipment.title')} />
      <Tabs
        aria-label={t('equipment.title')}
        tabs={[
          { value: 'equipment', label: t('equipment.tabEquipment') },
          { value: ISSUES, label: t('equipment.tabFacilityIssues') },
        ]}
        value={tab}
        onValueChange={(chosen) => setAddress({ tab: chosen }, { replace: true })}
      >
        <TabPanel value="equipment">
          <EquipmentList onReport={() => setReporting(true)} />
        </TabPanel>
        <TabPanel value={ISSUES}>
          <FacilityIssueList />
        </TabPanel>
      </Tabs>
      <ReportIssueDialog open={isReporting} onOpenChange={setReporting} />
    </>
  )
}

/** First what does not work, then the rest with whoever has it. */
function EquipmentList({ onReport }: { onReport: () => void }) {
  const { t } = useLanguage()
  const { found, filters, change, branches } = useEquipmentList()
  const { canCreate } = useModulePermissions('equipment')
  const isWide = useIsWide('48rem')
  const things = found.data
  // The page number isn't counted here, since it narrows nothing.
  const isNarrowed = Boolean(filters.search || filters.branch || filters.status)
  // True only when the rows have arrived and there are none without a filter. While loading,
  // `things` is undefined and this stays false.
  const isFirst = things?.length === 0 && !isNarrowed
  // Both counts are read from the first row, as they cover the whole result and not just this
  // page. Without rows they are 0.
  const total = things?.[0]?.total_count ?? 0
  const broken = things?.[0]?.out_of_order_count ?? 0

  // Built once and placed by width: among the page tools on a wide screen, in a row of its own
  // above the table on a narrow one.
  const report = (
    <Button icon={TriangleAlert} onClick={onReport}>
      {t('equipment.reportIssue')}
    </Button>
  )
  // Stands in the page tools or, while the company has no equipment yet, in the empty state.
  // `isFirst` decides, so the two never show together.
  const add = (
    <ButtonLink variant="primary" icon={Plus} to={`${EQUIPMENT}/form`}>
      {t('equipment.addEquipment')}
    </ButtonLink>
  )
  // Groups appear only if something is out of order and no status is chosen. With 20 pieces in all
  // and 3 out of order, the headings say 3 and 17, even if this page shows fewer of them.
  return (
    <>
      <PageTools
        search={
          <SearchInput
            aria-label={t('equipment.search')}
            placeholder={t('equipment.search')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => change({ search })}
          />
        }
        branch={{
          branches: [{ id: UNASSIGNED, name: t('equipment.notAssignedToBranch') }, ...branches],
          value: filters.branch,
          any: t('equipment.allBranches'),
          // Receives the id of a branch, UNASSIGNED for pieces without one, or null for all
          // branches.
          onValueChange: (branch) => change({ branch }),
        }}
        filters={
          <Select<string | null>
            aria-label={t('equipment.status')}
            options={[
              { value: null, label: t('equipment.allStatuses') },
              ...Object.entries(EQUIPMENT_STATUSES).map(([value, { label }]) => ({ value, label: t(label) })),
            ]}
            value={filters.status}
            onValueChange={(status) => change({ status })}
          />
        }
        second={isWide && report}
        action={canCreate && !isFirst && add}
      />
      {/* whoever stands before a broken oven looks for words, not for a sign */}
      {!isWide && <div className="grid pt-2">{report}</div>}
      <Table
        aria-label={t('equipment.title')}
        rows={things}
        from={found}
        columns={columnsIn(t)}
        rowKey={({ equipment_id }) => equipment_id}
        to={({ equipment_id }) => equipmentPath(equipment_id)}
        groupBy={
          broken > 0 && !filters.status
            ? ({ status }) =>
                isOutOfOrder(status)
                  ? { key: 'broken', title: t('equipment.outOfOrder'), count: broken }
                  : { key: 'rest', title: t('equipment.others'), count: total - broken }
            : undefined
        }
        empty={
          <EmptyState icon={Refrigerator} title={t('equipment.noEquipment')} action={isFirst && canCreate && add}>
            {isNarrowed ? t('equipment.noneFits') : canCreate && t('equipment.noEquipmentNote')}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={filters.page}
        pageSize={PAGE_SIZE}
        total={total}
        onPageChange={(page) => change({ page })}
      />
    </>
  )
}

/**
 * A function of `t`, so that the heads follow the language. `phone` gives a column its part in the
 * narrow layout.
 */
const columnsIn = (t: Translate): Column<ListedEquipment>[] => [
  {
    key: 'code',
    head: t('equipment.code'),
    phone: 'meta',
    className: 'lg:max-w-36 lg:truncate',
    // The cell is cut off on large screens, so the title keeps the full code within reach.
    cell: ({ unique_code }) => <b title={unique_code}>{unique_code}</b>,
  },
  {
    key: 'name',
    head: t('equipment.brandModel'),
    phone: 'title',
    className: 'lg:max-w-44 lg:truncate',
    cell: (thing) => <b>{nameOf(thing)}</b>,
    second: ({ equipment_type }) => equipment_type,
  },
  {
    key: 'number',
    head: t('equipment.serialNumber'),
    wide: true,
    className: 'max-w-32 truncate max-[80rem]:hidden',
    cell: ({ serial_number }) => serial_number,
  },
  {
    key: 'status',
    head: t('equipment.status'),
    phone: 'state',
    cell: ({ status }) => <EquipmentStatusBadge status={status} />,
  },
  {
    key: 'branch',
    head: t('equipment.branchCol'),
    className: 'lg:max-w-36 lg:truncate',
    // A missing branch is said in words, to tell it from a value that failed to show.
    cell: ({ branch_name }) => branch_name ?? <span className="k-soft">{t('equipment.notAssignedToBranch')}</span>,
  },
  {
    key: 'holder',
    head: t('equipment.assignedToCol'),
    className: 'lg:max-w-40 lg:truncate',
    phone: 'meta',
    cell: ({ current_assignee_name }) => current_assignee_name,
  },
  {
    key: 'bought',
    head: t('equipment.purchaseDateCol'),
    wide: true,
    // The check comes first because shortDay must not be given null for a piece without a purchase
    // date.
    cell: ({ purchase_date }) => purchase_date && shortDay(purchase_date),
  },
]
