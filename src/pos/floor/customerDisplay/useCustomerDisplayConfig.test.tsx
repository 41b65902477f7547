/*
 * Tests that the display's files get new addresses in time and that added files go to the end. A
 * replaced fetch plays the backend: it notes each request in asked and answers reads from rows,
 * which a test must fill before it calls open.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, renderHook, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { useCustomerDisplayConfig } from './useCustomerDisplayConfig'

const inDays = (days: number) => new Date(Date.now() + days * 24 * 3600_000).toISOString()

/** What the backend was asked, and what it gives for a table or a signature. */
let asked: { to: string; body: Record<string, unknown> }[]
let rows: Record<string, unknown>

beforeEach(() => {
  asked = []
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    const [, to] = address.match(/\/v1\/(?:tables|object)\/(.*)/)!
    const body = JSON.parse(init.body as string) as Record<string, unknown>
    asked.push({ to: to!, body })
    // Signing answers with one address per path, in the order asked; the prefix makes a renewed
    // address easy to tell from an old one.
    if (to!.startsWith('sign/')) return Response.json((body.paths as string[]).map((path) => `/signed/${path}`))
    return Response.json({ data: body.action === 'read' ? rows[to!] : null, count: null })
  })
})
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

async function open() {
  // A new client for each rendering keeps cached answers from leaking between tests.
  const client = new QueryClient()
  const { result } = renderHook(() => useCustomerDisplayConfig('branch', 'org'), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  await waitFor(() => expect(result.current.media.length).toBeGreaterThan(0))
  return result
}
/**
 * Signing requests carry no action, so they drop out here together with the reads.
 */
const written = () => asked.filter(({ body }) => body.action && body.action !== 'read')

it('gives new addresses to the files whose old ones are about to lapse, for everybody', async () => {
  // Eight days left is enough to keep an address, while the slide below with six days left gets a
  // new one.
  const logo = { logo_url: 'org/logo/branch.png', logo_signed_url: '/old/logo', logo_signed_url_expires_at: inDays(8) }
  const slide = { media_type: 'image', signed_url: '/old/slide' }
  rows = {
    customer_display_config: { id: 'setup', ...logo },
    customer_display_media: [
      { ...slide, id: 'a', display_order: 0, media_url: 'org/setup/a.png', signed_url_expires_at: inDays(8) },
      {
        ...slide,
        id: 'b',
        display_order: 4,
        media_url: 'https://old.example/customer-display-media/org/setup/b.png?token=1',
        signed_url_expires_at: inDays(6),
      },
    ],
  }
  const result = await open()
  expect(result.current.logoDisplayUrl).toBe('/old/logo')
  expect(result.current.media.map(({ display_url }) => display_url)).toEqual([
    '/old/slide',
    expect.stringContaining('/signed/org/setup/b.png'),
  ])
  // The hook does not wait for this write, so the test has to. Exactly one is expected: the logo
  // and the first slide keep their addresses.
  await waitFor(() => expect(written()).toHaveLength(1))
  expect(written()[0]).toMatchObject({ to: 'customer_display_media', body: { action: 'update' } })

  const files = ['c', 'd'].map((name) => ({
    media_type: 'image' as const,
    media_url: name,
    signed_url: null,
    signed_url_expires_at: null,
  }))
  await result.current.addMediaBatch(files)
  // The highest place in use is 4, so the new files get 5 and 6, although there are only two
  // slides. The insert is the second write; reading the media again afterwards may add further
  // ones.
  expect(JSON.stringify(written()[1]!.body)).toMatch(/"c".*"display_order":5.*"d".*"display_order":6/)
})
