import { reachesDevices } from '@/core/native'
import type { PaymentTerminal } from '../payment/records'

/**
 * A terminal at the address of the computer itself is a program to practise with. It runs with the till's own window; a plain
 * browser, which cannot reach it, sells as a branch without terminals does.
 */
export const withinReach = (terminals: PaymentTerminal[]): PaymentTerminal[] =>
  reachesDevices() ? terminals : terminals.filter(({ terminal_ip }) => !terminal_ip?.startsWith('127.'))
