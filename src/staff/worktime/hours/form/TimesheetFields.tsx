/*
 * Draws the fields of a timesheet entry and keeps the dependent ones in step. Each keystroke
 * re-renders from the watched values, which decide the employees, rates and registers to fetch and
 * the pay to show. Changing a branch, person or time clears or moves the fields that hang on it,
 * and two effects settle the hourly rate once the rates are known. On submit, `check` looks at
 * what depends on these fetched lists and only then hands the entry to the caller's `onSubmit`.
 */
import { Trash2, TriangleAlert } from 'lucide-react'
import { type ComponentProps, useEffect } from 'react'
import type { UseFormReturn } from 'react-hook-form'
import { Link, useSearchParams } from 'react-router'
import { getPolishToday, shortDay } from '@/core/dates'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  ButtonLink,
  Combobox,
  DateInput,
  Form,
  FormField,
  formatAmount,
  MoneyInput,
  Select,
  Strip,
  SubmitButton,
  Textarea,
  TimeInput,
} from '@/core/ui'
import { daysBetween, payOf } from '../../hoursOf'
import { useOfferedEmployees } from '../../schedule/useBranchEmployees'
import { pathBack } from '../filters'
import { PayAccount } from './PayAccount'
import { endDayOf, entriesOf, type Entered, minutesOf, type Typed } from './timesheetForm'
import type { Scope } from './useScope'
import type { StoredTimesheet } from './useTimesheetWrites'
import { useFormerEmployees, useHourlyRates, useWageRegisters } from './useFormSources'

type TimesheetForm = UseFormReturn<Entered, unknown, Entered>

/**
 * Serves new and saved entries alike; `stored` is there only for a saved one. `onlyUser` fixes the
 * person, and without `decidesPay` the pay fields are disabled, and hidden where they have nothing
 * to tell.
 */
export function TimesheetFields({
  form,
  scope: { branches, onlyUser, decidesPay },
  stored,
  onSubmit,
  onDelete,
}: {
  form: TimesheetForm
  scope: Scope
  stored?: StoredTimesheet
  onSubmit: ComponentProps<typeof Form<Entered, Entered>>['onSubmit']
  onDelete: () => Promise<void>
}) {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  // Watching the whole form makes every change render again, so the queries, pay and warnings
  // below follow what is typed.
  const typed: Typed = form.watch()
  const { employees, isMonthly, hasLeft } = useEmployees(typed, stored)
  // The saved entry is passed to the rates only while its own person is chosen, because its rate
  // says nothing about somebody else.
  const isTheSame = stored?.user_id === typed.user_id
  const {
    data: rates = [],
    isSuccess,
    isPlaceholderData,
  } = useHourlyRates(typed.user_id, typed.work_date_start, isTheSame ? stored : undefined)
  // Placeholder rates are not an answer for the present person and day. Without this check a valid
  // rate could be cleared, or the note about missing rates shown, while the real ones are still
  // loading.
  const knowsRates = isSuccess && !isPlaceholderData
  // The register that the saved entry was paid from, or null if there was none. It goes along with
  // the lookup of registers, and further down it tells a new cash payout from one already
  // recorded.
  const paidFrom = stored?.cash_register_id ?? null
  const { data: registers = [], isSuccess: knowsRegisters } = useWageRegisters(typed.branch_id, paidFrom)
  const { setValue } = form

  // A new entry with exactly one possible rate gets it without asking. A saved entry is left
  // alone, so opening it never changes its rate.
  const onlyRate = !stored && rates.length === 1 ? rates[0]!.id : null
  useEffect(() => {
    // The effect depends on the id and not on `rates`, whose empty default is a new array on each
    // render.
    if (onlyRate) setValue('hourly_rate_id', onlyRate)
  }, [onlyRate, setValue])
  const { hourly_rate_id: rateId } = typed
  // True when the chosen rate is missing from the rates of the newly chosen day. Say rate A was
  // picked for 31 May and June offers only B: A is not found, and the effect below puts B in its
  // place. With two rates on offer `onlyRate` is null, so the field is emptied and has to be
  // chosen again.
  const isOfOtherDay = Boolean(!stored && knowsRates && rateId && !rates.some(({ id }) => id === rateId))
  useEffect(() => {
    if (isOfOtherDay) setValue('hourly_rate_id', onlyRate)
  }, [isOfOtherDay, onlyRate, setValue])

  // the time clock knows which of two equal hours it was
  const isAsClocked = stored && minutesOf(entriesOf(stored)) === minutesOf(typed)
  // If the stored and the typed times both give 480 minutes, the stored `worked_minutes` stands,
  // whatever it says. Once the typed times give 540, those count.
  const minutes = isAsClocked ? stored.worked_minutes : minutesOf(typed)
  // An end before the start gives negative minutes, which are counted as 0 here so that the pay
  // shown does not go below the bonus. A rate that is not in the list is passed as null.
  const pay = payOf({
    worked_minutes: Math.max(0, minutes ?? 0),
    hourly_rate: rates.find(({ id }) => id === typed.hourly_rate_id)?.hourly_rate ?? null,
    bonus_amount: typed.bonus_amount,
  })
  // Found only for a cash payment whose register is in the loaded list; the warning about the cash
  // hangs on it.
  const register = typed.payment_method === 'cash' && registers.find(({ id }) => id === typed.cash_register_id)

  // Returns messages by field name, where an empty string means that the field is in order. These
  // checks sit here because they need the loaded employees and registers.
  const check: typeof onSubmit = (entry, changes, before) => {
    const isKnown = registers.some(({ id }) => id === entry.cash_register_id)
    // Somebody whose person is fixed gets no message about having left, as they could not choose
    // another one. A rate is needed unless the salary is monthly. For cash the message tells three
    // cases apart: the branch has no registers, the chosen one is not among them, or none was
    // chosen.
    const wrong = {
      user_id: hasLeft && !onlyUser ? t('workHoursForm.notThere') : '',
      hourly_rate_id: entry.hourly_rate_id || isMonthly ? '' : t('workHoursForm.rateRequired'),
      payment_method: entry.payment_method ? '' : t('workHoursForm.choosePayment'),
      cash_register_id:
        entry.payment_method !== 'cash' || isKnown
          ? ''
          : t(
              registers.length === 0
                ? 'workHoursForm.noRegisters'
                : entry.cash_register_id
                  ? 'workHoursForm.otherBranch'
                  : 'workHoursForm.cashRegisterRequired',
            ),
    }
    // A register that is not on offer is taken out of the form, as the list could not show it. The
    // message was worked out beforehand, so it still names the real reason.
    if (entry.cash_register_id && wrong.cash_register_id) setValue('cash_register_id', null)
    if (Object.values(wrong).some(Boolean)) return wrong
    return onSubmit(entry, changes, before)
  }
  /** A shift past midnight ends on the next day without being told, unless somebody has chosen a later one. */
  const change = (changes: Partial<Typed>) => {
    // `typed` comes from the last render and does not yet hold the value just entered, so the
    // change is laid over it.
    const now = { ...typed, ...changes }
    // Judged by the dates before the change. With a start on 10 June, an end on the 9th, 10th or
    // 11th follows, while an end on the 13th was chosen on purpose and stays. A missing date also
    // follows.
    const follows =
      !typed.work_date_start ||
      !typed.work_date_end ||
      Math.abs(daysBetween(typed.work_date_end, typed.work_date_start)) <= 1
    // Without a computable end day the field is emptied. `shouldDirty` is needed because nobody
    // touched this field, and `setValue` alone would not mark it as changed.
    if (follows) setValue('work_date_end', endDayOf(now) ?? '', { shouldDirty: true })
  }
  // The account of the pay stands twice, inside the form on narrow screens and beside it on wide
  // ones, with CSS showing one. Somebody who may not decide the pay still sees an existing bonus
  // or a cash payment, but disabled. The note on the day of the payout appears only for a cash
  // payment not yet recorded whose work day is not today in Poland.
  return (
    <div className="k-rest grid grid-cols-1 items-start justify-between gap-x-10 lg:grid-cols-[minmax(0,40rem)_minmax(19rem,25rem)] xl:gap-x-12">
      <Form
        form={form}
        onSubmit={check}
        foot={
          <ActionBar
            apart={
              stored && (
                <PermissionGate module="work_hours" action="delete">
                  <Button variant="plain" className="text-red" icon={Trash2} onClick={() => void onDelete()}>
                    {t('workHoursForm.deleteEntry')}
                  </Button>
                </PermissionGate>
              )
            }
          >
            <ButtonLink to={pathBack(address)}>{t('workHoursForm.cancel')}</ButtonLink>
            <SubmitButton>{t(stored ? 'workHoursForm.save' : 'workHoursForm.add')}</SubmitButton>
          </ActionBar>
        }
      >
        <FormField form={form} name="branch_id" label={t('workHoursForm.branch')} short>
          {(field) => (
            <Select
              {...field}
              placeholder={t('workHoursForm.selectBranch')}
              options={branches.map(({ id, name }) => ({ value: id, label: name }))}
              onValueChange={(branch) => {
                field.onValueChange(branch)
                // Registers are fetched by branch, so the old choice does not carry over.
                setValue('cash_register_id', null)
                // A new entry starts over with the people of the other branch. A saved entry keeps
                // its person, and so does a form with a fixed one.
                if (!stored && !onlyUser) setValue('user_id', null as never)
              }}
            />
          )}
        </FormField>
        <FormField form={form} name="user_id" label={t('workHoursForm.employee')} short disabled={onlyUser !== null}>
          {(field) => (
            <Combobox
              {...field}
              placeholder={t('workHoursForm.selectEmployee')}
              options={employees.map(({ id, name }) => ({ value: id, label: name || t('workHoursForm.noName') }))}
              onValueChange={(person) => {
                field.onValueChange(person)
                // Rates belong to a person. For a new entry the effect above fills in the next
                // person's rate if there is just one.
                setValue('hourly_rate_id', null)
              }}
            />
          )}
        </FormField>
        <FormField form={form} name="work_date_start" label={t('workHoursForm.startDate')} short>
          {(field) => (
            <DateInput
              {...field}
              onValueChange={(work_date_start) => {
                field.onValueChange(work_date_start)
                // A later start date takes the end date along, unless the two lay more than a day
                // apart.
                change({ work_date_start })
              }}
            />
          )}
        </FormField>
        <FormField form={form} name="clock_in" label={t('workHoursForm.startTime')} short>
          {(field) => (
            <TimeInput
              {...field}
              onValueChange={(clock_in) => {
                field.onValueChange(clock_in)
                // The start time can decide whether the shift crosses midnight, so the end date is
                // worked out again.
                change({ clock_in })
              }}
            />
          )}
        </FormField>
        <FormField form={form} name="work_date_end" label={t('workHoursForm.endDate')} short>
          {(field) => <DateInput {...field} />}
        </FormField>
        <FormField form={form} name="clock_out" label={t('workHoursForm.endTime')} short>
          {(field) => (
            <TimeInput
              {...field}
              onValueChange={(clock_out) => {
                field.onValueChange(clock_out)
                // From 22:00, changing the end from 23:00 to 06:00 moves the end date to the next
                // day.
                change({ clock_out })
              }}
            />
          )}
        </FormField>
        <FormField
          form={form}
          name="hourly_rate_id"
          label={t('workHoursForm.hourlyRate')}
          required={!isMonthly}
          short
          help={
            isMonthly
              ? t('workHoursForm.monthlySalaryNote')
              : knowsRates && rates.length === 0 && <NoRates userId={typed.user_id} />
          }
        >
          {(field) => (
            <Select
              {...field}
              placeholder={t(isMonthly ? 'workHoursForm.monthlySalary' : 'workHoursForm.selectRate')}
              options={[
                ...(isMonthly ? [{ value: null, label: t('workHoursForm.monthlySalary') }] : []),
                ...rates.map(({ id, rate_name, hourly_rate }) => ({
                  value: id,
                  label: `${rate_name} - ${formatAmount(hourly_rate)} zł/h`,
                })),
              ]}
            />
          )}
        </FormField>
        {(decidesPay || typed.bonus_amount !== null) && (
          <FormField
            form={form}
            name="bonus_amount"
            label={`${t('workHoursForm.bonus')} (zł)`}
            short
            disabled={!decidesPay}
          >
            {(field) => <MoneyInput {...field} placeholder="0,00" />}
          </FormField>
        )}
        {(decidesPay || typed.payment_method === 'cash') && (
          <FormField
            form={form}
            name="payment_method"
            label={t('workHoursForm.paymentMethod')}
            required
            short
            disabled={!decidesPay}
          >
            {(field) => (
              <Strip
                {...field}
                options={(['transfer', 'cash'] as const).map((value) => ({
                  value,
                  label: t(`workHoursForm.${value}`),
                }))}
              />
            )}
          </FormField>
        )}
        {typed.payment_method === 'cash' && (
          <FormField
            form={form}
            name="cash_register_id"
            label={t('workHoursForm.cashRegister')}
            required
            short
            disabled={!decidesPay}
            help={knowsRegisters && registers.length === 0 && t('workHoursForm.noRegisters')}
          >
            {(field) => (
              <Select
                {...field}
                placeholder={t('workHoursForm.choose')}
                options={registers.map(({ id, name }) => ({ value: id, label: name }))}
              />
            )}
          </FormField>
        )}
        {register && decidesPay && (
          <Alert variant="wait">
            <TriangleAlert aria-hidden />
            <b>{t('workHoursForm.checkCash', { register: register.name.toUpperCase() })}</b>
            {/* a payout stays on the day when it was made */}
            {!paidFrom && typed.work_date_start && typed.work_date_start !== getPolishToday() && (
              <p>
                {t('workHoursForm.paidOn')} <b>{shortDay(getPolishToday())}</b>{' '}
                {t('workHoursForm.notWorkDay', { day: shortDay(typed.work_date_start) })}
              </p>
            )}
          </Alert>
        )}
        <FormField form={form} name="notes" label={t('workHoursForm.notes')}>
          {(field) => <Textarea {...field} rows={3} />}
        </FormField>
        <div className="lg:hidden">
          <PayAccount minutes={minutes} pay={pay} />
        </div>
      </Form>
      <div className="sticky top-4 max-lg:hidden">
        <PayAccount minutes={minutes} pay={pay} />
      </div>
    </div>
  )
}

/**
 * Explains why there is no rate to choose. Only those who may view employees also get the link to
 * the person's contracts.
 */
function NoRates({ userId }: { userId: string | null }) {
  const { t } = useLanguage()
  return (
    <>
      {t('workHoursForm.noRates')}{' '}
      <PermissionGate module="employees" action="view">
        <Link className="underline" to={`/dashboard/employees/${userId}?tab=employment`}>
          {t('workHoursForm.openContracts')}
        </Link>
      </PermissionGate>
    </>
  )
}

/** Somebody with a monthly salary needs no rate. */
function useEmployees({ branch_id, user_id, work_date_start }: Typed, stored: StoredTimesheet | undefined) {
  // `working` is undefined until it has loaded, which `hasLeft` below relies on, while `employees`
  // is the list to offer.
  const { working, employees } = useOfferedEmployees(branch_id, stored)
  const { data: former } = useFormerEmployees(branch_id, work_date_start)
  // Searches both lists, so the type of payment is also known for somebody who has left since.
  const known = [...(working ?? []), ...(former ?? [])].find(({ id }) => id === user_id)
  // A person in both lists is offered once, by the entry from `employees`.
  const offered = new Set(employees.map(({ id }) => id))
  // `hasLeft` waits for both lists, as a person missing from a half-loaded list proves nothing,
  // and it never applies to a saved entry. When the person is in neither list, a saved entry
  // without a rate is taken as monthly pay, so it can be saved again without one.
  return {
    employees: [...employees, ...(former ?? []).filter(({ id }) => !offered.has(id))],
    /** He was chosen for another day, on which he still worked there. */
    hasLeft: Boolean(!stored && !known && working && former),
    isMonthly: known ? known.payment_type === 'monthly' : Boolean(stored && !stored.hourly_rate_id),
  }
}
