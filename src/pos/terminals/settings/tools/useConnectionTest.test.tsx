import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { notices } from '@/core/ui/messages/notify'
import type { Terminal } from '../useTerminals'
import { useConnectionTest } from './useConnectionTest'

const written = vi.hoisted(() => vi.fn())
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    from: () => ({
      update: (changes: object) => {
        written(changes)
        return { eq: () => ({ select: () => ({ single: async () => ({ data: { id: '1' }, error: null }) }) }) }
      },
    }),
  },
}))
vi.mock('@/core/texts', async (original) => {
  const texts = await original<typeof import('@/core/texts')>()
  return { ...texts, useLanguage: () => ({ t: texts.translate }) }
})

const said: string[] = []
beforeEach(() => {
  vi.spyOn(notices, 'add').mockImplementation(({ title }) => {
    said.push(title as string)
    return ''
  })
})
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  written.mockClear()
  said.length = 0
})

const connected = 'Połączono. Status: Terminal gotowy'
const address = { terminal_ip: '192.168.1.50', terminal_port: 3000 }
it.each([
  ['remembers a terminal that it meets for the first time', address, [connected, /^Zapisano tożsamość/], '77'],
  ['leaves the one that it knows', { ...address, terminal_tid: ' 77 ' }, [connected], null],
  ['takes no other terminal for it', { ...address, terminal_tid: '11' }, [connected, /INNY terminal/], null],
  ['says what is missing', {}, ['Test nieudany: Terminal nie ma skonfigurowanego IP/portu'], null],
])('%s', async (_, row, expected, tid) => {
  const EServiceTerminal = {
    configure: () => Promise.resolve(),
    getStatus: () => Promise.resolve({ ok: true, status: 'STATUS_READY_FOR_NEW_TRAN' }),
    terminalInfo: () => Promise.resolve({ ok: true, terminalId: '77', merchantId: '5' }),
  }
  vi.stubGlobal('kelmoraShell', { platform: 'android', plugins: { EServiceTerminal } })
  const wrapper = ({ children }: { children: React.ReactNode }) => (
    <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider>
  )
  const { result } = renderHook(() => useConnectionTest(), { wrapper })
  await result.current({ id: '1', terminal_tid: null, ...row } as Terminal)
  expect(said).toEqual(expected.map((text) => expect.stringMatching(text) as string))
  expect(written.mock.calls).toEqual(tid ? [[{ terminal_tid: tid, terminal_mid: '5' }]] : [])
})
