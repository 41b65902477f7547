/*
 * Drives the badge as a user would, through its Polish labels. One test follows a failed
 * reconnection into the automatic search and the choice of a printer, the other checks which month
 * is offered in January. Both start from the same offline props and override what they need.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { PrinterStatusBadge, type PrinterStatusBadgeProps } from './PrinterStatusBadge'

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const user = userEvent.setup()
const offline: PrinterStatusBadgeProps = {
  isConnected: false,
  isConnecting: false,
  printerIp: '10.0.0.7',
  printerPort: 6666,
  printerModel: 'posnet_thermal_xl',
  error: null,
  autoReconnectEnabled: true,
  // Answering false, not throwing, is what makes the badge start a search by itself.
  onReconnect: async () => false,
  onDisconnect: () => {},
  onToggleAutoReconnect: () => {},
}
const press = (name: string | RegExp) => user.click(screen.getByRole('button', { name }))

it('a printer that no longer answers is looked for, and stays on offer until it is taken', async () => {
  const onApplyFoundPrinter = vi.fn(async () => false)
  const onScan = async () => [
    { ip: '10.0.0.7', port: 6666 },
    { ip: '10.0.0.9', port: 6666, name: 'Posnet', mac: 'aa:bb', responseTime: 12 },
  ]
  render(<PrinterStatusBadge {...offline} onScan={onScan} onApplyFoundPrinter={onApplyFoundPrinter} />)
  await press('Połącz ponownie')
  // The search starts 400 ms after the failure; findByText keeps retrying for up to a second by
  // default, which covers that pause.
  await screen.findByText('Znalezione drukarki (2)')
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    'Drukarka obecna10.0.0.7:6666Wybierz',
    'Posnet 10.0.0.9:6666 · 12msWybierz',
  ])
  // Looks the buttons up anew at each call, as the list is rendered again between the two tries.
  const takeSecond = () => user.click(screen.getAllByRole('button', { name: 'Wybierz' })[1]!)
  await takeSecond()
  expect(onApplyFoundPrinter).toHaveBeenCalledWith('10.0.0.9', 6666, 'aa:bb')
  onApplyFoundPrinter.mockResolvedValue(true)
  await takeSecond()
  expect(screen.queryByText(/Znalezione drukarki/)).toBeNull()
})

it('in January the report of last December is offered', async () => {
  // Only Date is faked, so real timers go on running for the simulated clicks. The year stays the
  // real one because the year options are worked out when the module loads, before this line.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(new Date().getFullYear(), 0, 15) })
  const onPrintMonthlyReport = vi.fn(async () => true)
  render(<PrinterStatusBadge {...offline} isConnected onPrintMonthlyReport={onPrintMonthlyReport} />)
  await press('Podsumowanie')
  expect(onPrintMonthlyReport).toHaveBeenCalledWith(new Date().getFullYear() - 1, 12, true)
})
