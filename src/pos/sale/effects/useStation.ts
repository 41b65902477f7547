import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { rememberedStation, rememberStation } from '@/core/organisation'
import { withPracticePrinter } from '@/pos/fiscal'
import { screen, type Station, useScreen } from '../screen/state'
import { useTill } from '../screen/TillProvider'
import { startDataKey } from '../startData/useStartData'

const sellAt = (station: Station): void =>
  screen.set({
    selectedStation: withPracticePrinter(station),
    autoPrint: station.auto_print,
    printOrderNumber: station.print_order_number,
  })

/** Sells at this station from now on, also after the next start. */
export function selectStation(station: Station): void {
  sellAt(station)
  screen.set({ stationDialogOpen: false })
  rememberStation(station.branch_id, station.id)
}

/**
 * The station that this device is: the one it was last time, or the branch's only one; else somebody has to say. When it is
 * deleted, the choice begins anew and the sale goes on.
 */
export function useStation(): void {
  const queryClient = useQueryClient()
  const { branchId, startData, startDataState } = useTill()
  const selected = useScreen((state) => state.selectedStation)
  const stations = startData.terminals

  useEffect(() => {
    if (startDataState !== 'ready') return
    if (selected) {
      const now = stations.find(({ id }) => id === selected.id)
      if (!now) screen.set({ selectedStation: null })
      // changed while nobody was listening
      else if (Date.parse(now.updated_at) > Date.parse(selected.updated_at)) sellAt(now)
      return
    }
    const remembered = rememberedStation(branchId)
    const station = stations.find(({ id }) => id === remembered) ?? (stations.length === 1 ? stations[0] : undefined)
    if (station) selectStation(station)
    else screen.set({ stationDialogOpen: stations.length > 1 })
  }, [branchId, startDataState, stations, selected])

  useEffect(() => {
    if (!branchId) return
    const channel = backendClient
      .channel(`pos-terminals:${branchId}`)
      .onRows({ table: 'pos_terminals', filter: { branch_id: branchId } }, ({ event, new: now }) => {
        const station = screen.get().selectedStation
        if (event === 'MISSED' || event === 'DELETE')
          void queryClient.invalidateQueries({ queryKey: startDataKey(branchId) })
        else if (event === 'UPDATE' && now && now.id === station?.id)
          screen.set({ selectedStation: withPracticePrinter({ ...station, ...now }) })
      })
      .subscribe()
    return () => {
      channel.close()
      screen.set({ selectedStation: null, stationDialogOpen: false })
    }
  }, [queryClient, branchId])
}
