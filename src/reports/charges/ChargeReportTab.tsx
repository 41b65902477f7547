/*
 * Shows what one branch charged in a period, either deposits or single-use fees, and saves the
 * same figures as a file. The chosen branch and period form the key of the query, so changing
 * either reads a new report. The loaded report feeds both the figures on the page and the export,
 * which thus needs no second read. The texts and the query key follow the kind of charge, while
 * the layout is shared.
 */
import { useQuery } from '@tanstack/react-query'
import { Download } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday, type Period, PERIODS, periodOf, type PeriodPreset, writeDay } from '@/core/dates'
import { saveFile } from '@/core/files/saveFile'
import { useOrganization } from '@/core/organisation'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Button,
  DateRangeInput,
  type Days,
  EmptyState,
  formatAmount,
  formatWhole,
  Loaded,
  PageTools,
  Section,
  Select,
  SkeletonLines,
  Stat,
  Table,
} from '@/core/ui'
import { useReportBranches } from '../page/useReportBranches'
import { WithBranches } from '../page/WithBranches'
import { chargesFile } from './chargesFile'
import { type Charge, type ChargeReport, readCharges } from './readCharges'

/** An own choice begins with the month as long as nothing is chosen. */
const resolve = (preset: PeriodPreset, own: Days | null): Period =>
  periodOf(preset, own?.from ?? `${getPolishToday().slice(0, 7)}-01`, own?.to ?? null)

/** What a branch charged on top of its products, by type and by product. */
export function ChargeReportTab({ charge }: { charge: Charge }) {
  const { t, locale } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const place = useReportBranches()
  const branches = place.accessibleBranches
  const [chosen, choose] = useState<string | null>(null)
  // A choice holds as long as the branch is among the accessible ones; otherwise the first branch
  // takes its place. Null remains when there are none, and then nothing is read.
  const branchId = branches.find(({ id }) => id === chosen)?.id ?? branches[0]?.id ?? null
  const [preset, setPreset] = useState<PeriodPreset>('this_month')
  const [custom, setCustom] = useState<Days | null>(null)
  // Kept apart from the preset and the own days because it is what the query reads. It is worked
  // out when a choice is made and not on each render, so both handlers below must set it along
  // with their own state.
  const [period, setPeriod] = useState<Period>(() => periodOf('this_month', null, null))
  const report = useQuery({
    queryKey: [
      charge === 'deposits' ? 'deposit-report' : 'sup-report',
      organizationId,
      branchId,
      period.from,
      period.to,
    ],
    // The query is enabled only with a branch, which is what allows the assertion here. The signal
    // lets a long reading be cancelled when its result is no longer wanted.
    queryFn: ({ signal }) => readCharges(charge, branchId!, period, signal),
    enabled: Boolean(organizationId && branchId),
  })
  // The button is disabled until there is data, so the assertion holds when this runs.
  const save = () => {
    const { name, text } = chargesFile(charge, report.data!, period)
    saveFile(new Blob([text], { type: 'text/csv;charset=utf-8;' }), name)
  }
  return (
    <>
      <PageTools
        branch={{ branches, value: branchId, onValueChange: choose }}
        filters={
          <>
            <Select
              aria-label={t('charges.period')}
              options={PERIODS.map((value) => ({ value, label: t(`charges.presets.${value}`) }))}
              value={preset}
              onValueChange={(value) => {
                // Switching to the custom preset before any days are chosen already gives a
                // period: on 17 June 2026 it begins with 2026-06-01. Days chosen earlier are kept
                // and apply again when the user comes back to it.
                setPreset(value)
                setPeriod(resolve(value, custom))
              }}
            />
            {preset === 'custom' && (
              <DateRangeInput
                aria-label={t('charges.presets.custom')}
                value={custom}
                onValueChange={(days) => {
                  setCustom(days)
                  setPeriod(resolve('custom', days))
                }}
              />
            )}
          </>
        }
        second={
          <Button icon={Download} disabled={!report.data} onClick={save}>
            {t('charges.export')}
          </Button>
        }
      />
      <p className="mt-1 mb-4 text-sm text-soft">
        {writeDay(period.from, locale)} - {writeDay(period.to, locale)}
      </p>
      <WithBranches place={place} empty={<EmptyState title={t('charges.noBranch')} />}>
        <Loaded from={report} skeleton={<SkeletonLines lines={8} />}>
          {(found) => <Report charge={charge} report={found} />}
        </Loaded>
      </WithBranches>
    </>
  )
}

/**
 * Lays out the totals, then the sums by type beside the best products. It expects a finished
 * report and calculates nothing itself.
 */
function Report({ charge, report }: { charge: Charge; report: ChargeReport }) {
  const { t } = useLanguage()
  // Puts the kind of charge into the key, so 'value' becomes charges.deposits.value or
  // charges.sup.value. The type is taken from the deposits, hence both groups need the same keys.
  const say = (key: TextIn<'charges.deposits'>) => t(`charges.${charge}.${key}`)
  return (
    <>
      <div className="flex flex-wrap items-end gap-x-12 gap-y-4">
        <Stat hero label={say('value')} value={formatAmount(report.totalValue)} unit="zł" note={say('valueNote')} />
        <Stat label={say('count')} value={formatWhole(report.totalQuantity)} note={say('countNote')} />
        <Stat label={t('charges.orders')} value={formatWhole(report.orderCount)} note={say('ordersNote')} />
        <Stat label={say('average')} value={formatAmount(report.avgPerOrder)} unit="zł" note={say('averageNote')} />
      </div>
      <div className="mt-8 grid items-start gap-x-14 gap-y-8 xl:grid-cols-2">
        <div>
          <Section title={say('types')}>
            <Charged entries={report.byType} heads={[say('type'), t('charges.quantity'), t('charges.value')]} />
          </Section>
        </div>
        <div>
          <Section title={say('top')}>
            <Charged
              entries={report.byProduct}
              heads={[t('charges.product'), say('topQuantity'), say('topValue')]}
              isRanked
            />
          </Section>
        </div>
      </div>
    </>
  )
}

/**
 * One table for both lists, since types and products have the same shape. Names serve as row keys,
 * which works because the report merges entries of the same part and name and each list holds a
 * single part.
 */
function Charged({
  entries,
  heads: [name, quantity, value],
  isRanked = false,
}: {
  entries: ChargeReport['byType']
  heads: [name: string, quantity: string, value: string]
  isRanked?: boolean
}) {
  const { t } = useLanguage()
  return (
    <Table
      rows={entries}
      rowKey={(entry) => entry.name}
      empty={t('charges.none')}
      columns={[
        {
          key: 'name',
          head: name,
          phone: 'title',
          className: 'k-grows',
          // The rank is the place in the list, so it is right only while the entries arrive sorted
          // by value, as the report delivers them.
          cell: (entry) =>
            isRanked ? (
              <>
                <span className="mr-2 text-soft">#{entries.indexOf(entry) + 1}</span>
                {entry.name}
              </>
            ) : (
              entry.name
            ),
        },
        {
          key: 'quantity',
          head: quantity,
          number: true,
          phone: 'meta',
          cell: (entry) => t('charges.pieces', { count: formatWhole(entry.quantity) }),
        },
        { key: 'value', head: value, money: true, phone: 'sum', cell: ({ amount }) => amount },
      ]}
    />
  )
}
