/*
 * Draws the real WidgetGrid with a real query cache, while each test decides when a widget's read
 * ends and with what. A read leaves its resolve and reject in answers, say and fail use them, and
 * shown gives the widget headings in the order of the page. A test has to call open first, as
 * answers is empty until the widgets have asked.
 */
import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { WidgetPlacement } from '../layout/placement'
import type { Widget } from '../widget'
import { WidgetGrid } from './WidgetGrid'

// Reads are enabled only with both an organization and a user, so both mocks must give an id.
vi.mock('@/core/organisation', () => ({ useOrganization: () => ({ currentOrganization: { id: 'north' } }) }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: { id: 'ada' } }) }))
vi.mock('@/core/banners/useUnacknowledgedTasks', () => ({
  useUnacknowledgedTasks: () => ({ hasUnacknowledgedTasks: true }),
}))
// Gives the last part of the second argument or else of the key: 'dashboard.waitsForYou' becomes
// 'waitsForYou', and the title of widget 'a' is 'a'.
vi.mock('@/core/texts', () => ({ useLanguage: () => ({ t: (key: string, word = key) => word.split('.').at(-1) }) }))
vi.mock('../useMayOpen', () => ({ useMayOpen: () => () => false }))

let answers: Record<string, { resolve: (said: string) => void; reject: (error: object) => void }>
let cache: QueryClient
beforeEach(() => {
  answers = {}
  // The second try is a minute away, so a failed read stands at one failure without a final error,
  // which the grid already takes as settled.
  cache = new QueryClient({ defaultOptions: { queries: { retryDelay: 60_000 } } })
})
afterEach(cleanup)

const widgetOf = (id: string): Widget => ({
  id,
  place: 0,
  Icon: (() => null) as never,
  area: 'waits',
  // A new read replaces the old pair, so say answers the latest question.
  read: () => new Promise((resolve, reject) => (answers[id] = { resolve, reject })),
  isEmpty: (said) => said === '',
  View: ({ data }) => <h2>{data as string}</h2>,
})
const layout = ['a', 'b', 'c'].map((id, order): WidgetPlacement => ({ id, order, visible: true, size: 'full' }))

const open = () =>
  act(
    async () =>
      void render(
        <QueryClientProvider client={cache}>
          <WidgetGrid layout={layout} widgets={['a', 'b', 'c'].map(widgetOf)} isDrawn />
        </QueryClientProvider>,
      ),
  )
const shown = () =>
  screen.queryAllByRole('heading').flatMap(({ textContent }) => (textContent === 'waitsForYou' ? [] : textContent))
// the cache tells of an answer before the turn ends in which it came
notifyManager.setScheduler(queueMicrotask)
const after = (event: () => unknown) =>
  act(async () => {
    event()
    // A timer runs after the queued microtasks, so the cache has told the grid by then.
    await new Promise((resolve) => setTimeout(resolve))
  })
const say = (id: string, text: string) => after(() => answers[id]!.resolve(text))
const fail = (id: string, code: string) => after(() => answers[id]!.reject({ code }))

it('draws nothing above what stands already, also when a widget has something to say only later', async () => {
  await open()
  await say('c', 'C')
  await say('b', 'B')
  expect(shown()).toEqual([])
  await say('a', '')
  expect(shown()).toEqual(['B', 'C'])
  await after(() => cache.invalidateQueries())
  await say('a', 'A')
  expect(shown()).toEqual(['B', 'C', 'A'])
})

it('says that something could not be read instead of showing nothing', async () => {
  await open()
  await fail('a', 'XX000')
  await fail('b', '42501')
  await say('c', '')
  expect(screen.getByRole('alert').textContent).toContain('notRead')
  // what somebody may not see is none of his widgets
  expect(shown()).toEqual(['a'])
})

it('asks anew what waits for somebody who comes back at once', async () => {
  await open()
  for (const id of ['a', 'b', 'c']) await say(id, id)
  // Only the page goes; the cache keeps the old answers, which 'b' and 'c' still show below.
  cleanup()
  await open()
  await say('a', 'Settled')
  expect(shown()).toEqual(['Settled', 'b', 'c'])
})

it('does not deny the new tasks that the line above the page tells of', async () => {
  await open()
  for (const id of ['a', 'b', 'c']) await say(id, '')
  expect(screen.getByText('nothingElseWaits')).toBeTruthy()
})
