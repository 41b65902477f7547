/*
 * Checks a terminal's stored address and hands it to the plugin, which has to happen before the
 * plugin is asked anything about that terminal.
 */
import { translate } from '@/core/texts'
import { EServiceTerminal, normalizeIpAddress } from '../../plugins/gptomApp2App'
import type { Terminal } from '../useTerminals'

/** Points the plugin at this terminal. */
export async function configureLanTerminal({
  terminal_ip,
  terminal_port,
  cash_register_id,
}: Pick<Terminal, 'terminal_ip' | 'terminal_port' | 'cash_register_id'>): Promise<void> {
  // A port of 0 or an empty address counts as missing too; the translated message reaches the user
  // through the connection test.
  if (!terminal_ip || !terminal_port) throw new Error(translate('terminalSettings.noAddress'))
  await EServiceTerminal.configure({
    ip: normalizeIpAddress(terminal_ip),
    port: terminal_port,
    cashRegisterId: cash_register_id || '1',
    language: 'PL',
  })
}
