/*
 * Lists the lines of a stored event in a table that cannot be edited. Prices and gross amounts are
 * shown as they were saved; nothing is calculated again here.
 */
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'
import { formatNumber, Table } from '@/core/ui'
import { rateLabel } from '../records/event'

export function EventItemsView({ items }: { items: Row<'event_items'>[] }) {
  const { t } = useLanguage()
  return (
    <Table
      aria-label={t('events.items')}
      rows={items}
      empty={t('events.noItems')}
      columns={[
        {
          key: 'name',
          head: t('events.itemName'),
          phone: 'title',
          cell: ({ name }) => name,
          second: ({ description }) => description,
        },
        {
          key: 'quantity',
          head: t('events.quantity'),
          number: true,
          phone: 'meta',
          // The fallback keeps the word "null" out of the text when a line has no unit. A quantity
          // of 80 with the unit szt. reads "80 szt.".
          cell: ({ quantity, unit }) => `${formatNumber(quantity)} ${unit ?? ''}`,
        },
        { key: 'price', head: t('events.priceNet'), money: true, cell: ({ price_net }) => price_net },
        { key: 'vat', head: t('events.vat'), phone: 'meta', cell: ({ vat_rate }) => rateLabel(vat_rate) },
        {
          key: 'gross',
          head: t('events.itemGross'),
          money: true,
          phone: 'sum',
          cell: ({ amount_gross }) => amount_gross,
        },
      ]}
    />
  )
}
