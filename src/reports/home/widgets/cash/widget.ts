/*
 * Puts the cash balances on the dashboard, reading them for the organisation and handing the rows
 * to the view.
 */
import { Wallet } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { widget } from '../../widget'
import { CashBalancesWidget } from './CashBalancesWidget'

export default widget({
  id: 'cash',
  place: 4,
  Icon: Wallet,
  area: 'now',
  // Without this the widget would be everybody's.
  isPermitted: ({ showCash }) => showCash,
  read: (p_organization_id) => fetchRows(backendClient.call('get_cash_balances', { p_organization_id })),
  View: CashBalancesWidget,
})
