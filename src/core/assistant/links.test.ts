/*
 * Pins down which links in an answer count as paths inside the application and what is left of
 * them.
 */
import { expect, it } from 'vitest'
import { toInternalDashboardPath } from './links'

it.each([
  ['/dashboard/tasks?tab=events', '/dashboard/tasks?tab=events'],
  ['https://anything.example/dashboard/tasks', '/dashboard/tasks'],
  [' HTTP://anything.example/Dashboard ', '/Dashboard'],
  ['https://kelmora.example/dashboard/dashboard/reports', '/dashboard/reports'],
  ['dashboard/haccp', '/dashboard/haccp'],
  ['/dashboards', null],
  ['https://anything.example', null],
  ['https://anything.example/?next=/dashboard/tasks', null],
  ['', null],
])('a link to "%s" leads to %s', (link, path) => expect(toInternalDashboardPath(link)).toBe(path))
