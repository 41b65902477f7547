// Does what the server's thread hands over, one work after the other, until the server lets go.
import { on } from 'node:events'
import type { Answer, BesideWork, Order } from './work'

const works = import.meta.glob<{ default: BesideWork }>(['/src/**/backend/beside/*.ts', '!/src/**/*.test.ts'])

async function answer({ name, told }: Order): Promise<Answer> {
  try {
    const load = Object.entries(works).find(([file]) => file.endsWith(`/${name}.ts`))?.[1]
    if (!load) throw new Error(`there is no work ${name}`)
    return { result: await (await load()).default(told as never) }
  } catch (error) {
    return { failure: (error as Error).message }
  }
}

process.once('disconnect', () => process.exit())
for await (const [order] of on(process, 'message')) process.send!(await answer(order as Order))
