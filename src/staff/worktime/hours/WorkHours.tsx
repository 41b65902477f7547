/*
 * Shows the hours worked in a branch under three tabs: entries, absences and a summary.
 * `useFilters` combines what was chosen with what the permissions allow, and the resulting filters
 * feed both queries, the summary and the addresses of the forms. The same filters written as a
 * string also tell whether the remembered page numbers still apply. Choices made here stay in
 * component state and are not written to the address.
 */
import { BookOpen, CalendarPlus, Nfc, Plus } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { writeMonth } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { PermissionGate, usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  ButtonLink,
  DropdownMenuItem,
  EmptyState,
  MonthInput,
  MonthStepper,
  PageHeader,
  Select,
  TabPanel,
  Tabs,
} from '@/core/ui'
import { WorkSummary } from '../earnings/WorkSummary'
import { filterParameters, monthsOf, type WorkHoursFilters } from './filters'
import { AbsenceList } from './list/AbsenceList'
import { TimesheetList } from './list/TimesheetList'
import { useAbsences } from './useAbsences'
import { useTimesheets } from './useTimesheets'
import { useWorkHoursPeople } from './useWorkHoursPeople'

const documentation = '/dokumentacja/czas-pracy-przeglad'
const clock = '/dashboard/work-hours/nfc'
const leaveForm = '/dashboard/work-hours/leave-form'

/**
 * One list serves both as the type and as the check of the address's `tab` at run time.
 */
const views = ['entries', 'leave', 'summary'] as const
type View = (typeof views)[number]

/** The branch, person and months that the page shows; the address names them once, when the page opens. */
function useFilters() {
  // The address is read only for the first state below, so a later change of its parameters does
  // not move the filters of a page that is already open.
  const [address] = useSearchParams()
  const userId = useSignedIn().user?.id ?? null
  const { getEmployeeVisibilityScope } = usePermissions()
  const { allBranches, assignedBranches, loading } = useUserBranches({
    moduleName: 'work_hours',
    includeInactive: true,
  })
  const [chosen, setChosen] = useState(() => ({
    branch: address.get('branch'),
    employee: address.get('employee'),
    ...monthsOf(address),
  }))
  // With the scope "all" somebody may choose among all branches. Any other scope, "own" included,
  // gets only the assigned ones.
  const scope = getEmployeeVisibilityScope('work_hours')
  const isOwn = scope === 'own'
  const branches = scope === 'all' ? allBranches : assignedBranches
  // The choice is looked up again on each render, because the list may arrive later or lack the
  // branch from the address. Then the first branch stands in, and null remains only while the list
  // is empty.
  const branch = (branches.find(({ id }) => id === chosen.branch) ?? branches[0])?.id ?? null
  const { monthFrom, monthTo } = chosen
  // The second argument is false for somebody who sees only their own hours, as the list of people
  // is not offered to them.
  const people = useWorkHoursPeople({ branchId: branch, monthFrom, monthTo }, !isOwn)
  // A branch with a single person shows that person by name instead of "all", but only until
  // somebody makes a choice: `chosen.employee` goes first, even when it is "all".
  const only = people?.length === 1 ? people[0]!.id : 'all'
  // With the scope "own" the signed-in user replaces any employee named in the address.
  const filters: WorkHoursFilters = {
    branch,
    employee: isOwn ? (userId ?? 'all') : (chosen.employee ?? only),
    monthFrom,
    monthTo,
  }
  return {
    filters,
    branches,
    people: people ?? [],
    isOwn,
    loading,
    // Changes that belong together go into one call, as the month stepper does with both months,
    // because each call starts from the `chosen` of this render.
    change: (changes: Partial<typeof chosen>) => setChosen({ ...chosen, ...changes }),
  }
}

/** The time worked in a branch and who was absent, by month. */
export default function WorkHours() {
  const { t, currentLanguage } = useLanguage()
  const [address] = useSearchParams()
  const { filters, branches, people, isOwn, loading, change } = useFilters()
  // An unknown or missing `tab` opens the entries.
  const [view, setView] = useState<View>(() => views.find((one) => one === address.get('tab')) ?? 'entries')
  // This string does two jobs: it is the query part of the links to the forms, and it marks which
  // filters the page numbers belong to.
  const parameters = filterParameters(filters)
  // a page belongs to what it was opened for
  const [pages, setPages] = useState({ of: parameters, entries: 1, leave: 1 })
  // Comparing here needs no effect to reset the pages. On page 3 of June's entries, a step to July
  // changes `parameters`, and the same render already asks for page 1. Until somebody turns a page
  // there, a step back to June finds page 3 again.
  const { entries: entriesPage, leave: leavePage } = pages.of === parameters ? pages : { entries: 1, leave: 1 }
  // Starts from the valid page numbers and not from `pages`, so a number left over from other
  // filters is not stamped with the present ones. Turning the entries keeps the page of the
  // absences, and the other way round.
  const turn = (to: Partial<Record<View, number>>) =>
    setPages({ entries: entriesPage, leave: leavePage, ...to, of: parameters })

  const { branch, employee, monthFrom, monthTo } = filters
  // The filters say "all" where the queries expect null for no particular person.
  const shown = { branchId: branch, userId: employee === 'all' ? null : employee, monthFrom, monthTo }
  // Both lists are asked for whichever tab is open, since the tabs show their totals.
  const entries = useTimesheets(shown, entriesPage)
  const absences = useAbsences(shown, leavePage)

  // Somebody without a name gets the "no name" text only while still there. A named person who
  // left is shown as the name followed by the note, and a nameless one who left as the note alone.
  const name = ({ name: known, hasLeft }: (typeof people)[number]) =>
    [known || (!hasLeft && t('workHoursPage.noName')), hasLeft && t('workHoursPage.left')].filter(Boolean).join(' ')
  // Placed twice below, in the header for wide screens and among the filters for narrow ones, with
  // CSS hiding one of them. An emptied input is ignored, so `monthTo` always keeps a month, and
  // `min` offers none before the first month.
  const lastMonth = (
    <span className="flex items-center gap-2">
      {t('workHoursPage.monthTo')}
      <MonthInput
        aria-label={t('workHoursPage.monthToLong')}
        className="grow"
        brief
        value={monthTo}
        min={monthFrom}
        onValueChange={(month) => month && change({ monthTo: month })}
      />
    </span>
  )
  // The empty state waits for `loading` to end, otherwise it would flash before the branches
  // arrive. A total of zero is passed to a tab as undefined, so no count stands there. The button
  // for adding needs a branch and follows the tab: an absence under "leave", an entry elsewhere.
  return (
    <>
      <PageHeader
        title={t('workHoursPage.title')}
        note={
          monthTo !== monthFrom && (
            <span className="lg:hidden">{`${t('workHoursPage.monthTo')} ${writeMonth(monthTo, currentLanguage)}`}</span>
          )
        }
        when={
          <>
            <MonthStepper
              brief
              value={monthFrom}
              onValueChange={(month) => change({ monthFrom: month, monthTo: month })}
            />
            <span className="max-lg:hidden">{lastMonth}</span>
          </>
        }
        branch={{ branches, value: branch, onValueChange: (id) => change({ branch: id }) }}
        filters={
          <>
            <span className="lg:hidden">{lastMonth}</span>
            {!isOwn && (
              <Select
                aria-label={t('workHoursPage.employee')}
                value={employee}
                onValueChange={(id) => change({ employee: id })}
                options={[
                  { value: 'all', label: t('workHoursPage.allEmployees') },
                  ...people.map((person) => ({ value: person.id, label: name(person) })),
                ]}
              />
            )}
          </>
        }
        action={
          branch && (
            <PermissionGate module="work_hours" action="create">
              {view === 'leave' ? (
                <ButtonLink variant="primary" icon={CalendarPlus} to={`${leaveForm}?${parameters}`}>
                  {t('workHoursPage.addAbsence')}
                </ButtonLink>
              ) : (
                <ButtonLink variant="primary" icon={Plus} to={`/dashboard/work-hours/form?${parameters}`}>
                  {t('workHoursPage.addEntry')}
                </ButtonLink>
              )}
            </PermissionGate>
          )
        }
      >
        <ButtonLink variant="plain" to={clock} icon={Nfc} title={t('workHoursPage.nfcRegistration')}>
          <span className="max-md:sr-only">{t('workHoursPage.nfcRegistration')}</span>
        </ButtonLink>
        <ActionMenu label={t('workHoursPage.actions')}>
          <DropdownMenuItem icon={BookOpen} onClick={() => window.open(documentation, '_blank', 'noopener,noreferrer')}>
            {t('workHoursPage.documentation')}
          </DropdownMenuItem>
        </ActionMenu>
      </PageHeader>
      {!branch && !loading ? (
        <EmptyState title={t('workHoursPage.noBranch')}>{t('workHoursPage.noBranchText')}</EmptyState>
      ) : (
        <Tabs
          aria-label={t('workHoursPage.tabs')}
          value={view}
          onValueChange={setView}
          tabs={[
            { value: 'entries', label: t('workHoursPage.tabWorkHours'), count: entries.data?.total || undefined },
            { value: 'leave', label: t('workHoursPage.tabAbsences'), count: absences.data?.total || undefined },
            { value: 'summary', label: t('workHoursPage.tabSummary') },
          ]}
        >
          <TabPanel value="entries">
            <TimesheetList
              from={entries}
              page={entriesPage}
              onPageChange={(page) => turn({ entries: page })}
              parameters={parameters}
            />
          </TabPanel>
          <TabPanel value="leave">
            <AbsenceList
              from={absences}
              page={leavePage}
              onPageChange={(page) => turn({ leave: page })}
              editPath={(id) => `${leaveForm}?edit=${id}&${parameters}`}
            />
          </TabPanel>
          <TabPanel value="summary">
            <WorkSummary shown={shown} parameters={`${parameters}&tab=summary`} />
          </TabPanel>
        </Tabs>
      )}
    </>
  )
}
