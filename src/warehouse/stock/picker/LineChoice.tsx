/*
 * Lets somebody search offered products, pick several and set quantity, price and rate for each
 * before handing them on. The picked lines are local state, apart from the search and the offered
 * products, which belong to the caller. They therefore outlast a new search and reach the caller
 * only when the primary button is pressed. While a line is edited its amounts may be empty;
 * settled fills them in before the line is handed on.
 */
import { type ComponentProps, type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Field, Loaded, MoneyInput, NumberInput, Picker, SearchInput, Select } from '@/core/ui'
import { type DraftLine, type PickedLine, settled, VAT_CODES } from './pickedLine'

/**
 * Note and side are only shown in the picker, while the line is what gets copied into the choice.
 */
interface OfferedLine {
  note?: ReactNode
  /** its stock, its price */
  side?: ReactNode
  /** with what it begins once it is picked */
  line: PickedLine
}

/** Picks several products at once, each with a quantity, a price and a rate, for whoever writes a document. */
export function LineChoice({
  label,
  placeholder,
  search,
  onSearch,
  filters,
  offered,
  nothingFound,
  onProductsSelected,
  onDone,
}: {
  label: string
  placeholder: string
  search: string
  onSearch: (text: string) => void
  /** Other ways to fewer products. */
  filters?: ReactNode
  /**
   * Takes the same source that Loaded does, so this component adds no loading or error state of
   * its own.
   */
  offered: ComponentProps<typeof Loaded<OfferedLine[]>>['from']
  nothingFound: ReactNode
  /** Gets the lines in the order in which they were picked, at least one. */
  onProductsSelected: (lines: PickedLine[]) => void
  onDone: () => void
}) {
  const { t } = useLanguage()
  // Keyed by the id of the line. A Map keeps the order of insertion, which gives the order in
  // which the lines were picked.
  const [lines, setLines] = useState<ReadonlyMap<string, DraftLine>>(new Map())
  // Goes through the shown products alone, so lines picked under an earlier search stay even
  // though they are not listed now. One that is already picked is not set again, which would
  // overwrite the quantity and price typed for it. One that is unpicked loses them.
  const pick = (shown: OfferedLine[], chosen: string[]) => {
    const next = new Map(lines)
    for (const { line } of shown)
      if (!chosen.includes(line.id)) next.delete(line.id)
      else if (!next.has(line.id)) next.set(line.id, line)
    setLines(next)
  }
  // Builds a new Map, since React would not notice a change inside the old one. Mapping over all
  // the entries keeps their order; an unknown id changes nothing.
  const change = (id: string, changed: Partial<DraftLine>) =>
    setLines(new Map([...lines].map(([key, line]) => [key, key === id ? { ...line, ...changed } : line])))

  return (
    <>
      <div className="k-form">
        <SearchInput
          aria-label={placeholder}
          placeholder={placeholder}
          delay={200}
          value={search}
          onValueChange={onSearch}
        />
        {filters}
        <Loaded from={offered}>
          {(products) =>
            products.length === 0 ? (
              <p className="k-soft">{nothingFound}</p>
            ) : (
              <Picker
                aria-label={label}
                options={products.map(({ line, ...shown }) => ({ value: line.id, label: line.name, ...shown }))}
                value={[...lines.keys()]}
                onValueChange={(chosen) => pick(products, chosen)}
                fields={(id) => <LineFields line={lines.get(id)!} onChange={(changed) => change(id, changed)} />}
              />
            )
          }
        </Loaded>
      </div>
      <ActionBar says={<span className="k-soft">{`${t('invoiceForm.selectedProducts')}: ${lines.size}`}</span>}>
        <Button onClick={onDone}>{t('common.cancel')}</Button>
        <Button
          variant="primary"
          disabled={lines.size === 0}
          onClick={() => {
            // Settled once more here, because a line may still lack an amount when the button is
            // pressed. The lines are handed over before onDone, which may close the picker.
            onProductsSelected([...lines.values()].map(settled))
            onDone()
          }}
        >
          {t('invoiceForm.addSelected')}
        </Button>
      </ActionBar>
    </>
  )
}

/**
 * A new price or rate clears the gross price, which was worked out for the old pair and would
 * contradict them. A new quantity leaves it, since it is the price of one unit.
 */
function LineFields({ line, onChange }: { line: DraftLine; onChange: (changed: Partial<DraftLine>) => void }) {
  const { t } = useLanguage()
  // Runs when a field is left and not while typing, so a number can be deleted and typed anew
  // without a default jumping in.
  const settle = () => onChange(settled(line))
  return (
    <>
      <Field label={t('invoiceForm.quantity')}>
        <NumberInput
          unit={line.unit}
          value={line.quantity}
          onValueChange={(quantity) => onChange({ quantity })}
          onBlur={settle}
        />
      </Field>
      <Field label={t('invoiceForm.priceNet')}>
        <MoneyInput
          value={line.price}
          onValueChange={(price) => onChange({ price, price_gross: null })}
          onBlur={settle}
        />
      </Field>
      <Field label="VAT">
        <Select
          options={VAT_CODES.map(([value, label]) => ({ value: value as string, label }))}
          value={line.vat_rate}
          onValueChange={(vat_rate) => onChange({ vat_rate, price_gross: null })}
        />
      </Field>
    </>
  )
}
