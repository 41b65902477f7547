/*
 * Shows the entries of a month or a week in one table. The two views differ only in their title
 * and in the flag that chooses the columns.
 */
import { useLanguage } from '@/core/texts'
import { EmptyState, type QueryLike, Table } from '@/core/ui'
import type { ListedEntry } from '../useScheduleEntries'
import { useColumns } from './useColumns'

export interface ListProps {
  /**
   * Gives the table its rows and also the state of the query.
   */
  from: QueryLike<ListedEntry[]>
  /** Missing for who may not change entries. */
  onOpen?: (id: string) => void
}

/**
 * Rows are opened by id. Without onOpen the table gets no handler at all, rather than one that
 * does nothing.
 */
function EntryList({ from, onOpen, ofWeek, title }: ListProps & { ofWeek: boolean; title: string }) {
  const { t } = useLanguage()
  return (
    <Table<ListedEntry>
      aria-label={title}
      rows={from.data}
      from={from}
      columns={useColumns(ofWeek)}
      onOpen={onOpen && (({ id }) => onOpen(id))}
      empty={<EmptyState title={t('schedules.noEntriesInSchedule')}>{t('schedules.noEntriesYet')}</EmptyState>}
    />
  )
}

export function MonthListView(props: ListProps) {
  const { t } = useLanguage()
  return <EntryList {...props} ofWeek={false} title={t('schedules.listMonth')} />
}

export function WeekListView(props: ListProps) {
  const { t } = useLanguage()
  return <EntryList {...props} ofWeek title={t('schedules.listWeek')} />
}
