import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useWatch } from 'react-hook-form'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { InvoiceForm } from '../invoice'

/** By which rate the invoice counts in PLN. It fills the field that nobody has filled. */
export function useExchangeRate(form: InvoiceForm) {
  const [currency, saleDate, invoiceDate, rate] = useWatch({
    control: form.control,
    name: ['currency_code', 'sale_date', 'invoice_date', 'exchange_rate'],
  })
  const isForeign = currency !== 'PLN'
  const query = useQuery({
    queryKey: ['exchange-rate', currency, saleDate, invoiceDate],
    queryFn: async () => {
      const body = { currency, saleDate: saleDate!, invoiceDate: invoiceDate! }
      return (await fetchData(backendClient.invoke('exchange-rate', { body })))?.found ?? null
    },
    enabled: isForeign && Boolean(saleDate && invoiceDate),
    staleTime: Infinity,
    retry: false,
  })
  const found = isForeign ? query.data : undefined
  useEffect(() => {
    if (found && rate === null) form.setValue('exchange_rate', found.rate, { shouldDirty: true })
    // only an answer fills the field, so that somebody can empty it and type another rate
    // oxlint-disable-next-line react/exhaustive-deps
  }, [found, form])
  return { isForeign, found, rate, isAsking: query.isFetching, isSilent: query.isError || query.data === null }
}
