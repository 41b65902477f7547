import type { Backend } from './backend'
import { service } from './database/database'
import { refusalOf } from './refusal'

interface Health {
  ready: boolean
  /** what keeps the server from storing a sale */
  reason?: string
}

const keptMilliseconds = 1000

/** Says whether a sale could be stored now; thousands of tills ask, and share the answer of a moment. */
export function watchHealth({ database }: Backend): () => Promise<Health> {
  let known: Promise<Health> | undefined
  const find = async (): Promise<Health> => {
    try {
      await database.run(service, 'select access.try_writing()')
      return { ready: true }
    } catch (error) {
      return { ready: false, reason: refusalOf(error)?.message ?? 'The database does not answer' }
    }
  }
  return () => {
    known ??= find().finally(() => setTimeout(() => (known = undefined), keptMilliseconds).unref())
    return known
  }
}
