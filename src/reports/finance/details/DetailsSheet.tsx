/*
 * Shows a drawer with a search field, the matching rows and a total that stays at the bottom.
 * `DetailsSheet` draws the frame with its title and days and hands everything else to `Entries`,
 * which waits for the query and keeps the search text. The sheet knows nothing of the entries'
 * fields: the callers' functions give it the text to search, the amount to add and the row to
 * draw. Searching narrows the rows but not the total.
 */
import { type ReactNode, useState } from 'react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Account, Drawer, DrawerContent, Loaded, type QueryLike, Row, Rows, SearchInput } from '@/core/ui'

/** Rows behind a figure, which add up to it. */
interface DetailsSheetProps<Entry> {
  open: boolean
  onClose: () => void
  title: ReactNode
  days: { from: string; to: string }
  from: QueryLike<Entry[]>
  searchPlaceholder: string
  /** what is searched in an entry */
  textOf: (entry: Entry) => (string | null)[]
  /**
   * Summed over all entries, so the total still matches the figure that was opened while a search
   * is on.
   */
  amountOf: (entry: Entry) => number
  countText: (found: number, all: number) => string
  /** in brackets after a sum */
  note?: (entries: Entry[]) => string
  filteredText: (entries: Entry[]) => string
  emptyText: string
  /**
   * `key` must be unique within the list, as React tells the rows apart by it.
   */
  row: (entry: Entry) => { key: string; title: ReactNode; note?: ReactNode; value: ReactNode }
}

/**
 * The rest properties are exactly what `Entries` takes, so a new list property needs no change
 * here.
 */
export function DetailsSheet<Entry>({ open, onClose, title, days, ...list }: DetailsSheetProps<Entry>) {
  return (
    <Drawer open={open} onOpenChange={(isOpen) => !isOpen && onClose()}>
      <DrawerContent title={title} description={`${shortDay(days.from)} - ${shortDay(days.to)}`}>
        <Entries {...list} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries<Entry>({
  from,
  searchPlaceholder,
  textOf,
  amountOf,
  countText,
  note,
  filteredText,
  emptyText,
  row,
}: Omit<DetailsSheetProps<Entry>, 'open' | 'onClose' | 'title' | 'days'>) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  // Trimmed and in lower case, so "  Kawa " looks for "kawa" and spaces alone count as no search.
  const wanted = search.trim().toLowerCase()
  return (
    <Loaded from={from}>
      {(entries) => {
        // A null text never matches, not even an empty search, so an entry with nothing but nulls
        // is missing from `found`.
        const found = entries.filter((entry) => textOf(entry).some((text) => text?.toLowerCase().includes(wanted)))
        // Without a search the full list is used, which keeps such entries visible and the two
        // counts equal.
        const shown = wanted ? found : entries
        return (
          <>
            <SearchInput
              aria-label={searchPlaceholder}
              placeholder={searchPlaceholder}
              value={search}
              onValueChange={setSearch}
            />
            {shown.length > 0 ? (
              <Rows className="mt-3">
                {shown.map((entry) => {
                  // React wants `key` given directly and not through a spread.
                  const { key, ...shownRow } = row(entry)
                  return <Row key={key} heavy {...shownRow} />
                })}
              </Rows>
            ) : (
              <p className="py-6 text-soft">{wanted ? t('branchFinance.details.notFound') : emptyText}</p>
            )}
            <div className="sticky bottom-0 mt-auto bg-sheet">
              <Account
                sum={{
                  label: t('branchFinance.details.total'),
                  value: entries.reduce((sum, entry) => sum + amountOf(entry), 0),
                  note: (
                    <>
                      {countText(shown.length, entries.length)}
                      {note && ` (${note(entries)})`}
                      {shown.length < entries.length && <span className="block">{filteredText(shown)}</span>}
                    </>
                  ),
                }}
              />
            </div>
          </>
        )
      }}
    </Loaded>
  )
}
