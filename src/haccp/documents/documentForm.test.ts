/*
 * Checks the pure parts of the document forms: how long a document holds, how typed audit entries
 * are parsed, and how file addresses and storage paths are made and read. The day is passed in as
 * a fixed text, so the results do not depend on when the tests run.
 */
import { expect, it } from 'vitest'
import { auditSchema, emptyAudit, enteredFrom as enteredAudit } from './audits/auditForm'
import { pathOf, placeFor } from './storedFile'
import { validityOf } from './validity'

it.each([
  [null, 'valid'],
  ['2026-06-11', 'expired'],
  ['2026-06-12', 'due'],
  ['2026-07-12', 'due'],
  ['2026-07-13', 'valid'],
])('on 12 June a document until %s is %s', (validTo, validity) => {
  // Thirty days after 12 June is 12 July, which still counts as due; 13 July is the first day
  // beyond it.
  expect(validityOf(validTo, '2026-06-12')).toBe(validity)
})

it('keeps words and lines without the empty ones, and a score of nought', () => {
  const typed = {
    ...emptyAudit,
    auditor_name: 'Anna',
    areas_audited: ' kuchnia ,, bar,',
    overall_score: 0,
    recommendations: 'one\n\n two',
  }
  const audit = auditSchema.parse(typed)
  expect(audit).toMatchObject({ areas_audited: ['kuchnia', 'bar'], overall_score: 0, recommendations: ['one', ' two'] })
  // Stored lists become text for the form, and parsing that text again must give the same record.
  expect(auditSchema.parse(enteredAudit(audit))).toEqual(audit)
})

it.each([
  ['branch/1.pdf', 'branch/1.pdf'],
  ['https://old.example/storage/haccp_documents/branch/a%20b.pdf?token=1', 'branch/a b.pdf'],
  ['https://elsewhere.example/a.pdf', null],
])('finds the file of %s', (address, path) => {
  expect(pathOf(address)).toBe(path)
})

it('stores a file under its ending', () => {
  expect(placeFor('branch', new File([], 'a.b.PDF'))).toMatch(/^branch\/[\w-]{36}\.PDF$/)
  expect(placeFor('branch', new File([], 'README'))).toMatch(/^branch\/[\w-]{36}\.README$/)
})
