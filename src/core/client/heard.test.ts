/*
 * Passes one prepared response through a whole client and checks the error status together with
 * whether the connection then counts as lost.
 */
import { expect, it } from 'vitest'
import { createClient } from './client'

const page = (status: number) =>
  new Response('<html>Zaloguj się do sieci</html>', { status, headers: { 'content-type': 'text/html' } })

const ask = async (answer: Response) => {
  const client = createClient({ url: 'https://app.kelmora.example', key: 'key', fetch: () => Promise.resolve(answer) })
  const call = client.call as unknown as (name: string) => Promise<{ error: { status: number } | null }>
  // The elements are evaluated in order, so isLost is read only after the call has settled.
  return [(await call('try')).error?.status, client.connection.isLost()]
}

// The 502 is JSON without a code, so a failure with the default status 0 replaces it; the 403 with
// code 42501 keeps its status.
it.each<[string, Response, number | undefined, boolean]>([
  ['a proxy that misses the server', page(522), 0, true],
  ['a proxy that says so in JSON', Response.json({ error: 'no upstream' }, { status: 502 }), 0, true],
  ['the page of a wifi that wants to be signed in to', page(200), 0, true],
  ['the same with a refusal', page(403), 0, true],
  ['what the backend refuses', Response.json({ code: '42501', message: 'no' }, { status: 403 }), 403, false],
  ['what the backend gives', Response.json({ data: 1 }), undefined, false],
])('tells the backend from %s', async (_, answer, status, isLost) => {
  expect(await ask(answer)).toEqual([status, isLost])
})
