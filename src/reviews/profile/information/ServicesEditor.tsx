/*
 * Draws a block of inputs for each service row and holds no state of its own. What one types goes
 * out through onChange as a whole row under its id, and shows up only when the parent passes the
 * changed rows back in. Removing sends null under that id; adding sends a blank row under a new
 * one. Nothing is saved from here.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, Select, TextInput } from '@/core/ui'
import { tidyPrice } from '../money'
import type { ServiceRow } from './services'

/**
 * A service priced in a currency outside this list still shows it: its own code joins the options
 * below, and the Set drops it when it is here already. CHF makes six options, PLN leaves five.
 */
const currencies = ['PLN', 'EUR', 'USD', 'GBP', 'CZK']

export function ServicesEditor({
  rows,
  onChange,
  categoryId,
}: {
  rows: readonly ServiceRow[]
  /** Null for a service that goes. */
  onChange: (id: string, row: ServiceRow | null) => void
  /** What a new service belongs to. */
  categoryId: string
}) {
  const { t } = useLanguage()
  // It has no `given`, which is how withService and itemOf tell an added service from one of the
  // listing. Left without a name, it yields no item when the changes are gathered.
  const blank = { displayName: '', description: '', priceCurrency: 'PLN', priceAmount: '', categoryId }
  const add = () => {
    // Rows of the listing have ids made of a name and a count, such as "job:party 0", so a random
    // one does not meet them.
    const id = crypto.randomUUID()
    onChange(id, { ...blank, id })
  }
  return (
    <>
      <ul>
        {rows.map((row, place) => {
          // Spreads the whole row first, because onChange takes a full replacement: `given` has to
          // travel along, or itemOf would lose what the form does not show.
          const change = (changes: Partial<ServiceRow>) => onChange(row.id, { ...row, ...changes })
          return (
            <li key={row.id} className="grid gap-2 border-t border-line py-4">
              <header className="flex items-center justify-between gap-4">
                <h3>{t('googleProfile.information.service', { number: place + 1 })}</h3>
                <IconButton
                  icon={Trash2}
                  label={t('googleProfile.information.removeService', { name: row.displayName })}
                  onClick={() => onChange(row.id, null)}
                />
              </header>
              <TextInput
                aria-label={t('googleProfile.information.serviceName')}
                placeholder={t('googleProfile.information.serviceNameExample')}
                maxLength={140}
                disabled={Boolean(row.given?.structuredServiceItem)}
                value={row.displayName}
                onValueChange={(displayName) => change({ displayName })}
              />
              <TextInput
                aria-label={t('googleProfile.information.serviceDescription')}
                placeholder={t('googleProfile.information.serviceDescription')}
                maxLength={250}
                value={row.description}
                onValueChange={(description) => change({ description })}
              />
              <div className="flex gap-2">
                <TextInput
                  className="flex-1"
                  inputMode="decimal"
                  aria-label={t('googleProfile.information.servicePrice')}
                  placeholder={t('googleProfile.information.servicePrice')}
                  value={row.priceAmount}
                  onValueChange={(typed) => change({ priceAmount: tidyPrice(typed) })}
                />
                <Select
                  className="w-28"
                  aria-label={t('googleProfile.information.currency')}
                  options={[...new Set([...currencies, row.priceCurrency])].map((code) => ({
                    value: code,
                    label: code,
                  }))}
                  value={row.priceCurrency}
                  onValueChange={(priceCurrency) => change({ priceCurrency })}
                />
              </div>
            </li>
          )
        })}
      </ul>
      <Button icon={Plus} onClick={add}>
        {t('googleProfile.information.addService')}
      </Button>
    </>
  )
}
