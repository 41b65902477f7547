/*
 * Runs mayOpenTab over all six tabs for three kinds of user.
 */
import { expect, it } from 'vitest'
import { mayOpenTab } from './tabs'

const tabs = ['general', 'apps', 'security', 'salaries', 'ksef', 'organization']

// The employee's record lists organization, yet that tab needs an administrator; emailSettings
// names no tab and so adds nothing.
it.each([
  ['an administrator', true, [], tabs],
  ['an employee', false, ['emailSettings', 'organization'], ['general', 'apps', 'security']],
  ['who keeps the work time', false, ['salaries'], ['general', 'apps', 'security', 'salaries']],
])('%s finds his tabs', (_, isAdministrator, listed, offered) => {
  expect(tabs.filter((tab) => mayOpenTab(tab, isAdministrator, listed))).toEqual(offered)
})
