import { useCallback, useEffect, useState } from 'react'
import { patiently } from '@/core/client/patiently'
import { inAppsName } from '../app/look'
import { call, grantedOf } from '../backend'
import type { QRMenuData } from '../records'

const FRESH_FOR_MS = 60_000

interface Load {
  menuData: QRMenuData | null
  isLoading: boolean
  error: Error | null
}

/** Asked for as soon as the page's code runs; the page itself is drawn a little later. */
let first: { key: string; answer: Promise<QRMenuData> } | null = null

const load = (branchId: string, tableId?: string) =>
  grantedOf<QRMenuData>(
    patiently(() => call('qr_menu_get_menu', { p_branch_id: branchId, p_table_id: tableId ?? null })),
  ).then(inAppsName)

export function preloadMenu(branchId: string, tableId?: string): void {
  first = { key: `${branchId} ${tableId}`, answer: load(branchId, tableId) }
  first.answer.catch(() => undefined)
}

/** The menu; whoever comes back to the page after more than a minute sees what is there by now. */
export function useQRMenuData(branchId: string, tableId?: string) {
  const [{ menuData, isLoading, error }, setLoad] = useState<Load>({ menuData: null, isLoading: true, error: null })

  const reload = useCallback(() => {
    const early = first?.key === `${branchId} ${tableId}` ? first.answer : null
    first = null
    return (early ?? load(branchId, tableId)).then(
      (menuData) => {
        setLoad({ menuData, isLoading: false, error: null })
        return menuData
      },
      (error: Error) => {
        // a menu that is on the screen stays there while the network is away
        setLoad((last) => ({ ...last, isLoading: false, error }))
        return null
      },
    )
  }, [branchId, tableId])

  useEffect(() => {
    let loadedAt = Date.now()
    void reload()
    const onReturn = () => {
      if (document.hidden || Date.now() - loadedAt < FRESH_FOR_MS) return
      loadedAt = Date.now()
      void reload()
    }
    document.addEventListener('visibilitychange', onReturn)
    return () => document.removeEventListener('visibilitychange', onReturn)
  }, [reload])

  return { menuData, isLoading, error, reload }
}
