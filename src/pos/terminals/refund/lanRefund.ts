/*
 * Pays a refund out over the local network: it points the EService plugin at the terminal, checks
 * that the terminal responds, sends a refund or a reversal, and turns the answer into the common
 * refund result. The early returns come before `beforeMoney` is called, so the caller can book
 * them as refunds that gave nobody money. Nothing is caught here, so a plugin failure reaches the
 * caller, which judges it by whether `beforeMoney` had run.
 */
import { translate } from '@/core/texts'
import {
  buildTerminalPrintoutLines,
  EServiceTerminal,
  fromGrosze,
  getEServiceErrorMessage,
  normalizeIpAddress,
  toEServiceAmount,
} from '../plugins/gptomApp2App'
import type { TerminalRefundRequest, TerminalRefundResult } from './records'

/** On a terminal in the network. */
export async function refundByLanTerminal({
  terminal,
  mode,
  amountPln,
  originTransactionRef,
  beforeMoney,
}: TerminalRefundRequest): Promise<TerminalRefundResult> {
  const { terminal_ip, terminal_port, cash_register_id } = terminal
  if (!terminal_ip || !terminal_port)
    return { accepted: false, resultCode: 'NO_ADDRESS', message: translate('cardRefund.noAddress') }
  // Has to come before the status check and the money request, neither of which names a terminal
  // itself. An empty register id counts as missing and becomes '1'.
  await EServiceTerminal.configure({
    ip: normalizeIpAddress(terminal_ip),
    port: terminal_port,
    cashRegisterId: cash_register_id || '1',
    language: 'PL',
  })
  // one that is switched off has given nobody any money, which could not be told from its silence afterwards
  if (!(await EServiceTerminal.getStatus()).ok)
    return { accepted: false, resultCode: 'NO_CONNECTION', message: getEServiceErrorMessage('NO_CONNECTION') }
  // Converted before `beforeMoney`, so that a failure in the conversion still counts as one in
  // which no money was asked for.
  const amount = toEServiceAmount(amountPln)
  // Must stay directly before the request. From here on `runRefund` books a thrown failure without
  // a result, which keeps the amount reserved; if this came later, money already given could be
  // booked as declined.
  beforeMoney?.()
  const answer =
    mode === 'reversal'
      ? await EServiceTerminal.reversal({ amount, transactionNumber: originTransactionRef ?? '' })
      : await EServiceTerminal.refund({ amount })
  const { accepted, resultCode, transactionNumber, maskedPan, authCode, terminalMadePrintout } = answer
  // Only DECLINED gets a wording of its own for refunds; other codes take the plugin's message.
  // The total comes back in grosze and is converted, while `amountPln` came in as zloty.
  return {
    accepted,
    resultCode,
    message: resultCode === 'DECLINED' ? translate('cardRefund.refundDeclined') : getEServiceErrorMessage(resultCode),
    terminalTxNumber: transactionNumber ?? null,
    maskedPan: maskedPan ?? null,
    authCode: authCode ?? null,
    totalAmount: fromGrosze(answer.totalAmount),
    printoutLines: buildTerminalPrintoutLines(answer),
    terminalMadePrintout,
  }
}
