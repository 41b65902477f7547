/*
 * Builds the query for confirmed reports and flattens each result into the row the list and
 * dialogs share. useConfirmations caches per filter, readConfirmations chooses between one page
 * and everything, and toRow fills in names and photos.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages } from '@/core/queries'

const FRESH_MS = 30_000

/** Every list of confirmed fiscal reports, whatever it shows. */
export const CONFIRMATIONS_KEY = ['fiscal-reports-list']

export interface ConfirmationFilter {
  branches: readonly string[]
  dateFrom: string
  dateTo: string
  /** counts from 1; null reads them all */
  page: number | null
  pageSize: number
  cashier: string | undefined
}

const read = ({ branches, dateFrom, dateTo, cashier }: ConfirmationFilter) => {
  const found = backendClient
    .from('pos_fiscal_report_confirmations')
    .select(['*', { cash_registers: ['name'], 'confirmer:confirmed_by': ['full_name'] }])
    .in('branch_id', branches)
    .gte('report_date', dateFrom)
    .lte('report_date', dateTo)
  // The id settles ties, so reports with equal times keep one order and none is repeated or
  // skipped between pages.
  return (cashier ? found.eq('confirmed_by', cashier) : found)
    .order('report_date', 'desc')
    .order('confirmed_at', 'desc')
    .order('id')
}

type Found = NonNullable<Awaited<ReturnType<typeof read>>['data']>[number]

/** A stored confirmation may have one photo or a list of them. */
export const photosOf = ({ photo_url, photo_urls }: Pick<Found, 'photo_url' | 'photo_urls'>): string[] =>
  photo_urls.length > 0 ? photo_urls : photo_url ? [photo_url] : []

/**
 * After this step photo_urls holds every photo, including a lone photo_url.
 */
const toRow = ({ cash_registers, confirmer, ...found }: Found) => ({
  ...found,
  photo_urls: photosOf(found),
  register_name: cash_registers?.name ?? '—',
  confirmer_name: confirmer?.full_name ?? '—',
})

export type FiscalConfirmationRow = ReturnType<typeof toRow> & { branch_name?: string }

export async function readConfirmations(filter: ConfirmationFilter) {
  const { page, pageSize } = filter
  if (page === null) {
    // Everything is read in chunks, so the total is simply the number of rows.
    const rows = await fetchAllPages((from, to) => read(filter).range(from, to))
    return { rows: rows.map(toRow), total: rows.length }
  }
  // Both ends of the range are included: page 2 of 20 asks for rows 20 to 39.
  const { data, count, error } = await read(filter)
    .range((page - 1) * pageSize, page * pageSize - 1)
    .count()
  // Thrown so that useQuery sees the failure.
  if (error) throw error
  return { rows: data.map(toRow), total: count }
}

export const useConfirmations = (filter: ConfirmationFilter) =>
  useQuery({
    queryKey: [...CONFIRMATIONS_KEY, filter],
    queryFn: () => readConfirmations(filter),
    enabled: filter.branches.length > 0,
    staleTime: FRESH_MS,
    placeholderData: keepPreviousData,
  })
