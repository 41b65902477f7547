import { setTimeout as wait } from 'node:timers/promises'
import { WebSocket } from 'ws'
import type { FromClient, FromServer } from '@/core/client/realtimeMessages'
import { createData } from '@/core/client/data'
import { screenReads, type Restaurant, tasks } from './tasks'

export interface Screens {
  url: string
  /** one for each screen */
  tokens: string[]
  restaurant: Restaurant
}

/** How long after the server's return each screen showed everything anew, in milliseconds. */
export interface Returned {
  returned: number[]
}

/** As screens do: whoever is not answered tries again. */
async function connect(url: string): Promise<WebSocket> {
  const socket = new WebSocket(`${url.replace('http', 'ws')}/realtime/v1`)
  const isOpen = await new Promise((resolve) => {
    socket.once('open', () => resolve(true)).once('error', () => resolve(false))
  })
  if (isOpen) return socket
  await wait(1000)
  return connect(url)
}

/** Screens that were open when the server was started anew: all of them come back within a moment, and read what they missed. */
process.on('message', async ({ url, tokens, restaurant }: Screens) => {
  const start = performance.now()
  const comeBack = async (token: string): Promise<number> => {
    await wait(Math.random() * 250)
    const socket = await connect(url)
    const say = (message: FromClient) => socket.send(JSON.stringify(message))
    const joined = new Promise<void>((resolve) =>
      socket.on('message', (data: Buffer) => {
        if ((JSON.parse(data.toString()) as FromServer).type === 'joined') resolve()
      }),
    )
    say({ type: 'caller', token })
    // each stands in a restaurant of its own, which this one's sales do not concern
    const rows = [{ table: 'pos_orders', event: '*', filter: { branch_id: crypto.randomUUID() } } as const]
    say({ type: 'join', id: 1, topic: 'orders', rows: [...rows], broadcasts: false })
    await joined
    const client = createData({ url, key: 'public-key', fetch, accessToken: () => Promise.resolve(token) })
    const read = async (task: (typeof screenReads)[number]): Promise<void> => {
      const { error } = await tasks[task]!(client, restaurant)
      if (!error) return
      if (error.status !== 0) throw new Error(JSON.stringify(error))
      await wait(1000)
      await read(task)
    }
    await Promise.all(screenReads.map(read))
    socket.close()
    return performance.now() - start
  }
  process.send!({ returned: await Promise.all(tokens.map(comeBack)) } satisfies Returned)
})
