import { expect, it } from 'vitest'
import { getDefaultPrinterPort } from './printerModels'

it.each([
  ['novitus_deon_online', 6001],
  ['elzab_online', 1001],
  ['elzab_zeta', 9100], // the table wins over the family
  ['elzab_mera', 1001],
  ['posnet_thermal_hs_ej', 6666],
  ['fawag_mini', 6666],
  ['escpos_noname', 9100],
  ['', 6001],
])('the model "%s" listens on %i', (model, port) => {
  expect(getDefaultPrinterPort(model)).toBe(port)
})
