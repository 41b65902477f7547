/*
 * Lists the missing timesheet entries in a drawer, where each can be explained or have its
 * explanation taken back. All entries are read at once and then filtered and paged in memory, so
 * changing a filter sends no request. Ticking an entry opens the dialog that asks for a reason,
 * while unticking takes the explanation back right away. Choosing a person opens his week beside
 * the list, and the list stays as it was.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { CalendarDays } from 'lucide-react'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Checkbox,
  Combobox,
  cx,
  Drawer,
  DrawerContent,
  Field,
  IconButton,
  Loaded,
  Pages,
  Row,
  Rows,
  Select,
} from '@/core/ui'
import { widgetsKey } from '../../grid/useWidgetReads'
import { DismissDialog } from './DismissDialog'
import { EmployeeWeek } from './EmployeeWeek'
import { allMissingKey, loadAllMissing, type MissingTimesheetEntry } from './missing'
import { useEntryForm } from './useEntryForm'
import { useExplaining } from './useExplaining'
import { useEntryWords } from './words'

const PAGE = 25

/**
 * Stands for a branch as well as an employee, because metIn makes the options of both filters from
 * it. An id met twice keeps its first position and its latest name.
 */
interface Person {
  id: string
  name: string
}

/** All entries that are missing, to be explained one by one; beside them, the week of whom one looks at. */
export function MissingTimesheetsDialog({
  open,
  onOpenChange,
  entry,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** whose employee is looked at first */
  entry: MissingTimesheetEntry | null
}) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  return (
    <Drawer
      open={open}
      onOpenChange={(next) => {
        // The caller hears of the change first, and the refetch after it is not awaited, so
        // closing does not hang on the network. The key is a prefix and reaches all queries that
        // begin with it.
        onOpenChange(next)
        // the dashboard keeps its rows until nobody looks into them
        if (!next) void cache.invalidateQueries({ queryKey: [widgetsKey] })
      }}
    >
      <DrawerContent size="large" title={t('dashboard.missingTimesheets')}>
        <Missing first={entry} />
      </DrawerContent>
    </Drawer>
  )
}

/** Each of what the entries name, once. */
const metIn = (entries: readonly MissingTimesheetEntry[], of: (entry: MissingTimesheetEntry) => Person) => [
  ...new Map(entries.map(of).map((met) => [met.id, { value: met.id, label: met.name }])).values(),
]

/**
 * Holds the filters, the page, the person looked at and the entry being explained. It sits inside
 * the drawer's content, apart from the frame that only opens and closes.
 */
function Missing({ first }: { first: MissingTimesheetEntry | null }) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization!.id
  const { shiftOf, ageOf } = useEntryWords()
  const formOf = useEntryForm()
  const { explain, takeBack, saved } = useExplaining()
  const nameOf = ({ full_name }: MissingTimesheetEntry) => full_name || t('dashboard.unknownEmployee')
  const personOf = (entry: MissingTimesheetEntry): Person => ({ id: entry.user_id, name: nameOf(entry) })

  // Here 'all' means no filter, whereas for the employee it is null.
  const [branchId, setBranch] = useState('all')
  const [employeeId, setEmployee] = useState<string | null>(null)
  const [page, setPage] = useState(1)
  // The entry handed in counts only for the first render; later changes of the prop do not move
  // the choice. Without an entry no week is open.
  const [chosen, setChosen] = useState(first && personOf(first))
  // The schedule id of the entry whose reason is being asked. Setting it opens the dialog, and
  // null closes it.
  const [dismissed, setDismissed] = useState<string | null>(null)
  // With a gcTime of 0 the list leaves the cache once the drawer's content is gone, so the next
  // opening reads it anew instead of starting from old rows.
  const found = useQuery({
    queryKey: [allMissingKey, organizationId],
    queryFn: () => loadAllMissing(organizationId),
    gcTime: 0,
  })
  // Empty until the read is done, so that the filters above the list can already be drawn.
  const all = found.data ?? []
  const ofBranch = all.filter(({ branch_id }) => branchId === 'all' || branch_id === branchId)
  // The employee filter comes last and its options are made from ofBranch. Made from listed, they
  // would shrink to the one employee already picked.
  const listed = ofBranch.filter(({ user_id }) => !employeeId || user_id === employeeId)
  // With a person chosen there are two columns; on narrow screens the list is hidden and the week
  // takes its place. Explained entries stay in the list, struck through, with the reason where the
  // age would be. While an explanation is being saved or taken back, only the checkbox of that
  // entry is disabled.
  return (
    <div className={cx(chosen && 'grid gap-8 sm:grid-cols-2')}>
      <div className={cx('min-w-0', chosen && 'max-sm:hidden')}>
        <div className="k-form mb-4">
          <Field label={t('dashboard.branch')}>
            <Select
              value={branchId}
              onValueChange={(branch) => {
                setBranch(branch)
                // The employee picked may have no entries in the new branch, where he would be
                // missing from the options and leave the list empty.
                setEmployee(null)
                // A shorter list may not reach the page one was on. On page 3 the slice runs from
                // 50 to 75, which shows nothing of a branch with 30 entries.
                setPage(1)
              }}
              options={[
                { value: 'all', label: t('dashboard.allBranches') },
                ...metIn(all, ({ branch_id, branch_name }) => ({ id: branch_id, name: branch_name })),
              ]}
            />
          </Field>
          <Field label={t('dashboard.employee')}>
            <Combobox
              value={employeeId}
              onValueChange={(employee) => {
                setEmployee(employee)
                // Back to the first page for the same reason as with the branch.
                setPage(1)
              }}
              placeholder={t('dashboard.allEmployees')}
              options={metIn(ofBranch, personOf)}
            />
          </Field>
        </div>
        <Loaded from={found}>
          {() => (
            <>
              <h3>{`${t('dashboard.missingTimesheets')} (${listed.length})`}</h3>
              {listed.length === 0 && <p className="k-soft">{t('dashboard.noMissingTimesheets')}</p>}
              <Rows>
                {listed.slice((page - 1) * PAGE, page * PAGE).map((entry) => (
                  <Row
                    key={entry.schedule_id}
                    title={<span className={cx(entry.is_explained && 'text-soft line-through')}>{nameOf(entry)}</span>}
                    note={
                      <>
                        <span className={cx(entry.is_explained && 'line-through')}>{shiftOf(entry)}</span>
                        <br />
                        {entry.is_explained ? <i>{entry.reason}</i> : ageOf(entry)}
                      </>
                    }
                    selected={chosen?.id === entry.user_id}
                    to={formOf(entry)}
                    onOpen={() => setChosen(personOf(entry))}
                  >
                    {formOf(entry) && (
                      <IconButton
                        icon={CalendarDays}
                        label={`${t('dashboard.last7Days')}: ${nameOf(entry)}`}
                        onClick={() => setChosen(personOf(entry))}
                      />
                    )}
                    <Checkbox
                      aria-label={`${t('dashboard.dismissTitle')}: ${nameOf(entry)}, ${shiftOf(entry)}`}
                      value={entry.is_explained}
                      disabled={(explain.isPending || takeBack.isPending) && saved === entry.schedule_id}
                      onValueChange={(isExplained) =>
                        isExplained ? setDismissed(entry.schedule_id) : takeBack.mutate(entry.schedule_id)
                      }
                    />
                  </Row>
                ))}
              </Rows>
              <Pages page={page} pageSize={PAGE} total={listed.length} onPageChange={setPage} />
            </>
          )}
        </Loaded>
      </div>
      {chosen && <EmployeeWeek userId={chosen.id} name={chosen.name} onClose={() => setChosen(null)} />}
      <DismissDialog
        open={dismissed !== null}
        busy={explain.isPending}
        onClose={() => setDismissed(null)}
        onDismiss={async (reason) => {
          // mutateAsync rejects when saving fails, and the return in the catch then skips the line
          // that closes the dialog.
          try {
            // The id is set here, because the dialog with this button is open only while dismissed
            // is not null.
            await explain.mutateAsync({ scheduleId: dismissed!, reason })
          } catch {
            // told already; what was typed stays
            return
          }
          // Reached only after a successful save.
          setDismissed(null)
        }}
      />
    </div>
  )
}
