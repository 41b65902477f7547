/*
 * Reads an interim report from a terminal in the local network and compares its total with the
 * payments the system has booked for it today. The terminal is configured first, then asked for
 * its sections, and the comparison is placed above them as text. The signed difference is also
 * returned as a number, so that the caller can warn about it. If only the comparison fails, the
 * report is still shown.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getBusinessDate } from '@/core/dates'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import { EServiceTerminal, getEServiceErrorMessage, type TerminalSummary } from '../plugins/gptomApp2App'
import { configureLanTerminal } from '../settings/tools/lanTerminal'
import { cell } from './batchLines'

type Terminal = Pick<
  Row<'payment_terminals'>,
  'id' | 'branch_id' | 'terminal_ip' | 'terminal_port' | 'cash_register_id'
>

const [NAME, COUNT, AMOUNT] = [20, 4, 10]

/** Holds the terminal's own total against what the system has booked of it today. */
async function reconcile({ id, branch_id }: Terminal, { sections = [] }: TerminalSummary) {
  // The same business date is both start and end, so the system's side covers one day, whereas the
  // terminal counts since its last reset.
  const today = getBusinessDate()
  const booked = await fetchRows(
    backendClient.call('get_terminal_payments_report', {
      p_branch_id: branch_id,
      p_date_from: today,
      p_date_to: today,
    }),
  )
  const system = booked
    .filter(({ payment_terminal_id }) => payment_terminal_id === id)
    // the terminal adds tips and cash withdrawals, and takes refunds off
    .reduce((sum, { charged_sum }) => sum + Number(charged_sum), 0)
  // Only the section marked as the total is added up; adding the others too would count the same
  // money twice. Without such a section the terminal's side is 0.
  const total = sections.find(({ isTotal }) => isTotal)?.entries ?? []
  const terminal = total.reduce((sum, { amountGrosze }) => sum + (amountGrosze ?? 0), 0) / 100
  // Rounded because sums of fractions leave tiny remainders that would look like a discrepancy. A
  // terminal total of 1550 grosze against 10 zł booked gives 5.5, printed as +5.50 zł; a negative
  // difference brings its own minus.
  const difference = round2(terminal - system)
  return {
    difference,
    lines: [
      '--- UZGODNIENIE Z SYSTEMEM ---',
      `Terminal (od ostatniego zerowania): ${terminal.toFixed(2)} zł`,
      `System (dzisiejsze płatności):      ${system.toFixed(2)} zł`,
      difference === 0 ? 'Zgodne ✓' : `ROZBIEŻNOŚĆ: ${difference > 0 ? '+' : ''}${difference.toFixed(2)} zł`,
      '',
    ],
  }
}

/**
 * The count and the amount are padded on the left and the name is cut to its width, so the columns
 * line up in a fixed-width font.
 */
const sectionLines = ({ title, isTotal, entries }: NonNullable<TerminalSummary['sections']>[number]) => [
  `== ${title || (isTotal ? 'RAZEM' : '')} ==`,
  ...entries.map(
    ({ name, count, amountGrosze }) =>
      `${cell(name, NAME)} ${String(count).padStart(COUNT)} szt. ${(amountGrosze / 100).toFixed(2).padStart(AMOUNT)} zł`,
  ),
  '',
]

export type Summary =
  | { refusal: string }
  | { lines: string[]; /** terminal less system, in zloty */ difference: number }

/** What a terminal in the network has taken since its day was closed; nothing is settled by it. */
export async function readSummaryReport(terminal: Terminal): Promise<Summary> {
  await configureLanTerminal(terminal)
  // With reset off the terminal keeps its counters, so the report can be read again at any time
  // before the close.
  const report = await EServiceTerminal.summaryReport({ full: true, reset: false })
  if (!report.accepted) return { refusal: getEServiceErrorMessage(report.resultCode) }
  const { firstSequence, lastSequence, sections = [] } = report
  // A failed comparison is logged and replaced by no lines and a difference of 0, which also keeps
  // the caller from warning about a discrepancy nobody has measured.
  const reconciled = await reconcile(terminal, report).catch((error: unknown) => {
    console.error('[eService] Uzgodnienie nieudane:', error)
    return { lines: [], difference: 0 }
  })
  const lines = [
    ...(firstSequence || lastSequence ? [`Transakcje ${firstSequence || '?'} – ${lastSequence || '?'}`, ''] : []),
    ...reconciled.lines,
    ...sections.flatMap(sectionLines),
  ]
  return {
    lines: lines.length > 0 ? lines : ['Brak transakcji od ostatniego zerowania raportu.'],
    difference: reconciled.difference,
  }
}
