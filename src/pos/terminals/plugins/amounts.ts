import { toGrosze } from '@/core/money'

/** As a terminal in the network takes it: grosze in a text. */
export const toEServiceAmount = (zloty: number): string => String(toGrosze(zloty))

/** As a payment app takes it. */
export const toApp2AppAmount = (zloty: number): number => toGrosze(zloty)

/** What a terminal or a payment app says in grosze, in zloty; 0 when it says nothing. */
export const fromGrosze = (grosze: string | number | null | undefined): number => Number(grosze || 0) / 100
