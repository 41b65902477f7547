import { translate } from '@/core/texts'

type Code = string | null | undefined

/** The text of a code that we know; empty for others. */
const known = (kind: 'status' | 'result' | 'appResult', code: string) => translate(`cardTerminal.${kind}`, code, '')

/** What a terminal in the network is doing. */
export const getEServiceStatusLabel = (status: Code): string => (status ? known('status', status) || status : '')

/** Why such a terminal did not do what it was asked. */
export function getEServiceErrorMessage(code: Code): string {
  if (!code) return translate('cardTerminal.unknownFailure')
  const text = known('result', code)
  if (text) return text
  return code.startsWith('STATUS_')
    ? translate('cardTerminal.notReady', { status: getEServiceStatusLabel(code) })
    : translate('cardTerminal.failure', { code })
}

/** How a payment app says that a payment ended. */
export function getApp2AppResultMessage(code: Code): string {
  if (!code) return translate('cardTerminal.unknownAppResult')
  const text = known('appResult', code)
  if (text) return text
  const [, number] = /^UNKNOWN_(-?\d+)$/.exec(code) ?? []
  return number
    ? translate('cardTerminal.unknownAppCode', { code: number })
    : translate('cardTerminal.appFailure', { code })
}
