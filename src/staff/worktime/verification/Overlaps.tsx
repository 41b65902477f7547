/*
 * Shows which employees' hours overlap, with one paged table for each source that has pairs.
 * Overlaps adds up the counts for the heading and hands each result to OverlapTable, which asks
 * that result for just the pairs of the page on show. Each table holds its own page number, so
 * paging through one leaves the other where it is.
 */
import { useState } from 'react'
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, More, Pages, Section, Table, useKitTexts } from '@/core/ui'
import { type EmployeeOverlap, type findCrossEmployeeOverlaps, overlapRange } from './compare'
import { formatSpan } from './writing'

const PAGE_SIZE = 20

type Found = ReturnType<typeof findCrossEmployeeOverlaps>

function OverlapTable({ title, overlaps }: { title: string; overlaps: Found }) {
  const { t } = useLanguage()
  // Pages count from 1. The panel gives Overlaps the chosen employee as its key, so choosing
  // another one mounts the tables anew on page 1.
  const [page, setPage] = useState(1)
  const { locale } = useKitTexts()
  const columns: Column<EmployeeOverlap>[] = [
    {
      key: 'date',
      head: t('verification.date'),
      phone: 'meta',
      cell: ({ other }) => writeDay(other.start.slice(0, 10), locale, { brief: true }),
    },
    { key: 'employee1', head: t('verification.employee1'), phone: 'title', cell: ({ one }) => one.name },
    { key: 'range1', head: t('verification.hours'), cell: ({ one }) => formatSpan(one) },
    { key: 'employee2', head: t('verification.employee2'), phone: 'meta', cell: ({ other }) => other.name },
    { key: 'range2', head: t('verification.hours'), cell: ({ other }) => formatSpan(other) },
    {
      key: 'overlap',
      head: t('verification.overlap'),
      phone: 'state',
      cell: (both) => <Badge>{formatSpan(overlapRange(both))}</Badge>,
    },
  ]
  return (
    <Section title={title}>
      <Table
        aria-label={title}
        rows={overlaps.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE)}
        columns={columns}
        rowKey={({ one, other }) => `${one.id}_${other.id}`}
      />
      <Pages page={page} pageSize={PAGE_SIZE} total={overlaps.count} onPageChange={setPage} />
    </Section>
  )
}

/** Who was in the branch together, in the schedule and by the entries. */
export function Overlaps({ overlaps }: { overlaps: (Found & { source: 'schedule' | 'timesheet' })[] }) {
  const { t } = useLanguage()
  // A pair found in both sources counts twice: 3 in the schedule and 2 in the work time make 5.
  const all = overlaps.reduce((sum, { count }) => sum + count, 0)
  return (
    <More title={`${t('verification.overlaps')} (${all})`} late>
      {overlaps.map(({ source, ...found }) => {
        const head = t(source === 'schedule' ? 'verification.inSchedule' : 'verification.inWorkTime')
        return <OverlapTable key={source} title={`${head} (${found.count})`} overlaps={found} />
      })}
    </More>
  )
}
