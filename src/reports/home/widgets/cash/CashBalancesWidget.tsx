/*
 * Shows the cash in all registers as one total, and beside it a row for each branch. Registers are
 * split by whether they have a branch name: those with one are grouped by branch, the others share
 * a row at the end if they hold anything. Branches beyond the first few wait under a fold.
 */
import type { Procedures } from '@/core/client/schema'
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { formatAmount, formatWhole, More, Row, Rows, Stat } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'

type Register = Procedures['get_cash_balances']['rows']['row']

/**
 * 0 for an empty list; balances below 0 lower the sum.
 */
const sumOf = (registers: readonly Register[]) =>
  registers.reduce((sum, { current_balance }) => sum + current_balance, 0)

/**
 * One row for several registers: each with its own balance in the note, their sum as the value,
 * marked as wrong when that is below 0.
 */
const Held = ({ title, registers }: { title: string | null; registers: readonly Register[] }) => (
  <Row
    title={title}
    note={registers.map((register) => `${register.name} ${formatAmount(register.current_balance)}`).join(' · ')}
    value={`${formatWhole(sumOf(registers))} zł`}
    heavy
    tone={sumOf(registers) < 0 ? 'wrong' : undefined}
  />
)

/** So many branches can be taken in at a glance. */
const AT_ONCE = 6

export function CashBalancesWidget({ data: registers }: { data: Register[] }) {
  const { t, count } = useLanguage()
  // Of all registers. Those that `others` leaves out hold 0, so the rows still add up to it.
  const total = sumOf(registers)
  // of no branch, or of a closed one
  const others = registers.filter(({ branch_name, current_balance }) => branch_name === null && current_balance !== 0)
  // Grouped by id and not by name, so that two branches of the same name stay apart.
  const branches = [
    ...groupBy(
      registers.filter(({ branch_name }) => branch_name !== null),
      ({ branch_id }) => branch_id,
    ).values(),
  ]
  // Without `to` it runs to the end. Of 9 branches, `rows(0, 6)` shows the first six and `rows(6)`
  // puts 3 under the fold; with 6 or fewer there is no fold.
  const rows = (from: number, to?: number) => (
    <Rows>
      {branches.slice(from, to).map((own) => (
        <Held key={own[0]!.branch_id} title={own[0]!.branch_name} registers={own} />
      ))}
    </Rows>
  )
  return (
    <WidgetSection
      title={t('dashboard.cashBalances')}
      link={{ to: '/dashboard/cash-registers', text: t('dashboard.details') }}
    >
      <div className="k-home__cash">
        <Stat
          hero
          label={t('dashboard.totalInCash')}
          value={formatWhole(total)}
          unit="zł"
          tone={total < 0 ? 'wrong' : undefined}
          note={`${count(registers.length, 'dashboard.registers')}, ${t('dashboard.currentBalances')}`}
        />
        <div>
          {rows(0, AT_ONCE)}
          {others.length > 0 && (
            <Rows>
              <Held title={t('dashboard.otherRegisters')} registers={others} />
            </Rows>
          )}
          {branches.length > AT_ONCE && (
            <More title={count(branches.length - AT_ONCE, 'dashboard.moreBranches')} late>
              {rows(AT_ONCE)}
            </More>
          )}
        </div>
      </div>
    </WidgetSection>
  )
}
