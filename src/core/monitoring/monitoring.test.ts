/*
 * Runs the real console hooks against a stubbed fetch and looks at what would leave the device.
 * The hooks are set once for all tests, each test then writes to the console, and the report lands
 * in a shared list that is emptied before the next. Nothing has to be awaited, because fetch is
 * called before the first pause in sending.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest'

const sent: Record<string, unknown>[] = []
const original = { error: console.error, warn: console.warn }

// The order counts: service.ts works out its address while it is loaded, so the endpoint is
// stubbed before the import. The console is silenced before the hooks wrap it, since they keep the
// writer they find.
beforeAll(async () => {
  console.error = console.warn = () => {}
  vi.stubEnv('VITE_MONITORING_ENDPOINT', 'https://0123456789abcdef0123456789abcdef@reports.example/7')
  vi.stubGlobal('fetch', (address: string, { body }: { body: string }) => {
    sent.push({ address, ...(JSON.parse(body) as object) })
    return Promise.resolve(new Response())
  })
  const { initErrorMonitoring } = await import('./monitoring')
  initErrorMonitoring()
})
beforeEach(() => {
  sent.length = 0
})
afterEach(() => localStorage.clear())
afterAll(() => {
  Object.assign(console, original)
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})

// Null means that nothing is sent. An Error gives its name and message, while full_message joins
// all arguments: "Saving" and "lost" become "Saving lost".
it.each<[string, () => void, object | null]>([
  ['a wrong password', () => console.error('Invalid login credentials'), null],
  [
    'a fault',
    () => console.error('Saving', new Error('lost')),
    { message: 'Error: lost', extra: { full_message: 'Saving lost' } },
  ],
  ['a refusal of the backend', () => console.error({ a: 1 }), { kind: 'message', level: 'error', message: '{"a":1}' }],
  ['something long', () => console.error('x'.repeat(2000)), { message: 'x'.repeat(500) }],
  ['a warning', () => console.warn('slow'), null],
  ['the till’s warning', () => console.warn('[POS] slow'), { level: 'warning', tags: { source: 'console_warn' } }],
  ['a printer’s heartbeat', () => console.error('[FiscalPrinter] Heartbeat lost'), null],
])('%s is told as it should be', (_, happens, report) => {
  happens()
  expect(sent).toEqual(report ? [expect.objectContaining(report)] : [])
})

it('names the till’s printer where the device knows it', () => {
  localStorage.setItem(
    'pos_selected_terminal',
    '{"printer_model":"posnet","printer_ip":"10.0.0.9","branch_id":"b","name":"Bar"}',
  )
  console.error('no paper')
  expect(sent[0]).toMatchObject({
    address: 'https://reports.example/7/events?key=0123456789abcdef0123456789abcdef',
    tags: { source: 'console_error', printer_model: 'posnet', printer_ip: '10.0.0.9', branch_id: 'b' },
  })
  // Unreadable storage must not cost the report: it goes out without the printer's tags.
  localStorage.setItem('pos_selected_terminal', 'no JSON')
  console.error('no paper')
  expect(sent[1]).toMatchObject({ tags: { source: 'console_error' } })
})
