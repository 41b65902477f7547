/*
 * Joins the day close and the interim report to the screen: each function runs the work, turns its
 * result into notifications, and passes the lines to the given show callback. Errors thrown on the
 * way are caught here and become a notification, so callers need no handling of their own.
 */
import type { Row } from '@/core/client/tables'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { textOf } from '@/core/waiting'
import { closeTerminalDay } from './closeTerminalDay'
import { readSummaryReport } from './summaryReport'
import type { TerminalReport } from './TerminalReportDialog'

const LONG_MS = 12_000

type Terminal = Row<'payment_terminals'>
type Show = (report: TerminalReport) => void

/** Closes the terminal's day, and says and shows how that went. */
export async function closeDay(terminal: Terminal, show: Show): Promise<void> {
  const { name, provider } = terminal
  // Said before the work begins, because both kinds can keep the user waiting. Other providers get
  // no such notice.
  if (provider === 'eservice') notify.info(translate('terminalDay.running.eservice'))
  if (provider === 'gptom') notify.info(translate('terminalDay.running.gptom'))
  try {
    const { ok, message, warning, reportLines, drainedPendingBatch } = await closeTerminalDay(terminal)
    if (ok) notify.success(message)
    else notify.error(message, { duration: LONG_MS })
    // Independent of the outcome above: a close that succeeded can still carry a warning.
    if (warning) notify.warning(warning, { duration: LONG_MS })
    // The report is shown after a failed close too, if there are lines. Its title tells a leftover
    // report of an earlier close from that of today's.
    if (reportLines.length > 0)
      show({
        title: translate(drainedPendingBatch ? 'terminalDay.pendingReport' : 'terminalDay.report', { name }),
        lines: reportLines,
      })
  } catch (failure) {
    notify.error(translate('terminalDay.failed', { reason: textOf(failure) }))
  }
}

/** Shows what a terminal in the network has taken so far, and warns when the system has booked something else. */
export async function showSummaryReport(terminal: Terminal, show: Show): Promise<void> {
  try {
    const summary = await readSummaryReport(terminal)
    // A refusal carries no lines, so it ends here with a message and no dialog.
    if ('refusal' in summary) return void notify.error(summary.refusal)
    const { lines, difference } = summary
    // The exact comparison with 0 works because the difference arrives already rounded to two
    // places.
    if (difference !== 0)
      notify.warning(translate('terminalDay.differs', { amount: difference.toFixed(2) }), { duration: 15_000 })
    show({ title: translate('terminalDay.summaryOf', { name: terminal.name }), lines })
  } catch (failure) {
    notify.error(translate('terminalDay.summaryFailed', { reason: textOf(failure) }))
  }
}
