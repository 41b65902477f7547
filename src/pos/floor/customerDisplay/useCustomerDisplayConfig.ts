/*
 * Reads a branch's display set-up and then its media, and offers the changes to both. The media
 * query waits for the set-up, because it needs its id. While reading, addresses close to lapsing
 * are replaced: the reader uses the new one at once, and it is written back in the background.
 * Saving, adding and removing read the data again after success, whereas reordering changes the
 * cache first and takes that back on failure.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fileAddress } from '@/core/client/fileAddress'
import type { Row, Update } from '@/core/client/tables'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { notify } from '@/core/ui'
import { renewAddress } from './displayFiles'

export type DisplayConfig = Row<'customer_display_config'>
/**
 * The ids are left out, so a save cannot move a set-up to another branch or organisation.
 */
type DisplayConfigChange = Omit<Update<'customer_display_config'>, 'id' | 'organization_id' | 'branch_id'>
type MediaRow = Row<'customer_display_media'>
export type NewDisplayMedia = Pick<MediaRow, 'media_type' | 'media_url' | 'signed_url' | 'signed_url_expires_at'>

export interface DisplayMedia extends MediaRow {
  /** where the file can be shown from */
  display_url: string
}

/** Displays run for weeks: whoever reads an address that is about to lapse leaves a new one for the others. */
const leave = (writing: PromiseLike<unknown>) => void writing.then(undefined, () => undefined)

/**
 * Gives null for a branch without a set-up, which is not an error.
 */
async function fetchConfig(branchId: string): Promise<DisplayConfig | null> {
  const configs = () => backendClient.from('customer_display_config')
  const config = await fetchData(configs().select().eq('branch_id', branchId).maybeSingle())
  const renewed = config && (await renewAddress(config.logo_url, config.logo_signed_url_expires_at))
  if (!renewed) return config
  const columns = { logo_signed_url: renewed.url, logo_signed_url_expires_at: renewed.expiresAt }
  // Nobody waits for this write and its failure is swallowed, so reading works even if the new
  // address cannot be stored.
  leave(configs().update(columns).eq('id', config.id))
  return { ...config, ...columns }
}

/**
 * Gives a row the address to show it from. The new columns are merged into the result, so this
 * reader needs no second read to see them.
 */
async function withAddress(item: MediaRow): Promise<DisplayMedia> {
  const renewed = await renewAddress(item.media_url, item.signed_url_expires_at)
  // An empty signed address counts as missing too, and the file's own address takes its place.
  if (!renewed) return { ...item, display_url: fileAddress(item.signed_url || item.media_url) }
  const columns = { signed_url: renewed.url, signed_url_expires_at: renewed.expiresAt }
  leave(backendClient.from('customer_display_media').update(columns).eq('id', item.id))
  return { ...item, ...columns, display_url: fileAddress(renewed.url) }
}

async function fetchMedia(configId: string): Promise<DisplayMedia[]> {
  const rows = await fetchRows(
    backendClient.from('customer_display_media').select().eq('config_id', configId).order('display_order'),
  )
  // The result keeps the order of the rows, whichever renewal ends first; a single renewal that
  // rejects fails the whole read.
  return Promise.all(rows.map(withAddress))
}

/**
 * One shared list, so that media stays the same object between renders while there is no data; a
 * new literal would look like a change each time.
 */
const nothing: DisplayMedia[] = []
const tell = (what: string) => (error: Error) => void notify.error(`${what}: ${failureText(error)}`)

/** How a branch's customer display is set up, and its pictures and videos. */
export function useCustomerDisplayConfig(branchId: string | null, organizationId: string | null) {
  const queryClient = useQueryClient()
  const configQuery = useQuery({
    queryKey: ['customer-display-config', branchId],
    queryFn: () => fetchConfig(branchId!),
    enabled: Boolean(branchId),
  })
  const config = configQuery.data ?? null
  const logo = config?.logo_signed_url || config?.logo_url
  const mediaKey = ['customer-display-media', config?.id]
  const mediaQuery = useQuery({
    queryKey: mediaKey,
    queryFn: () => fetchMedia(config!.id),
    enabled: config !== null,
  })
  const media = mediaQuery.data ?? nothing
  const readMedia = () => queryClient.invalidateQueries({ queryKey: mediaKey })

  const update = useMutation({
    mutationFn: (columns: DisplayConfigChange) => {
      // Thrown inside the mutation, this reaches onError like a failed request, and the caller's
      // promise rejects as well.
      if (!branchId || !organizationId) throw new Error('Missing branch or org')
      const configs = backendClient.from('customer_display_config')
      return fetchData(
        config
          ? configs.update(columns).eq('id', config.id)
          : configs.insert({ ...columns, organization_id: organizationId, branch_id: branchId }),
      )
    },
    // The returned promise keeps the mutation pending until the set-up has been read again, so
    // isUpdating ends only when the new values are there.
    onSuccess: () => {
      notify.success('Konfiguracja zapisana')
      return queryClient.invalidateQueries({ queryKey: ['customer-display-config', branchId] })
    },
    onError: tell('Błąd zapisu konfiguracji'),
  })

  const addition = useMutation({
    mutationFn: (items: readonly NewDisplayMedia[]) => {
      if (!config || !organizationId) throw new Error('Config not found')
      // With no media, the -1 makes the first place 0. With places 0 and 4 taken, two new items
      // get 5 and 6, so gaps left by removals do no harm.
      const next = Math.max(-1, ...media.map((item) => item.display_order)) + 1
      const rows = items.map((item, index) => ({
        ...item,
        config_id: config.id,
        organization_id: organizationId,
        display_order: next + index,
      }))
      return fetchData(backendClient.from('customer_display_media').insert(rows))
    },
    onSuccess: readMedia,
    onError: tell('Błąd dodawania media'),
  })

  const removal = useMutation({
    mutationFn: (id: string) => fetchData(backendClient.from('customer_display_media').delete().eq('id', id)),
    onSuccess: readMedia,
    onError: tell('Błąd usuwania media'),
  })

  // Mutations with the same scope run one after another, so of two quick changes the later order
  // is also the last one written.
  const reorder = useMutation({
    scope: { id: mediaKey.join(' ') },
    mutationFn: (ids: readonly string[]) =>
      fetchData(backendClient.call('reorder_display_media', { p_media_ids: [...ids] })),
    onMutate: (ids) => {
      // What is returned from here reaches onError as its third argument, to put the old order
      // back.
      const before = queryClient.getQueryData<DisplayMedia[]>(mediaKey)
      const place = new Map(ids.map((id, index) => [id, index]))
      // For the ids c, a, b the places are 0, 1 and 2, and the cached items are sorted by them; an
      // item missing from the ids counts as 0. Sorting makes a new list, which leaves the one kept
      // for a failure untouched.
      queryClient.setQueryData<DisplayMedia[]>(mediaKey, (now) =>
        now?.toSorted((a, b) => (place.get(a.id) ?? 0) - (place.get(b.id) ?? 0)),
      )
      return before
    },
    onError: (error, _ids, before) => {
      queryClient.setQueryData(mediaKey, before)
      tell('Błąd zapisu kolejności')(error)
    },
    onSettled: readMedia,
  })

  return {
    config,
    media,
    logoDisplayUrl: logo ? fileAddress(logo) : null,
    isLoading: configQuery.isLoading || mediaQuery.isLoading,
    /** tells a set-up that could not be read from a branch that has none */
    reading: config ? mediaQuery : configQuery,
    /** Saves these columns; the first save makes the set-up. */
    updateConfig: update.mutateAsync,
    isUpdating: update.isPending,
    addMediaBatch: addition.mutateAsync,
    /** Removes the entry; its file is the caller's. */
    removeMedia: removal.mutateAsync,
    /** Takes the ids in their new order. */
    reorderMedia: reorder.mutate,
  }
}
