/*
 * Leads through two drawers: the first finds a shift by date, branch and employee, the second
 * offers it to colleagues. The shift held in offered decides which one is open: null shows the
 * search, a found shift closes it and opens the request. Within the search each choice narrows the
 * next, so changing an earlier one clears what was picked after it. Leaving either drawer ends the
 * whole process.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Combobox,
  DateInput,
  Drawer,
  DrawerContent,
  Field,
  Loaded,
  Row,
  Rows,
  Select,
} from '@/core/ui'
import { shortTime } from '../hoursOf'
import { useBranchEmployees } from '../schedule/useBranchEmployees'
import { ReplacementRequestDialog } from './ReplacementRequestDialog'
import type { OfferedShift } from './useCandidates'
import { useShiftsOfDay } from './useShiftsOfDay'
import { wholeDay } from './wholeDay'

/**
 * Starting values for the search. They are read as initial state only, so later changes to the two
 * defaults do not move a search that is already mounted.
 */
type Beginning = {
  branches: readonly { id: string; name: string }[]
  defaultBranchId: string | null
  defaultDate: string | null
}

/** Finds the shift that somebody should take over, and offers it. */
export function FindReplacementDialog({
  open,
  onOpenChange,
  ...beginning
}: Beginning & { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  // Set by the Next button of the search, and the switch between the two drawers.
  const [offered, setOffered] = useState<OfferedShift | null>(null)
  // Clears the shift as well as closing; otherwise the next opening would skip the search and go
  // straight to the request for the old shift.
  const close = () => {
    setOffered(null)
    onOpenChange(false)
  }
  return (
    <>
      <Drawer open={open && !offered} onOpenChange={(next) => !next && close()}>
        <DrawerContent title={t('findReplacement.title')} description={t('findReplacement.description')}>
          <Search {...beginning} onFound={setOffered} onCancel={close} />
        </DrawerContent>
      </Drawer>
      <ReplacementRequestDialog open={open} onOpenChange={close} shift={offered} />
    </>
  )
}

/**
 * Holds the choices until Next hands the picked shift to onFound; before a shift is picked that
 * button is disabled.
 */
function Search({
  branches,
  defaultBranchId,
  defaultDate,
  onFound,
  onCancel,
}: Beginning & { onFound: (shift: OfferedShift) => void; onCancel: () => void }) {
  const { t } = useLanguage()
  const today = getPolishToday()
  // Takes the default only if it lies after today: tomorrow stays, while yesterday or null becomes
  // today. This matches the minimum of the date input.
  const [date, setDate] = useState(defaultDate && defaultDate > today ? defaultDate : today)
  // Falls back to the first branch. Without any branch it is null, and the employee field stays
  // disabled.
  const [branchId, setBranch] = useState(defaultBranchId ?? branches[0]?.id ?? null)
  const [employeeId, setEmployee] = useState<string | null>(null)
  // Keeps the whole shift and not just its id, since the request needs its date and times.
  const [shift, setShift] = useState<OfferedShift | null>(null)
  const { hasModulePermission } = usePermissions()
  const userId = useSignedIn().user?.id
  const { data: working = [] } = useBranchEmployees(branchId)
  // Without the right to edit schedules only the user's own entry remains, and the list is empty
  // if he is not among the employees of the chosen branch.
  const employees = hasModulePermission('schedules', 'edit') ? working : working.filter(({ id }) => id === userId)
  // Depends on employee and day but not on the branch, which only narrows the choice of employees.
  // Before an employee is chosen the id is null and a hint stands in place of the result.
  const shifts = useShiftsOfDay(employeeId, date)
  return (
    <>
      <div className="k-form">
        <Field label={t('findReplacement.date')}>
          <DateInput
            min={today}
            value={date}
            onValueChange={(day) => {
              // Emptying the field leaves the last date in place, so there is a day to search at
              // all times.
              if (day) setDate(day)
              // The picked shift belongs to the previous day; if it stayed, Next would offer a
              // shift that is no longer in the list.
              setShift(null)
            }}
          />
        </Field>
        <Field label={t('findReplacement.branch')}>
          <Select
            value={branchId}
            onValueChange={(branch) => {
              setBranch(branch)
              // Employees are listed by branch, so the old choice may be missing from the new
              // list; the shift goes with it.
              setEmployee(null)
              setShift(null)
            }}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            placeholder={t('findReplacement.selectBranch')}
          />
        </Field>
        <Field label={t('findReplacement.employee')} disabled={!branchId}>
          <Combobox
            value={employeeId}
            onValueChange={(employee) => {
              setEmployee(employee)
              // Otherwise the shift of the previous employee would still be the one offered.
              setShift(null)
            }}
            options={employees.map(({ id, name }) => ({ value: id, label: name || t('findReplacement.noName') }))}
            placeholder={t(branchId ? 'findReplacement.selectEmployee' : 'findReplacement.selectBranchFirst')}
          />
        </Field>
      </div>
      <h3 className="mt-5">{t('findReplacement.shift')}</h3>
      {employeeId ? (
        <Loaded from={shifts}>
          {(found) =>
            found.length ? (
              <Rows aria-label={t('findReplacement.shift')}>
                {found.map((each) => (
                  <Row
                    key={each.id}
                    title={`${shortTime(each.start_time)} - ${shortTime(each.end_time)}`}
                    note={wholeDay(each.date)}
                    selected={each.id === shift?.id}
                    onOpen={() => setShift(each)}
                  />
                ))}
              </Rows>
            ) : (
              <p className="text-soft">{t('findReplacement.noShiftsForEmployee')}</p>
            )
          }
        </Loaded>
      ) : (
        <p className="text-soft">{t('findReplacement.selectEmployeeToSeeShifts')}</p>
      )}
      <ActionBar>
        <Button onClick={onCancel}>{t('findReplacement.cancel')}</Button>
        <Button variant="primary" disabled={!shift} onClick={() => shift && onFound(shift)}>
          {t('findReplacement.next')}
        </Button>
      </ActionBar>
    </>
  )
}
