/*
 * Runs reach against a real HTTP server on this machine, with Glovo's adapter making the request.
 * It follows one request through an answer, a closed server and a missing address, in that order,
 * since each stage undoes something the one before needed.
 */
import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { glovo } from './glovo'
import { reach } from './reach'

it('tells a platform at its address what the restaurant does, and takes silence for no answer', async () => {
  const heard: { request: IncomingMessage; body: string }[] = []
  const platform = createServer(async (request, response) => {
    const body = Buffer.concat(await request.toArray()).toString()
    heard.push({ request, body })
    response.writeHead(409).end(JSON.stringify({ message: 'cancelled' }))
  })
  // Port 0 lets the system pick a free one, so the address is known only after listening has
  // begun.
  await new Promise<void>((resolve) => platform.listen(0, '127.0.0.1', resolve))
  const address = `http://127.0.0.1:${(platform.address() as AddressInfo).port}`
  // The closing stroke is there on purpose: the path heard below shows that it is not doubled.
  const settings: Record<string, string> = { GLOVO_API_URL: `${address}/v1/`, GLOVO_SECRET: 'key' }
  const backend = {
    settings: { publicUrl: 'https://piec.example', get: (name: string) => settings[name] ?? null },
    database: { run: () => Promise.resolve([]) },
    log: () => {},
  } as unknown as Backend

  const request = glovo.tell('a/b', { act: 'ready' }, { store_id: 'piec' })!
  expect(await reach(backend, 'glovo', null, request)).toEqual({ status: 409, body: { message: 'cancelled' } })
  expect(heard[0]!.request).toMatchObject({
    method: 'PUT',
    url: '/v1/webhook/stores/piec/orders/a%2Fb/status',
  })
  expect(heard[0]!.request.headers.authorization).toBe('key')
  expect(JSON.parse(heard[0]!.body)).toEqual({ status: 'READY_FOR_PICKUP' })

  // fetch may keep its connection open, and close would wait for it.
  platform.closeAllConnections()
  await new Promise((resolve) => platform.close(resolve))
  expect(await reach(backend, 'glovo', null, request)).toBeNull()
  delete settings.GLOVO_API_URL
  expect(await reach(backend, 'glovo', null, request)).toBeNull()
})
