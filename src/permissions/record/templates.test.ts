/*
 * Checks what a template grants in a module that it opens, and what its entries turn into when
 * they are stored.
 */
import { expect, it } from 'vitest'
import { getModuleScopeOptions, matchesScopeOption } from './scopes'
import { emptyEntries, modulesOf, openedByTemplate, TEMPLATE_MODULES } from './templates'

it.each(TEMPLATE_MODULES)('opens %s to no more than its card shows', (module) => {
  // For tasks the visibility own picks the option, whose flags must then replace the wide ones:
  // scope_all_branches ends as false.
  const opened = openedByTemplate(module)
  const options = getModuleScopeOptions(module)
  const chosen = options.filter((option) => matchesScopeOption(option, opened))
  expect(chosen).toHaveLength(options.length ? 1 : 0)
  if (chosen[0]) expect(opened).toMatchObject(chosen[0].rights)
})

it('stores how far somebody edits for employees alone, and no shifts without sales', () => {
  // Employees name no edit_scope, so the expected full comes from the fallback, while the full
  // given for tasks has to disappear.
  const entries = {
    ...emptyEntries,
    name: 'Kelner',
    employees: { can_edit: true },
    tasks: { can_edit: true, edit_scope: 'full' as const },
    pos: { pos_can_access_sales: false, pos_can_access_cashier_shifts: true },
  }
  expect(modulesOf(entries)).toMatchObject({
    employees: { edit_scope: 'full' },
    tasks: { edit_scope: null },
    pos: { pos_can_access_cashier_shifts: false },
    haccp: null,
  })
})
