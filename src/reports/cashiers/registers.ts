import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { readUnconfirmed } from '@/pos/shifts'

export interface ReportPlace {
  id: string
  name: string
}

/** The registers of all branches whose report of a day is missing, those of the branch that is looked at first. */
export async function readRegisters(branches: readonly ReportPlace[], first: string | null, day: string) {
  const ordered = branches.toSorted((one, other) => Number(other.id === first) - Number(one.id === first))
  const answers = await Promise.allSettled(ordered.map(({ id }) => readUnconfirmed(id, day)))
  const registers = answers.flatMap((answer, place) =>
    answer.status === 'fulfilled'
      ? answer.value.map((register) => ({
          ...register,
          branch_id: ordered[place]!.id,
          cash_register_name: `${ordered[place]!.name} — ${register.cash_register_name}`,
        }))
      : [],
  )
  // where a branch was not read, one may be missing after all
  const failure = answers.find((answer) => answer.status === 'rejected')
  if (failure && registers.length === 0) throw failure.reason
  return registers
}

/** What has been confirmed for a day already. */
export async function readExistingReports(branches: readonly ReportPlace[], day: string) {
  const reports = await fetchRows(
    backendClient
      .from('pos_fiscal_report_confirmations')
      .select(['branch_id', 'fiscal_amount', { cash_registers: ['name'] }])
      .in(
        'branch_id',
        branches.map(({ id }) => id),
      )
      .eq('report_date', day),
  )
  return reports.map(({ branch_id, fiscal_amount, cash_registers }) => ({
    branch_name: branches.find(({ id }) => id === branch_id)?.name ?? '',
    register_name: cash_registers?.name ?? '',
    fiscal_amount,
  }))
}
