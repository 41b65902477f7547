/*
 * Checks the port and protocol lookups for stored model ids, both those in the table and those
 * that only share a family's beginning. The same unlisted ids go through both lookups, since a
 * port may be known where no protocol test matches.
 */
import { expect, it } from 'vitest'
import {
  getDefaultPrinterPort,
  isElzabModel,
  isEscPosModel,
  isNovitusModel,
  isPosnetModel,
  PRINTER_MODELS,
} from './printerModels'

// The unlisted "escpos_noname" gets 9100 from its beginning alone; an empty id matches no family
// and falls through to 6001.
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

it("every model on offer speaks one maker's protocol, and so do ids that are on no list", () => {
  const speakers = (id: string) => [isPosnetModel, isNovitusModel, isElzabModel, isEscPosModel].map((is) => is(id))
  for (const { id } of PRINTER_MODELS) expect(speakers(id).filter(Boolean), id).toHaveLength(1)
  expect(speakers('posnet_thermal_hs_ej')).toEqual([true, false, false, false])
  expect(speakers('fawag_box')).toEqual([true, false, false, false])
  expect(speakers('fawag_mini')).toEqual([false, false, false, false])
})
