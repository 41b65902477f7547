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
  const read = (xml: string, field: string) => new RegExp(`<${field}>([^<]*)</${field}>`).exec(xml)?.[1] ?? ''
  const sellerOf = (xml: string) => read(xml.split('<Podmiot2>')[0]!, 'NIP')
  const otherProgram = 'another program'
  const documentsOf = (nip: string) =>
    system.archive.kept.filter(({ xml, session }) => session !== otherProgram && sellerOf(xml) === nip)
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    /** The documents that a company has sent, by the numbers of its invoices; the total in groszy. */
    sentBy(nip: string): Map<string, number> {
      return new Map(documentsOf(nip).map(({ xml }) => [read(xml, 'P_2'), Math.round(Number(read(xml, 'P_15')) * 100)]))
    },
    /** The numbers of those that speak of an invoice which was never in KSeF. */
    namingOutsiders: (nip: string): string[] =>
      documentsOf(nip).flatMap(({ xml }) => (/<NrKSeFZ?N>/.test(xml) ? [read(xml, 'P_2')] : [])),
    /** Another program of the company issues an invoice like this one under a number of its own. */
    isTold(like: string, number: string): void {
      const { xml } = system.archive.kept.find((known) => read(known.xml, 'P_2') === like)!
      system.archive.store(xml.replace(`<P_2>${like}<`, `<P_2>${number}<`), otherProgram, number)
    },
    stop(): void {
      server.closeAllConnections()
      server.close()
    },
  }
}
export type Ksef = Awaited<ReturnType<typeof startKsef>>
