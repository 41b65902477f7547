/*
 * Checks what protocolSchema keeps, drops and refuses of the entered values.
 */
import { expect, it } from 'vitest'
import { emptyProtocol, protocolSchema } from './protocolForm'

/**
 * Starts from a blank form with a company chosen, so a case differs just by its changes.
 */
const entered = (changes: object) => protocolSchema.safeParse({ ...emptyProtocol, contractor_id: 'a', ...changes })

it('keeps of a protocol what somebody wrote, and needs to know the company', () => {
  const pests = [
    { type: 'Mysz', location: '', quantity: '' },
    { type: ' ', location: 'Magazyn', quantity: '2' },
  ]
  // The second pest goes despite its place and quantity, as its kind is blank; so does the
  // untouched agent line.
  expect(entered({ pests_found: pests, areas_covered: ' Kuchnia, ,Magazyn ', findings: ' ' }).data).toMatchObject({
    pests_found: [pests[0]],
    chemicals_used: [],
    areas_covered: ['Kuchnia', 'Magazyn'],
    methods_used: [],
    findings: null,
  })
  expect(entered({ contractor_id: null }).error?.issues.map(({ path }) => path)).toEqual([['contractor_id']])
  // its contractor was deleted since
  expect(entered({ contractor_id: null, service_provider: 'Bezszkodnik' }).success).toBe(true)
})
