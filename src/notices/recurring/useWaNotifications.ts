/*
 * Reads and changes recurring notices and reads the branches they can go to. Both reads are cached
 * per organization and wait until there is one. Form entries pass through recordOf on their way to
 * the table, and switching a notice uses the same update as the form. The hooks for switching and
 * deleting name the list as what to renew, while the plain create and update functions leave that
 * to their caller.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureOf, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { type NoticeEntries, recordOf } from './notice'

/**
 * WaNotificationDialog spells out the same string when it invalidates the list, so the two have to
 * change together.
 */
const NOTICES = 'wa-notifications'
/**
 * Without an organization id this is the beginning of the list's key, and TanStack Query matches
 * keys by their beginning.
 */
const renews = [[NOTICES]]
/**
 * A function, so that each request starts from a new query and no filter carries over from
 * another.
 */
const table = () => backendClient.from('wa_notifications')

export function useWaNotifications() {
  const id = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [NOTICES, id],
    // id is certain here because the query is disabled without it. Ordering by id as well keeps
    // notices with the same created_at in a steady order.
    queryFn: () => fetchRows(table().select().eq('organization_id', id!).order('created_at', 'desc').order('id')),
    enabled: Boolean(id),
  })
}

/**
 * The dialog and all rows of the list share this result, which counts as fresh for five minutes,
 * so opening the form soon after the list does not fetch it again.
 */
export function useWaBranches() {
  const id = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['wa-branches', id],
    queryFn: () =>
      fetchRows(backendClient.from('branches').select(['id', 'name']).eq('organization_id', id!).order('name')),
    enabled: Boolean(id),
    staleTime: 5 * 60_000,
  })
}

/** Adds the notice once, however often it is sent with its id. */
export async function createWaNotification(organization_id: string, id: string, entries: NoticeEntries): Promise<void> {
  // Kept apart from row because the update finds the notice by its id and must write only the
  // columns from the form, not the id or the organization.
  const columns = recordOf(entries)
  const row = { ...columns, id, organization_id }
  await addOnce(table().insert(row), () => table().update(columns).eq('id', id), row)
}

type Change = Partial<ReturnType<typeof recordOf>>

/**
 * Takes just the columns that change and leaves the others as they are. updated_at is set here, in
 * UTC from the clock of the device, and wins over one passed in.
 */
export const updateWaNotification = (id: string, change: Change) =>
  fetchData(
    table()
      .update({ ...change, updated_at: new Date().toISOString() })
      .eq('id', id)
      .select(['id'])
      .single(),
  )

/**
 * Sends is_active alone, so switching from the list cannot overwrite text that was edited
 * elsewhere in the meantime. done gets the value that was asked for, not the answer of the update.
 */
export const useSwitchWaNotification = (done: (isActive: boolean) => void) =>
  useChange(({ id, is_active }: { id: string; is_active: boolean }) => updateWaNotification(id, { is_active }), {
    renews,
    done: (_, { is_active }) => done(is_active),
    failed: failureOf,
  })

/**
 * The message is passed in already translated, since it does not depend on the outcome as the one
 * for switching does.
 */
export const useDeleteWaNotification = (done: string) =>
  useChange((id: string) => fetchData(table().delete().eq('id', id)), { renews, done, failed: failureOf })
