import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { wolt } from './wolt'
import { reach } from './reach'

it('tells a platform at its address what the restaurant does, and takes silence for no answer', async () => {
  const heard: { request: IncomingMessage; body: string }[] = []
  const platform = createServer(async (request, response) => {
    const body = Buffer.concat(await request.toArray()).toString()
    heard.push({ request, body })
    response.writeHead(409).end(JSON.stringify({ message: 'cancelled' }))
  })
  await new Promise<void>((resolve) => platform.listen(0, '127.0.0.1', resolve))
  const address = `http://127.0.0.1:${(platform.address() as AddressInfo).port}`
  const settings: Record<string, string> = { WOLT_API_URL: `${address}/v1/`, WOLT_API_KEY: 'key' }
  const backend = {
    settings: { publicUrl: 'https://piec.example', get: (name: string) => settings[name] ?? null },
    database: { run: () => Promise.resolve([]) },
    log: () => {},
  } as unknown as Backend

  const request = wolt.tell('a/b', { act: 'deny', reason: 'Brak skladnikow' }, {})!
  expect(await reach(backend, 'wolt', null, request)).toEqual({ status: 409, body: { message: 'cancelled' } })
  expect(heard[0]!.request).toMatchObject({ method: 'POST', url: '/v1/orders/a%2Fb/deny' })
  expect(heard[0]!.request.headers.authorization).toBe('Bearer key')
  expect(JSON.parse(heard[0]!.body)).toEqual({ reason: 'Brak skladnikow' })

  platform.closeAllConnections()
  await new Promise((resolve) => platform.close(resolve))
  expect(await reach(backend, 'wolt', null, request)).toBeNull()
  delete settings.WOLT_API_URL
  expect(await reach(backend, 'wolt', null, request)).toBeNull()
})
