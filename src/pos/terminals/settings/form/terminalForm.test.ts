/*
 * Checks the terminal schema from both ends: which entries it refuses and with what message, and
 * which row it makes of those it accepts. The cases go through `check`, which lays a few entries
 * over a complete valid-shaped form, so each case names just what matters to it. The last test
 * runs a row back through `formOf` and the schema, which ties the two directions together.
 * Expected messages are the Polish texts, so rewording those breaks the tests.
 */
import { expect, it } from 'vitest'
import { EMPTY_TERMINAL_FORM, formOf, terminalSchema } from './terminalForm'

/**
 * The empty form has a blank name, which the schema refuses; 'Bar' fills it so that the faults
 * seen are those of the case itself. `hasKey` stands for a key that is kept already.
 */
const check = (entries: Partial<typeof EMPTY_TERMINAL_FORM>, hasKey = false) =>
  terminalSchema(hasKey).safeParse({ ...EMPTY_TERMINAL_FORM, name: 'Bar', ...entries })
/**
 * The least an 'eservice' terminal needs: the port comes from the empty form as '3000'.
 */
const lan = { provider: 'eservice', terminal_ip: '192.168.1.50' } as const

// The first case changes nothing, and so gets the two faults of the default provider, 'gptom', in
// the order of its fields. '3000a' fails as a number, whereas '65536' is one and fails by the
// range, just one above its end.
it.each([
  [{}, ['GP tom wymaga TID', 'GP tom wymaga apiKey']],
  [{ ...lan, terminal_ip: '192.168.1' }, ['eService wymaga poprawnego adresu IP terminala']],
  [{ ...lan, terminal_ip: '192.168.1.256' }, ['eService wymaga poprawnego adresu IP terminala']],
  [{ ...lan, terminal_port: '3000a' }, ['Port musi być liczbą']],
  [{ ...lan, terminal_port: '65536' }, ['eService wymaga poprawnego portu (1-65535)']],
  // an app needs no address, whatever stands in its field
  [{ provider: 'app2app', terminal_ip: 'x' } as const, []],
])('%j lacks %j', (entries, expected) => {
  // Accepted entries give no `error`, and the empty list stands in for it, so a case that expects
  // no faults compares like the others.
  const { error } = check(entries)
  expect(error?.issues.map(({ message }) => message) ?? []).toEqual(expected)
})

it('writes what belongs to the kind of terminal, and empties the rest', () => {
  // Entries of two providers at once, as a form holds them after the provider is switched. The
  // zeros in the address must go: '001' becomes '1' and '050' becomes '50'.
  const all = { terminal_ip: '192.168.001.050', gptom_tid: '99', gptom_api_key: 'k', tip_mode: 'cashier' } as const
  // 'cashier' goes in and 'terminal' comes out, since this provider fixes the tip mode. The limit
  // of 200 is written although cashback is off.
  expect(check({ ...all, provider: 'eservice' }).data).toMatchObject({
    terminal_ip: '192.168.1.50',
    terminal_port: 3000,
    gptom_tid: null,
    tip_mode: 'terminal',
    cashback_max: 200,
  })
  const cloud = check({ ...all, provider: 'gptom', cashback_enabled: true }).data
  // Cashback was switched on in the entries, yet the row has it off and without a limit, because
  // this provider gives no cash.
  expect(cloud).toMatchObject({ terminal_ip: null, terminal_port: null, cashback_enabled: false, cashback_max: null })
  expect(cloud).toHaveProperty('gptom_api_key', 'k')
  // an empty field keeps the key that is there
  expect(check({ provider: 'gptom', gptom_tid: '99' }, true).data).not.toHaveProperty('gptom_api_key')
})

it('opens a saved terminal as it was saved', () => {
  // `is_active` is false on purpose: the empty form has it true, so a reading that dropped false
  // values would bring the terminal back as active.
  const row = check({ ...lan, is_active: false, tips_enabled: true }).data!
  // The row has no id and is no full `Terminal`, hence the cast; `formOf` reads just the columns
  // that the form knows.
  expect(terminalSchema(false).parse(formOf(row as never))).toEqual(row)
})
