/*
 * Checks that parts compare as numbers, missing parts count as zero, and two unreadable samples
 * are not older.
 */
import { expect, it } from 'vitest'
import { isVersionOlder } from './versions'

it.each([
  ['1.2', '1.2.0', false],
  ['1.2.246', '1.2.247', true],
  ['1.10.0', '1.9.9', false],
  ['?', '1.2.247', false],
  ['1.x.1', '1.2.247', false],
])('%s is older than %s: %s', (version, than, isOlder) => expect(isVersionOlder(version, than)).toBe(isOlder))
