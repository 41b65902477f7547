/*
 * Holds 300 unfinished answers against a crowd that is calm below 200, so 40 returning screens
 * trickle in one per pause, until the answers close and groups of eight let the rest begin.
 */
import { EventEmitter } from 'node:events'
import { expect, it } from 'vitest'
import type { Backend } from './backend'
import { crowdOf } from './crowd'

it('lets screens begin one after the other, and forgets none although answers are stuck', async () => {
  const crowd = crowdOf({ settings: { databaseUrl: null } } as unknown as Backend)
  const answers = Array.from({ length: 300 }, () => new EventEmitter())
  for (const outgoing of answers) crowd.note({ outgoing } as never)
  let begun = 0
  const screens = Array.from({ length: 40 }, () => crowd.begin().then(() => begun++))
  await expect.poll(() => begun).toBeGreaterThan(1)
  expect(begun).toBeLessThan(10)
  for (const answer of answers) answer.emit('close')
  await Promise.all(screens)
})
