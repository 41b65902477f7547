/*
 * Lists contract reminders with provider, kinds and day, and marks in red those that are due. Rows
 * link to the contract's form, and a last link to the whole list, only for users who may open the
 * contracts page; others see the same rows without links.
 */
import { getPolishToday, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Row, Rows } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'
import { useMayOpen } from '../../useMayOpen'
import type { ContractReminders } from './widget'

const CONTRACTS = '/dashboard/contracts'

/**
 * `total` may exceed the reminders given: with 5 of 12 here, the link below reads (12).
 */
export function ContractRemindersWidget({ data: { reminders, total } }: { data: ContractReminders }) {
  const { t, locale } = useLanguage()
  const mayOpen = useMayOpen()(CONTRACTS)
  // Compared with `reminder_date` as text, so both have to be written year first, then month and
  // day. A reminder for today is red already, one for tomorrow is not.
  const today = getPolishToday()
  const label = (group: 'contractTypes' | 'reminderTypes', code: string) =>
    t(`components.contractReminders.${group}`, code)
  return (
    <WidgetSection title={t('components.contractReminders.title')}>
      <Rows>
        {reminders.map(({ id, contract_id, contracts, description, reminder_date, reminder_type }) => (
          <Row
            key={id}
            to={mayOpen ? `${CONTRACTS}/form?edit=${contract_id}` : undefined}
            title={`${contracts?.provider ?? ''} - ${label('contractTypes', contracts?.contract_type ?? '')}`}
            note={
              <>
                {[label('reminderTypes', reminder_type), description].filter(Boolean).join(' - ')}
                <br />
                <span className={reminder_date <= today ? 'text-red' : undefined}>
                  {writeDay(reminder_date, locale)}
                </span>
              </>
            }
          />
        ))}
      </Rows>
      {total > reminders.length && mayOpen && (
        <ButtonLink
          variant="plain"
          className="-ml-4"
          to={CONTRACTS}
        >{`${t('dashboard.seeAll')} (${total})`}</ButtonLink>
      )}
    </WidgetSection>
  )
}
