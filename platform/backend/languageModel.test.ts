/*
 * Checks how askLanguageModel treats an answer cut off at its length, with fetch replaced.
 */
import { expect, it, vi } from 'vitest'
import type { Backend } from './backend'
import { askLanguageModel } from './languageModel'

it('gives half an answer to whoever can use it, and none to whoever needs the whole', async () => {
  // Each setting gives back its own name, so address and key count as set; without them the answer
  // would be null.
  const backend = { settings: { get: (name: string) => name }, log: () => {} } as unknown as Backend
  const model = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () =>
      Response.json({ choices: [{ message: { content: 'The pizza was' }, finish_reason: 'length' }] }),
    )
  expect([await askLanguageModel(backend, []), await askLanguageModel(backend, [], { whole: true })]).toEqual([
    'The pizza was',
    '',
  ])
  model.mockRestore()
})
