import { useQuery } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { useWatch } from 'react-hook-form'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { isCorrection } from '../../shared/codes'
import type { InvoiceForm } from '../invoice'

interface Days {
  currency: string
  saleDate: string | null
  invoiceDate: string | null
}

const rateOf = ({ currency, saleDate, invoiceDate }: Days) => ({
  queryKey: ['exchange-rate', currency, saleDate, invoiceDate],
  queryFn: () =>
    fetchData(
      backendClient.invoke('exchange-rate', { body: { currency, saleDate: saleDate!, invoiceDate: invoiceDate! } }),
    ),
  enabled: currency !== 'PLN' && Boolean(saleDate && invoiceDate),
  retry: false,
})

const silence = { found: null, isUnpublished: false }

/**
 * By which rate the invoice counts in PLN. It fills the field, and fills it anew for other days; a rate that somebody typed
 * stays. What is the bank's rate for the days before counts as filled in, also in an invoice that is opened again.
 */
export function useExchangeRate(form: InvoiceForm) {
  const [currency, saleDate, invoiceDate, rate, type] = useWatch({
    control: form.control,
    name: ['currency_code', 'sale_date', 'invoice_date', 'exchange_rate', 'invoice_type'],
  })
  const isForeign = currency !== 'PLN'
  const days = { currency, saleDate, invoiceDate }
  const [opened] = useState(days)
  const query = useQuery({ ...rateOf(days), staleTime: ({ state }) => (state.data?.found ? Infinity : 0) })
  const first = useQuery({ ...rateOf(opened), staleTime: Infinity })
  const isAnswered = isForeign && !first.isFetching && !query.isFetching
  const answer = isAnswered ? (query.isError ? silence : query.data) : undefined
  const found = answer?.found ?? undefined
  const take = (next: number | null) => {
    form.setValue('exchange_rate', next, { shouldDirty: true })
    form.setValue('exchange_rate_day', found?.rate === next ? found.day : null, { shouldDirty: true })
  }
  /** what the field holds when nobody has typed into it */
  const filled = useRef<number | null>(null)
  useEffect(() => {
    if (!answer) return
    const isOurs = rate === filled.current || (rate === first.data?.found?.rate && !isCorrection(type))
    const next = answer.found?.rate ?? null
    const day = form.getValues('exchange_rate_day')
    if ((rate === null || isOurs) && (rate !== next || (day && day !== answer.found?.day))) take(next)
    if (rate === null || isOurs) filled.current = next
    // only an answer fills the field, so that somebody can empty it and type another rate
    // oxlint-disable-next-line react/exhaustive-deps
  }, [answer, form])
  return {
    isForeign,
    found,
    rate,
    take,
    isAsking: query.isFetching,
    isSilent: answer?.found === null,
    isUnpublished: answer?.isUnpublished === true,
  }
}
