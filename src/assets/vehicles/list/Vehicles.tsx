/*
 * Shows one page of vehicles with its search, filters, groups and pager. useVehicleList holds the
 * filters and the query: each control hands it only the value that changed, and the rows that come
 * back feed the table. The counts for the groups and the pager travel inside the rows. The columns
 * come from columnsIn, which makes the two date columns with dateColumn and asks dueOf what is
 * running out.
 */
import { Plus, Truck } from 'lucide-react'
import { shortDay } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { type Translate, useLanguage } from '@/core/texts'
import {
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
import { nameOf } from '../../equipment/record/equipment'
import { PAGE_SIZE } from '../../lists/useAssetList'
import { DueBadge, DueWord } from '../expiry/DueBadge'
import { dueOf } from '../expiry/expiry'
import { VEHICLES, vehiclePath } from '../record/vehicle'
import { VehicleStatus } from '../record/VehicleStatus'
import { type ListedVehicle, useVehicleList } from './useVehicleList'

/** The company's vehicles: first those whose insurance or inspection ends, then the others. */
export default function Vehicles() {
  const { t } = useLanguage()
  const { found, filters, change, branches } = useVehicleList()
  const { canCreate } = useModulePermissions('vehicles')
  const vehicles = found.data
  // Both counts are read from the first row, so an empty page, or one still loading, gives 0 for
  // each.
  const total = vehicles?.[0]?.total_count ?? 0
  // With a total of 12 and 3 due, the group headings say 3 and 9. With none due there are no
  // groups at all, since a single heading over the whole list would say nothing.
  const due = vehicles?.[0]?.due_count ?? 0
  const isNarrowed = Boolean(filters.search || filters.branch)
  // While the rows are loading their length is undefined, not 0, so the page does not take a slow
  // answer for an empty list.
  const isFirst = vehicles?.length === 0 && !isNarrowed

  // One element for two places that exclude each other: the empty table shows it when isFirst
  // holds, the page tools when it does not. Both ask for canCreate, so without that right it
  // appears in neither.
  const add = (
    <ButtonLink variant="primary" icon={Plus} to={`${VEHICLES}/new`}>
      {t('vehicles.addVehicle')}
    </ButtonLink>
  )
  return (
    <>
      <PageHeader
        title={t('vehicles.title')}
        documentation={documentationLink('/dokumentacja', t('vehicles.documentation'))}
      />
      <PageTools
        search={
          <SearchInput
            aria-label={t('vehicles.search')}
            placeholder={t('vehicles.searchPlaceholder')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => change({ search })}
          />
        }
        branch={{
          branches,
          value: filters.branch,
          any: t('vehicles.allBranches'),
          onValueChange: (branch) => change({ branch }),
        }}
        filters={
          <Select
            aria-label={t('vehicles.status')}
            options={[
              { value: 'all', label: t('vehicles.allStatuses') },
              { value: 'active', label: t('vehicles.active') },
              { value: 'inactive', label: t('vehicles.inactive') },
            ]}
            value={filters.status}
            onValueChange={(status) => change({ status })}
          />
        }
        action={canCreate && !isFirst && add}
      />
      <Table
        aria-label={t('vehicles.title')}
        rows={vehicles}
        from={found}
        columns={columnsIn(t)}
        rowKey={({ vehicle_id }) => vehicle_id}
        to={({ vehicle_id }) => vehiclePath(vehicle_id)}
        groupBy={
          due > 0
            ? ({ is_due }) =>
                is_due
                  ? { key: 'due', title: t('vehicles.due'), count: due }
                  : { key: 'rest', title: t('vehicles.others'), count: total - due }
            : undefined
        }
        empty={
          <EmptyState icon={Truck} title={t('vehicles.noVehicles')} action={isFirst && canCreate && add}>
            {isNarrowed ? t('vehicles.noneFits') : canCreate && t('vehicles.noVehiclesNote')}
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
 * The headings need t, so the columns are made anew at each render. That is also why dateColumn
 * may be declared further down: by the time a render calls this function, both constants exist.
 */
const columnsIn = (t: Translate): Column<ListedVehicle>[] => [
  {
    key: 'name',
    head: t('vehicles.brandAndModel'),
    phone: 'title',
    className: 'lg:max-w-56',
    // The second line joins what is known: 'Bus' and 2019 give 'Bus, 2019', without a year it is
    // 'Bus', and with neither it is null instead of an empty text.
    cell: (vehicle) => <b>{nameOf(vehicle)}</b>,
    second: ({ vehicle_type, year }) => [vehicle_type, year].filter(Boolean).join(', ') || null,
  },
  { key: 'plate', head: t('vehicles.licensePlate'), phone: 'meta', cell: ({ license_plate }) => license_plate },
  dateColumn('insurance', 'insurance_expiry_date', t),
  dateColumn('technicalInspection', 'technical_inspection_date', t),
  {
    // there is room for what is due first
    key: 'due',
    head: t('vehicles.due'),
    phone: 'state',
    className: 'lg:hidden',
    cell: (vehicle) => {
      // An empty list leaves first undefined, and the cell stays empty.
      const [first] = dueOf(vehicle)
      return (
        first && (
          <>
            {t(`vehicles.${first.kind}`)} <DueBadge due={first} />
          </>
        )
      )
    },
  },
  {
    key: 'driver',
    head: t('vehicles.driver'),
    phone: 'meta',
    className: 'lg:max-w-40 lg:truncate',
    cell: ({ driver_name }) => driver_name,
  },
  {
    key: 'branch',
    head: t('vehicles.branchCol'),
    className: 'lg:max-w-40 lg:truncate',
    cell: ({ branch_name }) => branch_name,
  },
  {
    key: 'status',
    head: t('vehicles.statusCol'),
    wide: true,
    cell: ({ status }) => <VehicleStatus status={status} />,
  },
]

/**
 * kind picks the heading and the entry of dueOf, column picks the field of the row. The types
 * allow every pairing, so the caller must see to it that both mean the same date.
 */
const dateColumn = (
  kind: 'insurance' | 'technicalInspection',
  column: 'insurance_expiry_date' | 'technical_inspection_date',
  t: Translate,
): Column<ListedVehicle> => ({
  key: kind,
  head: t(`vehicles.${kind}`),
  className: 'whitespace-nowrap',
  // A missing date is passed on as it is, and shortDay is called only when there is one.
  cell: (vehicle) => vehicle[column] && shortDay(vehicle[column]),
  second: (vehicle) => {
    // The word under the date appears only when dueOf reports this very kind. A date it leaves out
    // stands alone.
    const due = dueOf(vehicle).find((one) => one.kind === kind)
    return due && <DueWord due={due} />
  },
})
