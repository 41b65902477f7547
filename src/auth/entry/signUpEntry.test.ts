/*
 * Checks the sign-up rules first as plain functions, then the company lookup as a live hook. For
 * the hook, fetch is replaced by a stub that records each address and leaves the request open
 * until the test answers it. That lets a test type, leave the field and type again while an answer
 * is still on its way. The two shared arrays, asked and answers, are emptied before each test.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { splitAddress } from '@/core/postalAddress'
import { isValidNip } from '@/core/nip'
import { type CompanyEntry, companyOf, useCompany } from './company/useCompany'
import { emptyEntry, fieldErrors, isReady, problemOf } from './signUpEntry'

// The last digit is the weighted sum of the first nine modulo 11. For 525224848 the sum is 221 and
// the remainder 1, so a final 1 passes and a final 2 fails.
it.each([
  ['5252248481', true],
  ['525-224-84-81', true],
  ['5252248482', false],
  ['1234567890', false],
  ['000-000-00-00', false],
  ['525224848', false],
  ['52522484811', false],
])('the NIP %s is valid: %s', (nip, isValid) => expect(isValidNip(nip)).toBe(isValid))

// The split needs a comma right before the postal code. Earlier commas stay in the street, and
// without that comma the whole text counts as the street.
it.each([
  ['ul. Długa 5, 00-238 Warszawa', ['ul. Długa 5', '00-238', 'Warszawa']],
  ['Rynek 1, lok. 2,31-042  Kraków', ['Rynek 1, lok. 2', '31-042', 'Kraków']],
  ['Wola Duża 17', ['Wola Duża 17', '', '']],
  ['Długa 5 00-238 Warszawa', ['Długa 5 00-238 Warszawa', '', '']],
])('the address "%s" in its parts', (whole, parts) => expect(Object.values(splitAddress(whole))).toEqual(parts))

const entry = {
  fullName: 'Anna Nowak',
  email: 'anna@example.com',
  phone: '+48 (600) 700-800',
  password: 'Zupa-Pomidorowa-7',
  repeated: 'Zupa-Pomidorowa-7',
  isPasswordValid: true,
  hasAcceptedTerms: true,
  hasAcceptedPrivacy: true,
}
/**
 * The cast allows a partial company: these are the fields that isReady and problemOf read.
 */
const company = { nip: '525-224-84-81', name: 'Roma', isLookingUp: false } as CompanyEntry

// Columns: changes to the entry, changes to the company, what isReady says, and a piece of what
// problemOf says. The two may disagree: isReady merely counts nine or more characters in the
// phone, while problemOf wants 9 to 15 digits; a running lookup blocks isReady but is no problem
// to report.
it.each([
  ['all is there', {}, {}, true, null],
  ['the password is weak', { password: 'a', repeated: 'a', isPasswordValid: false }, {}, false, 'Hasło nie spełnia'],
  ['the repeat differs', { repeated: 'Zupa' }, {}, false, 'Hasła nie są identyczne'],
  ['a consent is missing', { hasAcceptedPrivacy: false }, {}, false, 'Musisz zaakceptować'],
  ['the phone has 8 digits', { phone: '60070080' }, {}, false, 'numer telefonu'],
  ['the phone has a letter', { phone: '600700800x' }, {}, true, 'numer telefonu'],
  ['the phone has 16 digits', { phone: '1234567890123456' }, {}, true, 'numer telefonu'],
  ['the NIP is wrong', {}, { nip: '1234567890' }, false, 'prawidłowy NIP'],
  ['the company has no name', {}, { name: ' ' }, false, 'Brak nazwy firmy'],
  ['the company is being looked up', {}, { isLookingUp: true }, false, null],
])('when %s', (_, changes, companyChanges, ready, problem) => {
  const told = [
    { ...entry, ...changes },
    { ...company, ...companyChanges },
  ] as const
  expect(isReady(...told)).toBe(ready)
  // A null problem passes through the && and is compared as null.
  expect(problemOf(...told)).toEqual(problem && expect.stringContaining(problem))
})

it('names what is missing only when asked to, but a repeat that differs at once', () => {
  const repeated = { ...emptyEntry, repeated: 'x' }
  expect(Object.values(fieldErrors(repeated, false)).filter(Boolean)).toEqual(['Hasła nie są identyczne'])
  // One for each text field, the empty repeat included; consents and company are not judged by
  // fieldErrors.
  expect(Object.values(fieldErrors(emptyEntry, true)).filter(Boolean)).toHaveLength(5)
})

// ── The register ─────────────────────────────────────────────────────────────────────────────────────────────

const asked: string[] = []
const answers: ((response: Response) => void)[] = []
beforeEach(() => {
  // Emptied in place, because the stub and the tests hold on to these same arrays.
  asked.length = answers.length = 0
  vi.stubGlobal('fetch', (address: string) => {
    asked.push(address)
    // Stays pending until a test calls the stored resolve.
    return new Promise((resolve) => answers.push(resolve))
  })
})
afterEach(() => vi.unstubAllGlobals())

const known = (name: string) =>
  Response.json({
    result: { subject: { name, regon: '1', workingAddress: 'Długa 5, 00-238 Warszawa', residenceAddress: 'x' } },
  })

/**
 * The entry is read through a function because result.current is replaced on every render; a copy
 * taken early would go stale.
 */
function openForm() {
  const { result } = renderHook(useCompany)
  return {
    entry: () => result.current.entry,
    type: (nip: string) => act(() => result.current.enterNip(nip)),
    name: (name: string) => act(() => result.current.enterName(name)),
    // The promise is dropped on purpose: waiting for it here would hang, since the answer comes in
    // a later step.
    leave: () => act(() => void result.current.lookUp()),
    // Answers the oldest open request. The async act lets the steps that follow the response
    // finish before the test goes on.
    answer: (response: Response) => act(async () => answers.shift()!(response)),
  }
}

it('takes the company from the register, and only for the number that stands in the field', async () => {
  const form = openForm()
  form.type('525-224-84-81')
  form.leave()
  expect(form.entry().isLookingUp).toBe(true)
  form.type('526-025-09-95')
  form.leave()
  // This answers the first request. It began as round 2, and typing and leaving again moved the
  // counter to 4, so the answer is dropped and the second lookup goes on.
  await form.answer(known('Too late'))
  expect(form.entry()).toMatchObject({ name: '', isLookingUp: true })
  await form.answer(known('Roma'))
  expect(companyOf(form.entry())).toEqual({
    nip: '5260250995',
    name: 'Roma',
    regon: '1',
    address: 'Długa 5',
    city: 'Warszawa',
    postal_code: '00-238',
  })
  // The date changes from day to day, so its shape alone is checked.
  expect(asked[0]).toMatch(/\/api\/search\/nip\/5252248481\?date=\d{4}-\d\d-\d\d$/)
})

// Answers are made by functions because a Response body can be read once only, and each case
// answers twice.
it.each([
  ['does not know it', () => Response.json({ result: { subject: null } }), 'Nie znaleziono firmy'],
  ['refuses', () => new Response('', { status: 429 }), 'Nie udało się pobrać danych'],
  ['speaks gibberish', () => new Response('<html>'), 'Nie udało się pobrać danych'],
])('lets the name be typed when the register %s, and keeps it', async (_, answer, message) => {
  const form = openForm()
  form.type('5252248481')
  form.leave()
  await form.answer(answer())
  expect(form.entry()).toMatchObject({ isNameTyped: true, message: expect.stringContaining(message) })
  form.name('Roma')
  form.leave()
  await form.answer(answer())
  // toEqual treats undefined as absent, so the details left out by companyOf need not be listed.
  expect(companyOf(form.entry())).toEqual({ nip: '5252248481', name: 'Roma' })
})

// The first sum is 230, remainder 10, which no single digit can match. The second has nine digits
// and counts as unfinished, so it gets no message.
it.each([
  ['1234567890', 'Nieprawidłowa suma kontrolna NIP'],
  ['525224848', null],
])('asks nobody about %s', (nip, message) => {
  const form = openForm()
  form.type(nip)
  form.leave()
  expect([form.entry().message, asked]).toEqual([message, []])
})
