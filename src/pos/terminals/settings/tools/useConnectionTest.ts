/*
 * Tests a network terminal in a fixed order: configure the plugin, ask for the status, then
 * compare identities. The plugin calls take no address, so they rely on the configuration made
 * just before. Outcomes are told as notices and the returned function does not hand failures to
 * its caller.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { EServiceTerminal, getEServiceStatusLabel } from '../../plugins/gptomApp2App'
import { type Terminal, useTerminalRefresh } from '../useTerminals'
import { configureLanTerminal } from './lanTerminal'

/** Asks a terminal in the network for its state; one that is asked for the first time is remembered by its identity. */
export function useConnectionTest() {
  const { t } = useLanguage()
  const refresh = useTerminalRefresh()

  async function compareIdentity({ id, terminal_tid }: Terminal): Promise<void> {
    const { ok, terminalId, merchantId } = await EServiceTerminal.terminalInfo()
    const found = terminalId?.trim()
    const known = terminal_tid?.trim()
    // Both sides are trimmed, so a stored ' 77 ' equals a reported '77' and nothing is written.
    if (!ok || !found || found === known) return
    // A known identity is never overwritten here; the mismatch is only reported.
    if (known) {
      notify.error(t('terminalSettings.otherTerminal', { found, known }), { duration: 15_000 })
      return
    }
    await fetchData(
      backendClient
        .from('payment_terminals')
        .update({ terminal_tid: found, terminal_mid: merchantId || null })
        .eq('id', id)
        .select(['id'])
        .single(),
    )
    // The lists are read again before the notice, so that the next test gets the stored identity
    // and does not write it anew.
    await refresh()
    notify.info(t('terminalSettings.identityKept', { tid: found }), { duration: 5000 })
  }

  return async (terminal: Terminal): Promise<void> => {
    try {
      await configureLanTerminal(terminal)
      const { ok, status } = await EServiceTerminal.getStatus()
      if (!ok || !status) {
        notify.error(t('terminalSettings.unreachable'))
        return
      }
      notify.success(t('terminalSettings.connected', { status: getEServiceStatusLabel(status) }), { duration: 5000 })
      // Has its own catch because the connection is already reported as working; a failure here is
      // only logged and does not turn into a failed test.
      await compareIdentity(terminal).catch((error: unknown) => console.warn('[eService] Odczyt TID nieudany:', error))
    } catch (error) {
      notify.error(t('terminalSettings.testFailed', { reason: (error as Error).message }))
    }
  }
}
