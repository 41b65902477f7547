/*
 * Closes the day on a payment terminal and brings the result into one shape, whatever kind of
 * terminal it is. The provider picks the way: a direct call over the local network, a payment app
 * on the same device, or a server function that is polled until the close has ended. Expected
 * refusals come back as a result with ok set to false, but errors thrown by the plugins pass
 * through to the caller.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { translate } from '@/core/texts'
import { pause } from '@/core/waiting'
import {
  APP_TRANSACTION,
  EServiceTerminal,
  getApp2AppResultMessage,
  getEServiceErrorMessage,
  GPTomApp2App,
} from '../plugins/gptomApp2App'
import { SERVER_PAYMENT_FUNCTIONS } from '../payment/serverPayment'
import { configureLanTerminal } from '../settings/tools/lanTerminal'
import { formatAppBatchLines, formatGpTomBatchLines } from './batchLines'

type Terminal = Row<'payment_terminals'>

export interface DayClose {
  ok: boolean
  message: string
  warning?: string
  /** what the terminal has settled */
  reportLines: string[]
  /** Only a close of before was read; the day itself is still open. */
  drainedPendingBatch?: boolean
}

/**
 * 90 rounds with a pause of 2 seconds give the terminal about three minutes, plus the time the
 * calls take.
 */
const [POLLS, POLL_MS] = [90, 2000]

const fail = (message: string): DayClose => ({ ok: false, message, reportLines: [] })
/**
 * A terminal may return several reports, each a list of lines. They are joined into one list,
 * which is empty when there are none.
 */
const linesOf = (reports: string[][] | undefined) => (reports ?? []).flat()

async function closeDayLan(terminal: Terminal): Promise<DayClose> {
  if (!terminal.terminal_ip || !terminal.terminal_port) return fail(translate('terminalDay.noAddress'))
  // Must come first: the calls below name no terminal and go to the one configured here.
  await configureLanTerminal(terminal)
  const { ok: isReached, status } = await EServiceTerminal.getStatus()
  // A finished close that was never read is fetched first, and the function ends there without
  // starting a new one. To close the present day the user has to ask once more.
  if (isReached && status === 'STATUS_BATCH_COMPLETED') {
    const { ok, batchReports } = await EServiceTerminal.handleBatch()
    return {
      ok,
      message: ok ? translate('terminalDay.drained') : getEServiceErrorMessage('BATCH_DRAIN_FAILED'),
      reportLines: linesOf(batchReports),
      drainedPendingBatch: true,
    }
  }
  // The close can be accepted while its report is still unread; then ok stays true and a warning
  // goes with it.
  const { accepted, resultCode, batchPending, batchReports } = await EServiceTerminal.reconcile()
  return {
    ok: accepted,
    message: accepted ? translate('terminalDay.closed') : getEServiceErrorMessage(resultCode),
    ...(batchPending && { warning: translate('terminalDay.notRead') }),
    reportLines: linesOf(batchReports),
  }
}

async function closeDayApp2App({ app2app_brand, app2app_env }: Terminal): Promise<DayClose> {
  // Empty strings fall back to the defaults just as null does.
  const app = { brand: app2app_brand || 'eservice', environment: app2app_env || 'prod' } as const
  if (!(await GPTomApp2App.isAppInstalled(app)).installed) return fail(translate('terminalDay.noApp'))
  await GPTomApp2App.bind(app)
  // The app wants a registered transaction before any request, even for a day close, and the id it
  // returns goes into the request below.
  const registered = await GPTomApp2App.registerTransaction({ paymentMethod: 'CARD' })
  if (!registered.ok || !registered.transactionId)
    return fail(getApp2AppResultMessage(registered.resultCode === -7 ? 'UNAUTHORIZED' : 'FAILED'))
  const { accepted, resultCode, responseMessage, batch } = await GPTomApp2App.requestTransaction({
    transactionId: registered.transactionId,
    transactionType: APP_TRANSACTION.dayClose,
    paymentMethod: 'CARD',
    printByPaymentApp: true,
  })
  const refusal = getApp2AppResultMessage(resultCode) + (responseMessage ? ` [${responseMessage}]` : '')
  // A batch is shown even when the close was refused. Without one, an accepted close gets a line
  // saying so, and a refused one gets no report at all.
  return {
    ok: accepted,
    message: accepted ? translate('terminalDay.closed') : refusal,
    reportLines: batch ? formatAppBatchLines(batch) : accepted ? [translate('terminalDay.noAppBatch')] : [],
  }
}

async function closeDayGpTom({ id, name }: Terminal): Promise<DayClose> {
  const ask = SERVER_PAYMENT_FUNCTIONS.gptom
  const { data, error } = await backendClient.invoke(ask, {
    body: { action: 'batch', payment_terminal_id: id, title: `Zamknięcie dnia — ${name}` },
  })
  // This only starts the close. Without a task id there is nothing to poll, so it counts as not
  // sent, with the most specific reason at hand.
  if (!data?.success || !data.task_id) return fail(data?.error || error?.message || translate('terminalDay.notSent'))
  const body = {
    action: 'batch_poll',
    payment_terminal_id: id,
    task_id: data.task_id,
    batch_id: data.batch_id ?? '',
  } as const
  for (let poll = 0; poll < POLLS; poll++) {
    await pause(POLL_MS)
    // A call that fails becomes null and costs one round, so a short loss of the network does not
    // end the wait. An unsuccessful or unfinished answer is likewise asked again.
    const answer = (await backendClient.invoke(ask, { body }).catch(() => null))?.data
    if (!answer?.success || !answer.finished) continue
    if (answer.status === 'COMPLETED')
      return { ok: true, message: translate('terminalDay.closed'), reportLines: formatGpTomBatchLines(answer.batch) }
    return fail(translate(answer.status === 'CANCELLED' ? 'terminalDay.cancelled' : 'terminalDay.notDone'))
  }
  // Running out of rounds says nothing about the close itself: the task was accepted and may still
  // end at the terminal.
  return fail(translate('terminalDay.noAnswer'))
}

/** Settles what the terminal has taken since the last time with the bank, each kind in its own way. */
export async function closeTerminalDay(terminal: Terminal): Promise<DayClose> {
  if (terminal.provider === 'eservice') return closeDayLan(terminal)
  if (terminal.provider === 'app2app') return closeDayApp2App(terminal)
  if (terminal.provider === 'gptom') return closeDayGpTom(terminal)
  return fail(translate('terminalDay.notOffered', { provider: terminal.provider }))
}
