/*
 * Edits the delivery addresses of a contractor as lines of a small table. The whole array is one
 * field of the form, and typing, adding and removing each hand a new array to onChange instead of
 * altering the old one.
 */
import { useController } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Ledger, type LedgerColumn, Section, TextInput } from '@/core/ui'
import { type ContractorForm, type DeliveryAddress, emptyAddress } from './contractor'

type Line = DeliveryAddress & { id: string }

/** Where the company wants its goods; the sales invoice offers these. */
export function DeliveryAddresses({ form }: { form: ContractorForm }) {
  const { t } = useLanguage()
  const { value: addresses, onChange } = useController({ control: form.control, name: 'delivery_addresses' }).field

  // Typing in the line with id '1' replaces element 1 with a copy in which this one key has
  // changed. The copy is made from addresses, not from the line, which keeps the id out of the
  // form's data. The country takes at most two characters.
  const column = (key: keyof DeliveryAddress, width?: string): LedgerColumn<Line> => ({
    key,
    width,
    head: t(`contractors.delivery.${key}`),
    cell: (line) => (
      <TextInput
        aria-label={t(`contractors.delivery.${key}`)}
        placeholder={t(`contractors.delivery.examples.${key}`)}
        maxLength={key === 'country' ? 2 : undefined}
        value={line[key]}
        onValueChange={(typed) =>
          onChange(addresses.with(Number(line.id), { ...addresses[Number(line.id)]!, [key]: typed }))
        }
      />
    ),
  })
  return (
    <Section title={t('contractors.delivery.title')}>
      {addresses.length === 0 && <p className="mb-2 text-soft">{t('contractors.delivery.none')}</p>}
      <Ledger
        aria-label={t('contractors.delivery.title')}
        lines={addresses.map((address, place): Line => ({ ...address, id: String(place) }))}
        columns={[
          column('name', '10rem'),
          column('country', '4rem'),
          column('address_l1'),
          column('address_l2', '9rem'),
        ]}
        paper={({ name, country, address_l1 }) => ({
          title: name || address_l1 || t('contractors.delivery.new'),
          sum: country,
          note: name && address_l1,
        })}
        addLabel={t('contractors.delivery.add')}
        onAdd={() => onChange([...addresses, emptyAddress])}
        onRemove={({ id }) => onChange(addresses.toSpliced(Number(id), 1))}
      />
    </Section>
  )
}
