/*
 * Lets the user pick a company and a span of days, then fetches the purchase invoices for them.
 * The range is kept here, while `useFetch` checks it, does the fetching and reports progress
 * through `fetched`. A problem from either step is shown in the sheet, which closes itself only
 * after a fetch without one.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Field,
  type Option,
  Progress,
  Select,
  SheetClose,
} from '@/core/ui'
import { useFetch } from './useFetch'

/** Chooses the days whose purchase invoices are fetched. */
export function FetchSheet({
  organizationId,
  companies,
  open,
  onOpenChange,
}: {
  organizationId: string
  /** null stands for all of them */
  companies: Option<string | null>[]
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t, count } = useLanguage()
  // A null credential stands for all companies. With two entries or fewer in `companies` the
  // select is not shown, so it stays null.
  const [range, setRange] = useState({
    credential: null as string | null,
    from: null as string | null,
    to: null as string | null,
  })
  const [failure, setFailure] = useState<string | null>(null)
  const { fetched, faultOf, fetchAll, mostDays } = useFetch(organizationId)
  // Compared with null because 0 is a running fetch that has found nothing new yet. Meanwhile the
  // button is busy and a click outside does not close the sheet.
  const isFetching = fetched !== null
  // A changed range also removes the old failure, which belonged to the previous one.
  const change = (changes: Partial<typeof range>) => {
    setRange({ ...range, ...changes })
    setFailure(null)
  }
  const fetchNow = async () => {
    // The range is checked first, and `fetchAll` starts only if `faultOf` finds nothing. Both
    // report a problem as a text, so one alert serves both.
    const problem = faultOf(range) ?? (await fetchAll(range))
    setFailure(problem)
    if (!problem) onOpenChange(false)
  }
  return (
    <Drawer open={open} onOpenChange={onOpenChange} closeOnOutsideClick={!isFetching}>
      <DrawerContent
        title={t('ksefInvoices.fetch')}
        description={t('ksefInvoices.fetchNote', { days: mostDays })}
        foot={
          <ActionBar>
            <SheetClose>
              <Button>{t('common.close')}</Button>
            </SheetClose>
            <Button variant="primary" busy={isFetching} onClick={fetchNow}>
              {t('ksefInvoices.fetchInvoices')}
            </Button>
          </ActionBar>
        }
      >
        <div className="k-form">
          {companies.length > 2 && (
            <Select<string | null>
              aria-label="NIP"
              options={companies}
              value={range.credential}
              onValueChange={(credential) => change({ credential })}
            />
          )}
          <Field label={t('ksefInvoices.from')} short>
            <DateInput value={range.from} onValueChange={(from) => change({ from })} />
          </Field>
          <Field label={t('ksefInvoices.to')} short>
            <DateInput value={range.to} onValueChange={(to) => change({ to })} />
          </Field>
          {isFetching && (
            <Progress value={null} label={t('ksefInvoices.fetching')} text={count(fetched, 'ksefInvoices.newOnes')} />
          )}
          {failure && <Alert variant="destructive">{failure}</Alert>}
        </div>
      </DrawerContent>
    </Drawer>
  )
}
