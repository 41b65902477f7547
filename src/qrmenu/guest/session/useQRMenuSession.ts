import { useCallback, useEffect, useRef, useState } from 'react'
import { call, grantedOf } from '../backend'
import type { QRMenuSession } from '../records'
import { readStored, store } from '../stored'

const FIRST_PAUSE_MS = 2000
const LONGEST_PAUSE_MS = 60_000

const keyOf = (branchId: string) => `qr_menu_session_${branchId}`

/** The proof of whoever has opened this branch's menu on this phone. */
export const storedSession = (branchId: string) => readStored<QRMenuSession>(keyOf(branchId))

/** Each opening of the menu asks for a session of its own; until it is there, and when none comes, the last one holds. */
export function useQRMenuSession(branchId: string, tableId?: string) {
  const [session, setSession] = useState(() => storedSession(branchId))
  const isCreating = useRef(false)
  const isKept = useRef(false)

  const createSession = useCallback((): Promise<QRMenuSession | null> => {
    if (isCreating.current) return Promise.resolve(null)
    isCreating.current = true
    isKept.current = false
    const asked = call('qr_menu_create_session', { p_branch_id: branchId, p_table_id: tableId ?? null })
    return grantedOf<QRMenuSession>(asked)
      .then(({ session_id, session_token }) => {
        const made = { session_id, session_token, table_id: tableId ?? null }
        if (isKept.current) return made
        store(keyOf(branchId), made)
        setSession(made)
        return made
      })
      .catch(() => null)
      .finally(() => (isCreating.current = false))
  }, [branchId, tableId])

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let isOver = false
    // without any session a guest cannot order, however well the network does by then
    const attempt = async (pause: number) => {
      const made = await createSession()
      if (made || isOver || storedSession(branchId)) return
      timer = setTimeout(() => void attempt(Math.min(pause * 2, LONGEST_PAUSE_MS)), pause)
    }
    void attempt(FIRST_PAUSE_MS)
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [branchId, createSession])
  /** Keeps the session that an order was made in: a new one that is still on its way knows nothing of it. */
  const keepSession = useCallback(
    (ordered: QRMenuSession) => {
      isKept.current = true
      store(keyOf(branchId), ordered)
      setSession(ordered)
    },
    [branchId],
  )
  return { session, createSession, keepSession }
}
