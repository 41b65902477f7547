/*
 * Checks when a failure is translated and when the backend's message stays: with code 42501,
 * "permission" is replaced, while "To nie jest" begins with a capital and is kept.
 */
import { expect, it } from 'vitest'
import { failureText } from './failureText'

it.each([
  ['the database’s own reason', { code: '42501', message: 'permission denied for table branches' }, /uprawnień/],
  ['a sentence for people', { code: '42501', message: 'To nie jest Twoja zmiana' }, /^To nie jest Twoja zmiana$/],
  ['no network', { status: 0, message: 'Failed to fetch' }, /(sieci|połączenia|internet)/i],
])('says %s', (_, error, text) => {
  expect(failureText(error)).toMatch(text)
})
