/*
 * Checks when the station filter is offered: only if one branch is settled, by choice or because
 * there is no other, and that branch has stations.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { Branch } from '@/core/organisation'
import { Filters } from './Filters'

// Replaces the signed-in user, so that the component renders without a session.
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

afterEach(cleanup)

/**
 * Each station uses its name as its id and is active; without names the branch has none.
 */
const branch = (id: string, ...stations: string[]) =>
  ({ id, daily_report_stations: stations.map((name) => ({ id: name, name, isActive: true })) }) as unknown as Branch
const [bar, garden] = [branch('bar', 'Sala', 'Ogródek'), branch('garden')]

it.each([
  ['of the only branch', [bar], null, 1],
  ['of a chosen one', [bar, garden], 'bar', 1],
  ['of no branch in particular', [bar, garden], null, 0],
  ['of a branch without any', [bar, garden], 'garden', 0],
])('offers the stations %s', (_, branches, chosen, offered) => {
  const filters = { branch: chosen, station: null, status: null, from: null, to: null }
  render(<Filters filters={filters} narrow={vi.fn<() => void>()} branches={branches} />)
  // queryAllByRole gives an empty array instead of throwing, which lets the same line check for 0.
  expect(screen.queryAllByRole('combobox', { name: 'Stanowisko' })).toHaveLength(offered)
})
