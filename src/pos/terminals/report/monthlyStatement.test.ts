// @vitest-environment node
import { readFileSync, writeFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, it, vi } from 'vitest'
import { terminalStatement } from './monthlyStatement'

/**
 * Large amounts make wide columns, and a tip and cashback above zero are what bring their two
 * columns onto the sheet.
 */
const paid = {
  id: 'a',
  created_at: '2026-07-04T18:00:00Z',
  amount: 123_456.78,
  status: 'confirmed',
  transaction_type: 'CARD',
  tip_amount: 1234.5,
  cashback_amount: 1500,
}
vi.mock('@/core/client/backendClient', () => ({ backendClient: {} }))
// Mocks are hoisted above the constant, which works because it is read only when the function is
// called.
vi.mock('@/core/queries', () => ({ fetchAllPages: async () => [paid] }))
// Files asked for by address are read from the public folder instead.
vi.stubGlobal('fetch', async (address: string) => new Response(readFileSync(`public${address}`)))

it('has room for tips and cashback on the sheet', async () => {
  const terminal = { id: 't', name: 'Bar', provider: 'eservice' as const }
  const { bytes, name } = await terminalStatement({ branchId: 'b', terminal, month: '2026-07' })
  if (process.env.KEEP) writeFileSync(`${process.env.KEEP}/${name}`, bytes)
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise
  const page = await pdf.getPage(1)
  const pieces = (await page.getTextContent()).items.flatMap((piece) =>
    'str' in piece && piece.str.trim() ? [piece] : [],
  )
  // The fifth number of a transform is the text's left edge; with its width added, the largest is
  // the rightmost edge.
  const edge = Math.max(...pieces.map(({ transform, width }) => (transform[4] as number) + width))
  expect(pieces.map(({ str }) => str)).toContain('Cashback')
  expect(edge).toBeLessThan(page.view[2]! - 30)
})
