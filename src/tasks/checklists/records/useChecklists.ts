/*
 * Reads checklists, their templates and their photos for the organisation in use, and keeps the
 * answers in the query cache. Two builders put together the requests for lists and for templates,
 * and the types of the rows are taken from what those builders select. The hooks add the days,
 * order and limits they need and wait until an organisation is known. The first part of their keys
 * has to match the names that useChecklistMutations invalidates. Today's lists are also read again
 * on a timer, which rests while a tick is being written.
 */
import { useIsMutating, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getBusinessDate, getPolishToday, toPolishDay } from '@/core/dates'
import { getSignedAttachmentUrl } from '@/core/files'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useNow } from '@/core/ui'

export const BUCKET = 'checklist-attachments'

/**
 * A mutation that writes a tick has to carry this key; useIsMarking counts the running ones by it,
 * wherever in the app they were started.
 */
export const MARKING = ['mark-checklist-item']
export const useIsMarking = () => useIsMutating({ mutationKey: MARKING }) > 0

const READ_AGAIN_MS = 30_000
const FRESH_MS = 60_000

const readInstances = (organizationId: string, branchId: string | null) => {
  // Without a branch, the lists of all the organisation's branches are read.
  const all = backendClient
    .from('checklist_instances')
    .select([
      'id',
      'organization_id',
      'template_id',
      'scheduled_date',
      'status',
      'items',
      'completed_items',
      'started_at',
      'completed_at',
      'notes',
      {
        checklist_templates: ['name', 'created_at'],
        branches: ['name'],
        'starter:started_by': ['full_name'],
        'completer:completed_by': ['full_name'],
      },
    ])
    .eq('organization_id', organizationId)
  return branchId ? all.eq('branch_id', branchId) : all
}

/**
 * Taken from the query itself, so a column added to or removed from the select above changes this
 * type with it.
 */
export type ChecklistInstance = Awaited<ReturnType<typeof readInstances>>['data'] extends (infer Row)[] | null
  ? Row
  : never

/**
 * The lists of today, the oldest template's first. Until 5 in the morning those are there, too, that were not
 * finished before midnight: who closes a restaurant does so late.
 */
export function useTodayChecklistInstances(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  useNow(READ_AGAIN_MS) // the day changes while the page stays open
  const isMarking = useIsMarking()
  // At 2 in the morning of the 12th, from is the 11th and to is the 12th; from 5 on both are the
  // 12th. Both are part of the key, so a new day gets its own query instead of the old day's
  // answer.
  const [from, to] = [getBusinessDate(), getPolishToday()]
  return useQuery({
    queryKey: ['checklist-instances', organizationId, branchId, from, to],
    queryFn: async () => {
      // Has to come before the reading, or lists made by this call would be missing from the
      // answer. The error is kept rather than thrown, because lists from earlier may still be
      // there.
      const { error } = await backendClient.call('generate_checklist_instances', { p_organization_id: organizationId! })
      const lists = await fetchRows(
        readInstances(organizationId!, branchId).gte('scheduled_date', from).lte('scheduled_date', to),
      )
      // Only with nothing to show does the failure become the query's own; otherwise it would hide
      // lists that can be used.
      if (error && lists.length === 0) throw error
      // what is there can be worked through all the same
      if (error) console.error('Błąd generowania instancji:', error)
      // The day comes first, then the age of the template. Both are texts that sort in order of
      // time, so last night's lists stand before today's.
      const place = (list: ChecklistInstance) => `${list.scheduled_date} ${list.checklist_templates?.created_at}`
      // Drops a list of the day before if it was finished before midnight. One of the 11th
      // finished at 23:40 is gone on the 12th, while one finished at 00:30 stays until the working
      // day changes. Unfinished ones have no completed_at and stay, too.
      const isOver = ({ scheduled_date, completed_at }: ChecklistInstance) =>
        scheduled_date !== to && completed_at !== null && toPolishDay(completed_at) !== to
      return lists.filter((list) => !isOver(list)).toSorted((one, other) => place(one).localeCompare(place(other)))
    },
    enabled: Boolean(organizationId),
    staleTime: FRESH_MS,
    // an answer from before a tick was written would take it back for a moment
    refetchInterval: !isMarking && READ_AGAIN_MS,
  })
}

/** Finished lists, the last one first, or those of days that are over and were not finished. */
export function usePastChecklistInstances(mode: 'completed' | 'incomplete', branchId: string | null, limit: number) {
  const organizationId = useOrganization().currentOrganization?.id
  // The working day, not the calendar day: between midnight and 5, last night's lists are still
  // among today's and are not yet counted as missed.
  const today = getBusinessDate()
  return useQuery({
    queryKey: [`checklist-instances-${mode}`, organizationId, branchId, today, limit],
    queryFn: () => {
      const lists = readInstances(organizationId!, branchId).limit(limit)
      // Many lists share a scheduled_date, so the id settles their order; without it the limit
      // could cut off different rows each time.
      return fetchRows(
        mode === 'completed'
          ? lists.eq('status', 'completed').order('completed_at', 'desc')
          : lists.neq('status', 'completed').lt('scheduled_date', today).order('scheduled_date', 'desc').order('id'),
      )
    },
    enabled: Boolean(organizationId),
    staleTime: FRESH_MS,
    // Keeps the former rows on screen while those for a new key are loading, for example after the
    // limit was raised.
    placeholderData: (before) => before,
  })
}

const readTemplates = (organizationId: string, branchId: string | null) => {
  const all = backendClient
    .from('checklist_templates')
    .select(['*', { branches: ['name'] }])
    .eq('organization_id', organizationId)
    .order('created_at', 'desc')
  return branchId ? all.eq('branch_id', branchId) : all
}

export type ChecklistTemplate = Awaited<ReturnType<typeof readTemplates>>['data'] extends (infer Row)[] | null
  ? Row
  : never

/**
 * A null branch means all branches here. A caller for whom null means that nothing has been chosen
 * yet has to hold the query back with enabled.
 */
export function useChecklistTemplates(branchId: string | null, { enabled = true } = {}) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['checklist-templates', organizationId, branchId],
    queryFn: () => fetchRows(readTemplates(organizationId!, branchId)),
    enabled: enabled && Boolean(organizationId),
    staleTime: 5 * FRESH_MS,
  })
}

/** Where a photo can be looked at for the next hour. */
export const useChecklistPhoto = (path: string) =>
  useQuery({
    queryKey: ['checklist-photo', path],
    // The answer counts as fresh for 30 minutes, half the time the link works, so a photo opened
    // later than that asks for a new link.
    queryFn: () => getSignedAttachmentUrl(`${BUCKET}/${path}`),
    staleTime: 30 * FRESH_MS,
  })
