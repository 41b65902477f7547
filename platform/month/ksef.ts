import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { createStandIn } from '@/ksef/backend/standIn/standIn'

/** KSeF at an address of its own, played by its published interface. What it was sent can be read past the product. */
export async function startKsef() {
  const system = await createStandIn()
  const server = createServer(
    getRequestListener(async (request) => {
      const { method, headers } = request
      const body = method === 'GET' || method === 'HEAD' ? undefined : await request.arrayBuffer()
      return system.answer(request.url, { method, headers, body })
    }),
  )
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    /** The documents that a company has sent, by the numbers of its invoices; the total in groszy. */
    sentBy(nip: string): Map<string, number> {
      const read = (xml: string, field: string) => new RegExp(`<${field}>([^<]*)</${field}>`).exec(xml)?.[1] ?? ''
      const own = system.archive.kept.filter(({ xml }) => read(xml.split('<Podmiot2>')[0]!, 'NIP') === nip)
      return new Map(own.map(({ xml }) => [read(xml, 'P_2'), Math.round(Number(read(xml, 'P_15')) * 100)]))
    },
    stop(): void {
      server.closeAllConnections()
      server.close()
    },
  }
}
export type Ksef = Awaited<ReturnType<typeof startKsef>>
