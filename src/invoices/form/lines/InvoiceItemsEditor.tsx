/*
 * Edits the invoice's lines in a table without keeping them: each change builds a new array and
 * hands it to onChange, and the parent passes it back as items. Edits of a line go through
 * updateInvoiceLine, which gets the old line and the changed fields. For a correction, before adds
 * the former values beside quantity and price, loosens the check of prices and allows the last
 * line to be removed. The country for foreign rates is the one thing remembered here.
 */
import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Count,
  formatAmount,
  formatNumber,
  Ledger,
  type LedgerColumn,
  MoneyInput,
  NumberInput,
  Select,
  Tabs,
  TextInput,
} from '@/core/ui'
import { formatVatRateLabel, GTU_CODES } from '../../shared/codes'
import { faultOf } from '../invoice'
import { type FormLine, type InputMode, isEmptyLine, newLine, updateInvoiceLine } from './formLine'
import { OssRateChoice, RateChoice } from './RateChoice'
import { UnitChoice } from './UnitChoice'

interface Props {
  items: FormLine[]
  onChange: (items: FormLine[]) => void
  /** Of a correction, the lines as they stood. */
  before?: readonly FormLine[] | undefined
  /** Lines have rates of other member states. */
  isOss: boolean
  /** Marks what is missing. */
  showsFaults: boolean
  /** Other ways to lines. */
  tools?: ReactNode
}

/** What is sold, by net or by gross prices. */
export function InvoiceItemsEditor({ items, onChange, before, isOss, showsFaults, tools }: Props) {
  const { t } = useLanguage()
  const [country, setCountry] = useState<string | null>(null)
  // The first line speaks for them all, so the lines must share one input_mode; switchMode and
  // onAdd keep it so. A correction may have no lines left, and then net is taken.
  const mode = items[0]?.input_mode ?? 'net'
  // Finds the line by id, so ids must be unique within the list. The other lines stay the same
  // objects.
  const change = (line: FormLine, changes: Partial<FormLine>) =>
    onChange(items.map((one) => (one.id === line.id ? updateInvoiceLine(one, changes) : one)))
  const switchMode = (input_mode: InputMode) => onChange(items.map((line) => updateInvoiceLine(line, { input_mode })))

  // Compares the values as written, not as numbers, so a difference that the format hides is not
  // shown as a change. A line added by the correction has no earlier self and gives undefined.
  const wasOf = (written: (line: FormLine) => string) => (line: FormLine) => {
    const known = before?.find(({ id }) => id === line.id)
    return known && written(known) !== written(line) ? written(known) : undefined
  }
  // Names the field that the price column reads and writes, so one column serves both modes.
  const price = mode === 'net' ? 'price_net' : 'price_gross'
  const priceLabel = t(mode === 'net' ? 'invoiceForm.itemPriceNet' : 'invoiceForm.priceGross')
  // Marks a cell just when the line's first fault is the one belonging to that column. That before
  // is given, even as an empty list, is what makes the check treat the line as a correction.
  const errorOf = (fault: ReturnType<typeof faultOf>) => (line: FormLine) =>
    showsFaults && faultOf(line, before !== undefined) === fault && fault ? t(`invoiceForm.${fault}`) : undefined
  const columns: LedgerColumn<FormLine>[] = [
    {
      key: 'place',
      head: t('invoiceForm.place'),
      width: '2.25rem',
      computed: true,
      // The place comes from the list itself, so it closes up when a line is removed.
      cell: (line) => String(items.indexOf(line) + 1),
    },
    {
      key: 'name',
      head: t('invoiceForm.itemName'),
      cell: (line) => (
        <TextInput
          className="font-semibold"
          aria-label={t('invoiceForm.itemName')}
          placeholder={t('invoiceForm.itemNamePlaceholder')}
          value={line.name}
          onValueChange={(name) => change(line, { name })}
        />
      ),
      error: errorOf('needsName'),
    },
    {
      key: 'pkwiu',
      head: 'PKWiU',
      width: '4.75rem',
      cell: (line) => (
        <TextInput aria-label="PKWiU" value={line.pkwiu} onValueChange={(pkwiu) => change(line, { pkwiu })} />
      ),
    },
    {
      key: 'unit',
      head: t('invoiceForm.unit'),
      width: '3.75rem',
      cell: (line) => <UnitChoice value={line.unit} onValueChange={(unit) => change(line, { unit })} />,
    },
    {
      key: 'quantity',
      head: t('invoiceForm.itemQuantity'),
      money: true,
      width: before ? '6rem' : '4rem',
      // Less than zero is allowed, and up to six decimals.
      cell: (line) => (
        <NumberInput
          negative
          decimals={6}
          aria-label={t('invoiceForm.itemQuantity')}
          value={line.quantity}
          onValueChange={(quantity) => change(line, { quantity })}
        />
      ),
      was: wasOf(({ quantity }) => formatNumber(quantity ?? 0)),
      error: errorOf('needsQuantity'),
    },
    {
      key: 'price',
      head: priceLabel,
      money: true,
      width: before ? '8.5rem' : '5.5rem',
      // The box shows two decimals while the line may hold more: 8.1301 appears as 8.13, and the
      // full value stays until somebody types. A cleared box is stored as 0, which faultOf then
      // reports as a missing price.
      cell: (line) => (
        <MoneyInput
          aria-label={priceLabel}
          value={Number(line[price].toFixed(2))}
          onValueChange={(typed) => change(line, { [price]: typed ?? 0 })}
        />
      ),
      was: wasOf((line) => formatAmount(line[price])),
      error: errorOf('needsPrice'),
    },
    {
      key: 'discount',
      head: t('invoiceForm.discount'),
      money: true,
      width: '4rem',
      // No discount, 0 or null, shows as an empty box with the placeholder. A typed 150 becomes
      // 100, while null and 0 pass through without reaching Math.min.
      cell: (line) => (
        <NumberInput
          decimals={2}
          placeholder="0,00"
          aria-label={t('invoiceForm.discount')}
          value={line.discount_percent || null}
          onValueChange={(percent) => change(line, { discount_percent: percent && Math.min(percent, 100) })}
        />
      ),
    },
    {
      key: 'rate',
      head: 'VAT',
      width: isOss ? '11rem' : '4.25rem',
      // The country is shared by the whole table, so choosing it in one row sets it for the other
      // rows too. It is not stored on the line; the line keeps vat_rate.
      cell: (line) => {
        const rate = { value: line.vat_rate, onValueChange: (vat_rate: string) => change(line, { vat_rate }) }
        return isOss ? (
          <OssRateChoice {...rate} country={country} onCountryChange={setCountry} />
        ) : (
          <RateChoice {...rate} />
        )
      },
    },
    {
      key: 'net',
      head: t('invoiceForm.net'),
      money: true,
      width: '5.5rem',
      computed: true,
      cell: (line) => line.amount_net,
    },
    {
      key: 'gross',
      head: t('invoiceForm.gross'),
      money: true,
      width: '5.5rem',
      computed: true,
      cell: (line) => <b>{formatAmount(line.amount_gross)}</b>,
    },
    {
      key: 'gtu',
      head: 'GTU',
      width: '3.5rem',
      // The list shows the full code and the narrow cell a shorter one without its first four
      // characters, so GTU_07 reads 07.
      cell: (line) => (
        <Select
          aria-label="GTU"
          options={[
            { value: null, label: t('invoiceForm.none') },
            ...GTU_CODES.map((code) => ({ value: code, label: code, chosenLabel: code.slice(4) })),
          ]}
          value={line.gtu}
          onValueChange={(gtu) => change(line, { gtu })}
        />
      ),
    },
  ]
  // Empty rows are not counted, and a count of 0 is passed as undefined.
  const count = items.filter((line) => !isEmptyLine(line)).length
  // An added line takes the rate of the last one, or 23 when there is none, and the present mode.
  // Outside a correction the last remaining line cannot be removed. Removal compares objects, so
  // it must get a line out of the current items.
  return (
    <section className="k-invoice__lines">
      <header className="flex items-center justify-between gap-4">
        <h2>
          {t('invoiceForm.items')} <Count value={count || undefined} />
        </h2>
        <Tabs<InputMode>
          aria-label={t('invoiceForm.inputMode')}
          tabs={[
            { value: 'net', label: t('invoiceForm.netPrices') },
            { value: 'gross', label: t('invoiceForm.grossPrices') },
          ]}
          value={mode}
          onValueChange={switchMode}
        />
      </header>
      <Ledger
        aria-label={t('invoiceForm.items')}
        lines={items}
        columns={columns}
        paper={(line) => ({
          title: line.name || t('invoiceForm.line', { n: items.indexOf(line) + 1 }),
          sum: line.amount_gross,
          note: `${formatNumber(line.quantity ?? 0)} ${line.unit} × ${formatAmount(line[price])}${
            line.discount_percent ? ` −${formatNumber(line.discount_percent)}%` : ''
          }, VAT ${formatVatRateLabel(line.vat_rate)}`,
        })}
        addLabel={t('invoiceForm.addItem')}
        onAdd={() => onChange([...items, newLine({ vat_rate: items.at(-1)?.vat_rate ?? '23', input_mode: mode })])}
        // what a correction removes is given back whole
        onRemove={items.length > 1 || before ? (line) => onChange(items.filter((one) => one !== line)) : undefined}
        tools={
          <>
            {tools}
            <p className="max-lg:hidden">{t('invoiceForm.keys')}</p>
          </>
        }
      />
    </section>
  )
}
