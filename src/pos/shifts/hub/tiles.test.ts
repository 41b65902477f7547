/*
 * Checks which tiles `visibleTiles` gives for typical users and branch settings, and which
 * addresses the tiles with their own window get. The table compares ids only; the last test
 * compares whole addresses.
 */
import { expect, it } from 'vitest'
import type { PosRights } from '@/core/permissions'
import { visibleTiles } from './tiles'

/**
 * The proxy answers true for whatever right is asked, so a right added later is granted here
 * without a change.
 */
const administrator = new Proxy({}, { get: () => true }) as PosRights
/**
 * Rights left out read as undefined, which the filter treats like false.
 */
const cashier = { canAccessSales: true, canAccessCashierReports: true } as PosRights
const cook = { canAccessKitchen: true } as PosRights

const off = { table_service_mode: false, cashier_reports_enabled: false }
const on = { table_service_mode: true, cashier_reports_enabled: true }
const sales = ['terminal', 'customer-facing', 'qr-menu', 'white-label-app']

it.each([
  ['a cashier', cashier, off, sales],
  ['a cashier whose branch settles shifts', cashier, on, [...sales, 'cashier-report']],
  ['a cashier while the settings are not known', cashier, null, sales],
  ['a cook', cook, on, ['kitchen', 'delivery']],
  [
    'an administrator without tables',
    administrator,
    off,
    ['terminal', 'kitchen', 'customer', 'customer-facing', 'delivery', 'qr-menu', 'white-label-app', 'eservice'],
  ],
  [
    'an administrator',
    administrator,
    on,
    [
      'terminal',
      'kitchen',
      'customer',
      'customer-facing',
      'delivery',
      'tables',
      'reservations',
      'qr-menu',
      'white-label-app',
      'cashier-report',
      'eservice',
    ],
  ],
  ['somebody without rights', {} as PosRights, on, []],
])('%s sees the parts of the POS that are theirs', (_, rights, settings, ids) => {
  // `toEqual` on arrays compares the order too, so moving a tile in the list fails these cases.
  expect(visibleTiles(rights, settings, 'org', 'branch', 'secret').map(({ id }) => id)).toEqual(ids)
})

it('tells screens in a window of their own whose they are', () => {
  // Three different values for organization, branch and secret show up any mix-up in the address.
  const windows = visibleTiles(administrator, on, 'o1', 'b2', 's3').filter(({ opensWindow }) => opensWindow)
  expect(windows.map(({ href }) => href)).toEqual([
    '/customer-display?org=o1&branch=b2',
    '/pos-customer-display?org=o1&branch=b2&secret=s3',
  ])
})
