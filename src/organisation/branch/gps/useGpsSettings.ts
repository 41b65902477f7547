/*
 * Keeps the typed position of a branch and offers three ways to change it: typing, the device's
 * location and an address search. All three write to the same entries, and only save sends them to
 * the database, after readPosition has accepted them. Once a save succeeds, the branch is read
 * again and the fields follow the stored values.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useGeolocation } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { BranchRecord } from '../record'
import { type Position, readPosition, typed, type TypedPosition } from './position'

export interface Address {
  street: string | null
  postalCode: string | null
  city: string | null
  country: string | null
}

/**
 * Updates the row and reads back what the database now holds. An update that matches no row is not
 * an error in itself, so both checks below are needed to tell a real save from a silent one.
 */
async function save({ id, organization_id }: BranchRecord, position: Position): Promise<void> {
  const columns = ['latitude', 'longitude', 'location_radius_meters'] as const
  const stored = await fetchData(
    backendClient
      .from('branches')
      .update(position)
      .eq('id', id)
      .eq('organization_id', organization_id)
      .select(columns)
      .maybeSingle(),
  )
  if (!stored) throw new Error('Brak uprawnień do zapisu (RLS) lub lokal nie istnieje')
  const list = (values: Position) => columns.map((column) => values[column]).join(', ')
  // The three values are compared as one text, such as "52.1, 21.5, 100"; null becomes an empty
  // piece.
  if (list(stored) !== list(position))
    throw new Error(`Zapis nie został utrwalony. Oczekiwano: (${list(position)}) a w bazie jest: (${list(stored)}).`)
}

/** The place of the branch on the map: typed, taken from this device or found by the address, and saved when told to. */
export function useGpsSettings(branch: BranchRecord, onUpdate: () => void) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { getCurrentPosition, isLoading: isLocating } = useGeolocation()
  const stored = typed(branch)
  const [known, setKnown] = useState(stored)
  const [entries, setEntries] = useState(stored)
  // Typed makes a new object on each render, so the contents are compared. When the stored
  // position changes, the fields are reset to it during the render, dropping what was typed.
  // Setting known as well stops this from repeating endlessly.
  if (Object.values(known).join() !== Object.values(stored).join()) {
    setKnown(stored)
    setEntries(stored)
  }
  // The radius stays as typed. Eight decimals are written out, so 21.5 appears as "21.50000000",
  // which readPosition reads back as 21.5.
  const fill = (latitude: number, longitude: number) =>
    setEntries((now) => ({ ...now, latitude: latitude.toFixed(8), longitude: longitude.toFixed(8) }))

  const saving = useMutation({
    mutationFn: (position: Position) => save(branch, position),
    onSuccess: async () => {
      notify.success(t('branchGps.saved'))
      // Waiting here keeps isSaving on until the branch has been read again, and onUpdate runs
      // after that.
      await queryClient.invalidateQueries({ queryKey: ['branch', branch.id] })
      onUpdate()
    },
    onError: (error) => {
      console.error('[BranchGpsSettings] Update error:', error)
      notify.error(t('branchGps.notSaved'))
    },
  })
  const search = useMutation({
    mutationFn: (address: string) => fetchData(backendClient.invoke('geocode-address', { body: { address } })),
    onSuccess: (answer) => {
      const place = answer?.place
      if (!place) return notify.error(t('branchGps.notFound'))
      fill(place.latitude, place.longitude)
      notify.success(`${t('branchGps.found')}: ${place.name}`)
    },
    onError: (error: { status?: number }) => {
      console.error('[BranchGpsSettings] Geocode error:', error)
      // Status 429 means too many searches, so the user sees that reason and not the general
      // failure text.
      notify.error(error.status === 429 ? failureText(error) : t('branchGps.searchFailed'))
    },
  })

  return {
    entries,
    isChanged: Object.values(entries).join() !== Object.values(stored).join(),
    change: (change: Partial<TypedPosition>) => setEntries((now) => ({ ...now, ...change })),
    save: () => {
      const position = readPosition(entries)
      if ('wrong' in position) notify.error(t(position.wrong))
      else saving.mutate(position)
    },
    isSaving: saving.isPending,
    isLocating,
    locate: async () => {
      const here = await getCurrentPosition()
      // Without a position the fields stay as they were.
      if (!here) return
      fill(here.latitude, here.longitude)
      notify.success(t('branchGps.located'))
    },
    isSearching: search.isPending,
    hasSearchFailed: search.isError,
    searchAddress: ({ street, postalCode, city, country }: Address) => {
      // The country falls back to "Polska", so there is at least one part, and a second is
      // required. A lone city "Lublin" becomes "Lublin, Polska"; an empty address stops at the
      // error.
      const parts = [street, postalCode, city, country || 'Polska'].filter(Boolean)
      if (parts.length < 2) notify.error(t('branchGps.completeAddress'))
      else search.mutate(parts.join(', '))
    },
  }
}
