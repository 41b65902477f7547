import { inPoland } from '@/core/dates'

/** "05 mar 2026, 14:07" */
export const formatImportDate = (instant: string) =>
  new Date(instant).toLocaleString('pl-PL', {
    ...inPoland,
    day: '2-digit',
    month: 'short',
    year: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  })
