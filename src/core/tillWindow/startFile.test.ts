/*
 * Checks the start files as text, one per kind of system, without running either.
 */
import { execFileSync } from 'node:child_process'
import { expect, it } from 'vitest'
import { startFile } from './startFile'

it('writes for each kind of computer a file that it can run', () => {
  // The path is there to be dropped: the script must ask for till.js at the root of the address.
  const cmd = startFile('https://kelmora.example/dashboard', 'Mozilla/5.0 (Windows NT 10.0; Win64; x64)')
  expect(cmd.name).toMatch(/\.cmd$/)
  // a line that ends otherwise is not found by "goto"
  expect(cmd.text.replaceAll('\r\n', '')).not.toMatch(/[\r\n]/)
  expect(cmd.text.indexOf('chcp 65001')).toBeLessThan(cmd.text.search(/[ąćęłńóśźż]/))
  const sh = startFile('https://kelmora.example', 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)')
  // With -n the shell only parses the script.
  expect(() => execFileSync('sh', ['-n'], { input: sh.text })).not.toThrow()
  for (const { text } of [cmd, sh]) expect(text).toContain('https://kelmora.example/till.js')
})
