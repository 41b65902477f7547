/*
 * Reads at most five active contract reminders for the home page and registers the widget that
 * shows them. The date has an upper bound only, so overdue reminders come along with those due in
 * the next thirty days. The read returns its rows with a total, and that total decides whether the
 * widget counts as empty.
 */
import { BellRing } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, getPolishToday } from '@/core/dates'
import { widget } from '../../widget'
import { ContractRemindersWidget } from './ContractRemindersWidget'

const DAYS_AHEAD = 30

const readReminders = async (organizationId: string) => {
  // Reminders of the same date are ordered by id, so which of them make the five does not change
  // from one read to the next.
  const { data, count, error } = await backendClient
    .from('contract_reminders')
    .select([
      'id',
      'contract_id',
      'reminder_date',
      'reminder_type',
      'description',
      { contracts: ['provider', 'contract_type'] },
    ])
    .eq('organization_id', organizationId)
    .eq('is_active', true)
    .lte('reminder_date', dayAfter(getPolishToday(), DAYS_AHEAD))
    .order('reminder_date')
    .order('id')
    .limit(5)
    .count()
  // A failed read throws, so that it cannot pass for an empty list.
  if (error) throw error
  return { reminders: data, total: count }
}
export type ContractReminders = Awaited<ReturnType<typeof readReminders>>

export default widget({
  id: 'contractReminders',
  place: 10,
  Icon: BellRing,
  area: 'waits',
  isPermitted: ({ showContractReminders, contractRemindersScope }) =>
    showContractReminders && contractRemindersScope === 'all',
  read: readReminders,
  isEmpty: ({ total }) => total === 0,
  View: ContractRemindersWidget,
})
