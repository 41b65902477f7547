/*
 * Checks the scope options from both sides: rights go through the matcher, and the options that
 * fit them are compared with what was expected.
 */
import { expect, it } from 'vitest'
import type { ModuleName } from '@/core/permissions'
import { buildEffectivePermission } from './rights'
import { accessOf, getModuleScopeOptions, matchesScopeOption } from './scopes'

/**
 * An empty list means that no option fits; two values would mean that the options cannot be told
 * apart.
 */
const chosen = (module: ModuleName, rights = {}) =>
  getModuleScopeOptions(module)
    .filter((option) => matchesScopeOption(option, rights))
    .map(({ value }) => value)

it.each<[ModuleName, string[]]>([
  ['tasks', ['own']],
  ['expenses', ['own']],
  ['schedules', ['assigned']],
  ['branches', ['assigned']],
  ['inventory', ['assigned']],
  ['contractors', []],
])('turns %s on with the narrowest scope that it offers', (module, scope) => {
  // A fresh record has scope_own_records true, which no option of schedules or inventory fits, so
  // there accessOf itself has to supply the flags of assigned.
  const untouched = buildEffectivePermission(module, [])
  expect(chosen(module, { ...untouched, ...accessOf(module, true, untouched) })).toEqual(scope)
})

it('tells scopes apart that write the same flags, and keeps the chosen one when a module is turned on again', () => {
  for (const module of ['tasks', 'branches'] as const)
    for (const { value, rights } of getModuleScopeOptions(module)) {
      expect(chosen(module, rights)).toEqual([value])
      expect(chosen(module, { ...rights, ...accessOf(module, true, rights) })).toEqual([value])
    }
})
