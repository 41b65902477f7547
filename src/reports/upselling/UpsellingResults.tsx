/*
 * Draws the results of one configuration from rows that have already been fetched: summary
 * figures, a short list of the best and a searchable table. The summary is taken from all rows,
 * while the table and the best come from the list that listedRows has filtered by the search and
 * sorted by share. The search text is the one piece of state held here; the rest is worked out
 * again on each render. A click in either list hands the whole row to onOpen.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, cx, formatNumber, formatWhole, Pairs, SearchInput, Section, ShareBar, Stat, Table } from '@/core/ui'
import { listedRows, summaryOf, type UpsellRow } from './report'
import type { UpsellConfiguration } from './useUpselling'

/**
 * Also the least number of listed rows for which the best are shown at all: when a search leaves
 * only two, that part disappears.
 */
const PLACES = 3

/**
 * Somebody who sold in two branches has a row for each, so the employee's id alone would repeat.
 * It is the same pair by which addUp joins rows.
 */
const keyOf = ({ employee_id, branch_id }: UpsellRow) => `${employee_id} ${branch_id}`

/** How all of them did, who did best, and how everybody did. */
export function UpsellingResults({
  configuration: { name, threshold_pct: threshold },
  rows,
  onOpen,
}: {
  configuration: UpsellConfiguration
  rows: readonly UpsellRow[]
  onOpen: (row: UpsellRow) => void
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  // Taken over all rows whatever is searched, so these figures stand still while somebody types.
  // The share comes from the summed orders and is no mean of the percentages: 9 of 10 and 0 of 30
  // make 9 of 40, which is 22.5%, not 45%.
  const { main, upsold, share, below } = summaryOf(rows, threshold)
  // Can be shorter than rows even without a search, as listedRows drops those whom the backend
  // cannot name, while the number of people is rows.length.
  const listed = listedRows(rows, search)
  // A share equal to the threshold is not below it: at a threshold of 35, 35 is met and 34.9 is
  // not. The average, the table's isWrong, the bar and the status all draw the line there.
  const belowThreshold = <span className={below > 0 ? 'text-red' : 'text-herb'}>{formatWhole(below)}</span>
  return (
    <>
      <div className="mt-4 grid items-start gap-x-14 gap-y-6 sm:grid-cols-2 xl:grid-cols-[minmax(0,1fr)_minmax(0,1fr)_minmax(0,1.35fr)]">
        <Stat
          hero
          label={t('upselling.average')}
          value={<span className={share >= threshold ? 'text-herb' : 'text-red'}>{formatNumber(share)}%</span>}
          note={`${t('upselling.threshold')} ${formatNumber(threshold)}%`}
        />
        <Pairs
          pairs={[
            [t('upselling.below'), belowThreshold],
            [t('upselling.people'), formatWhole(rows.length)],
            [t('upselling.mainOrders'), formatWhole(main)],
            [t('upselling.withUpsell'), formatWhole(upsold)],
          ]}
        />
        {listed.length >= PLACES && <Best name={name} rows={listed.slice(0, PLACES)} onOpen={onOpen} />}
      </div>
      <Section
        className="mt-8"
        title={t('upselling.byPerson')}
        note={t('upselling.byPersonNote')}
        tools={
          <SearchInput
            aria-label={t('upselling.search')}
            placeholder={t('upselling.search')}
            value={search}
            onValueChange={setSearch}
          />
        }
      >
        <Table
          rows={listed}
          rowKey={keyOf}
          empty={t('upselling.notFound')}
          onOpen={onOpen}
          isWrong={({ upsell_pct }) => upsell_pct < threshold}
          columns={[
            { key: 'name', head: t('upselling.person'), phone: 'title', cell: ({ employee_name }) => employee_name },
            { key: 'branch', head: t('upselling.branch'), phone: 'meta', cell: ({ branch_name }) => branch_name },
            { key: 'main', head: t('upselling.orders'), number: true, cell: (row) => row.total_main_orders },
            { key: 'upsold', head: t('upselling.withUpsell'), number: true, cell: (row) => row.orders_with_upsell },
            {
              key: 'bar',
              head: t('upselling.share'),
              phone: 'axis',
              className: 'lg:w-[38%]',
              // The tone repeats the comparison of isWrong and of the status column; if one of
              // them changed alone, a row would contradict itself.
              cell: ({ upsell_pct }) => (
                <ShareBar value={upsell_pct} mark={threshold} tone={upsell_pct < threshold ? 'wrong' : undefined} />
              ),
            },
            {
              key: 'share',
              head: '%',
              number: true,
              phone: 'sum',
              cell: ({ upsell_pct }) => <b>{formatNumber(upsell_pct)}%</b>,
            },
            {
              key: 'status',
              head: t('upselling.status'),
              phone: 'state',
              cell: ({ upsell_pct }) =>
                upsell_pct < threshold ? (
                  t('upselling.isBelow')
                ) : (
                  <Badge icon={Check} className="text-herb">
                    {t('upselling.isMet')}
                  </Badge>
                ),
            },
          ]}
        />
      </Section>
    </>
  )
}

/**
 * Expects rows already sorted and cut to length, so the place is simply the index plus one. Equal
 * shares still get different places, in the order in which they came. The places count among those
 * found: while somebody searches, the fourth of all can stand here as the first.
 */
function Best({ name, rows, onOpen }: { name: string; rows: UpsellRow[]; onOpen: (row: UpsellRow) => void }) {
  const { t } = useLanguage()
  return (
    <section className="min-w-0 sm:max-xl:col-span-2">
      <h2 className="text-base">{t('upselling.best', { name })}</h2>
      <ol>
        {rows.map((row, place) => (
          <li key={keyOf(row)}>
            <button
              type="button"
              className="grid min-h-control w-full grid-cols-[2rem_minmax(0,1fr)_max-content] items-center text-left text-sm leading-5"
              onClick={() => onOpen(row)}
            >
              <span className={cx('text-xl font-bold', place > 0 && 'text-soft')}>{place + 1}</span>
              <span>
                <b className="block truncate">{row.employee_name}</b>
                <span className="block truncate text-xs text-soft">{row.branch_name}</span>
              </span>
              <span>
                <b>{formatNumber(row.upsell_pct)}%</b>{' '}
                <span className="text-soft">
                  {row.orders_with_upsell}/{row.total_main_orders}
                </span>
              </span>
            </button>
          </li>
        ))}
      </ol>
    </section>
  )
}
