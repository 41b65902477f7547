import { useCallback, useEffect, useRef, useState } from 'react'
import { call, grantedOf } from '../backend'
import type { QRMenuSession } from '../records'
import { readStored, store } from '../stored'

const keyOf = (branchId: string) => `qr_menu_session_${branchId}`

/** The proof of whoever has opened this branch's menu on this phone. */
export const storedSession = (branchId: string) => readStored<QRMenuSession>(keyOf(branchId))

/** Each opening of the menu asks for a session of its own; until it is there, and when none comes, the last one holds. */
export function useQRMenuSession(branchId: string, tableId?: string) {
  const [session, setSession] = useState(() => storedSession(branchId))
  const isCreating = useRef(false)

  const createSession = useCallback((): Promise<QRMenuSession | null> => {
    if (isCreating.current) return Promise.resolve(null)
    isCreating.current = true
    const asked = call('qr_menu_create_session', { p_branch_id: branchId, p_table_id: tableId ?? null })
    return grantedOf<QRMenuSession>(asked)
      .then(({ session_id, session_token }) => {
        const made = { session_id, session_token }
        store(keyOf(branchId), made)
        setSession(made)
        return made
      })
      .catch(() => null)
      .finally(() => (isCreating.current = false))
  }, [branchId, tableId])

  useEffect(() => void createSession(), [createSession])
  return { session, createSession }
}
