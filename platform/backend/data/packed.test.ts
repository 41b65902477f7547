import { Hono } from 'hono'
import { expect, it } from 'vitest'
import { readSettings } from '../settings'
import { packed } from './packed'

it.each([
  // a till in the restaurant, on the server itself, on the server's cable
  ['192.168.1.20', {}, '0', null],
  ['::ffff:172.31.0.9', {}, '0', null],
  ['::1', {}, '0', null],
  ['fe80::1%eth0', {}, '0', null],
  // from outside
  ['172.32.0.9', {}, '0', 'gzip'],
  ['2a01:4f8::1', {}, '0', 'gzip'],
  // through the operator's proxy, from outside and from the same house, and through one that nobody has named
  ['10.0.0.2', { 'x-forwarded-for': '203.0.113.7' }, '1', 'gzip'],
  ['10.0.0.2', { 'x-forwarded-for': '10.0.0.77' }, '1', null],
  ['127.0.0.1', { 'x-forwarded-for': '203.0.113.7' }, '0', 'gzip'],
])('a list for %s with %j behind %s proxies is packed by %s', async (remoteAddress, headers, PROXIES, encoding) => {
  const settings = readSettings({ PROXIES, SECRET: 'of this test', DATA_FOLDER: '/tmp' })
  const application = new Hono().get('/', (context) => packed(`[${'1,'.repeat(2000)}1]`, context, settings))
  const request = { headers: { 'accept-encoding': 'gzip, br', ...headers } }
  const answer = await application.request('/', request, { incoming: { socket: { remoteAddress } } })
  expect(answer.headers.get('content-encoding')).toBe(encoding)
})
