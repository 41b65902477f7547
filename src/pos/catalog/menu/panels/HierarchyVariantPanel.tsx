import { Plus } from 'lucide-react'
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import {
  Badge,
  Button,
  changesOf,
  Field,
  Form,
  FormField,
  MoneyInput,
  Select,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { DepositLinksEditor } from '../../products/links/DepositLinksEditor'
import { SupPackagingLinksEditor } from '../../products/links/SupPackagingLinksEditor'
import { useLinkedPrices } from '../../records/linkedPrices'
import { receiptNoteOf } from '../../records/receiptNote'
import type { VatRate } from '../../records/records'
import { formatPln, POS_VAT_RATE_OPTIONS } from '../../records/values'
import { formatVariantPath } from '../../records/variantPricing'
import type { HierarchyAddon, HierarchyVariant, Selection } from '../useHierarchy'
import type { HierarchyChanges } from '../useHierarchyChanges'
import { PanelFoot } from './PanelFoot'
import { PanelHeading } from './PanelHeading'
import { StockSection } from './StockSection'

const schema = z.object({
  name: z.string().trim().min(1, 'Nazwa jest wymagana'),
  price_type: z.enum(['replacement', 'additive']),
  /** the price stands one level below */
  isPricedBelow: z.boolean(),
  sell_price_gross: z.number().nullable(),
  sell_price_net: z.number().nullable(),
  price_per_kg: z.number().nullable(),
  vat_rate: z.custom<VatRate>(),
  receipt_name: z
    .string()
    .nullable()
    .transform((text) => text?.trim() || null),
  include_in_receipt: z.boolean(),
  allow_multi_select: z.boolean(),
  is_active: z.boolean(),
})

const entriesOf = (variant: HierarchyVariant) => ({
  ...variant,
  isPricedBelow: variant.sell_price_gross === null && variant.pricing_mode !== 'weight_based',
})

/** The columns of what was entered. What is sold by weight needs no price of a piece. */
function recordOf({ isPricedBelow, ...entries }: z.output<typeof schema>, isWeighed: boolean) {
  const empty = isWeighed ? null : 0
  return {
    ...entries,
    sell_price_gross: isPricedBelow ? null : (entries.sell_price_gross ?? empty),
    sell_price_net: isPricedBelow ? null : (entries.sell_price_net ?? empty),
    price_per_kg: isWeighed ? (entries.price_per_kg ?? 0) : entries.price_per_kg,
  }
}

const hasPrice = ({ sell_price_gross, price_per_kg }: Pick<HierarchyVariant, 'sell_price_gross' | 'price_per_kg'>) =>
  Boolean(sell_price_gross || price_per_kg)

export function HierarchyVariantPanel({
  productName,
  path,
  hasLower,
  addons,
  branchId,
  changes,
  onSelect,
}: {
  productName: string
  /** the variant behind all that stand above it */
  path: HierarchyVariant[]
  /** others stand below it */
  hasLower: boolean
  addons: HierarchyAddon[]
  branchId: string
  changes: HierarchyChanges
  onSelect: (selection: Selection) => void
}) {
  const variant = path.at(-1)!
  const isLower = path.length > 1
  const isWeighed = variant.pricing_mode === 'weight_based'
  const form = useForm(schema, {
    values: entriesOf(variant),
    newest: async () => entriesOf(await newestRow('pos_product_variants', variant.id)),
  })
  const [isPricedBelow, rate] = useWatch({ control: form.control, name: ['isPricedBelow', 'vat_rate'] })
  const prices = useLinkedPrices(form)
  // a new variant waits for its price
  const isUnpriced = !variant.is_active && !hasPrice(variant) && variant.sell_price_gross !== null

  return (
    <section aria-label={isLower ? 'Edycja subwariantu' : 'Edycja wariantu'}>
      <PanelHeading title={isLower ? 'Edycja subwariantu' : 'Edycja wariantu'} name={variant.name}>
        <p className="text-sm text-soft wrap-anywhere">{`${productName} / ${formatVariantPath(path)}`}</p>
      </PanelHeading>
      <Form
        form={form}
        foot={<PanelFoot isSaving={changes.isSaving} />}
        onSubmit={(entries, _, before) => {
          const record = recordOf(entries, isWeighed)
          const is_active = record.is_active || (isUnpriced && hasPrice(record))
          return changes.saveVariant(variant.id, changesOf(recordOf(before, isWeighed), { ...record, is_active }))
        }}
      >
        <FormField form={form} name="name" label="Nazwa">
          {(field) => <TextInput {...field} />}
        </FormField>
        {isLower && (
          <FormField form={form} name="price_type" label="Typ ceny">
            {(field) => (
              <Select
                {...field}
                options={[
                  { value: 'additive', label: 'Modyfikator (+/- do ceny)' },
                  { value: 'replacement', label: 'Cena absolutna (zastępuje)' },
                ]}
              />
            )}
          </FormField>
        )}
        <FormField form={form} name="isPricedBelow" help="Cena pobierana z poziomu niżej">
          {(field) => <Switch {...field} label="Cena z subwariantu" />}
        </FormField>
        {!isPricedBelow && (
          <div className="grid grid-cols-2 gap-3">
            {isWeighed ? (
              <FormField form={form} name="price_per_kg" label="Cena za kg (brutto)" className="col-span-2">
                {(field) => <MoneyInput {...field} unit="zł/kg" />}
              </FormField>
            ) : (
              <>
                <FormField form={form} name="sell_price_gross" label="Cena brutto">
                  {(field) => <MoneyInput {...prices.gross(field)} negative={isLower} />}
                </FormField>
                <FormField form={form} name="sell_price_net" label="Cena netto">
                  {(field) => <MoneyInput {...prices.net(field)} negative={isLower} />}
                </FormField>
              </>
            )}
            <FormField form={form} name="vat_rate" label="VAT" help={receiptNoteOf(rate)}>
              {(field) => <Select {...prices.rate(field)} options={POS_VAT_RATE_OPTIONS} />}
            </FormField>
            <Field label="Jednostka">
              <TextInput readOnly value={isWeighed ? 'kg' : 'szt.'} />
            </Field>
          </div>
        )}
        <FormField form={form} name="receipt_name" label="Nazwa na paragon">
          {(field) => <TextInput {...field} placeholder="(opcjonalnie, skrót)" />}
        </FormField>
        <FormField form={form} name="include_in_receipt">
          {(field) => <Switch {...field} label="Pokaż w nazwie na paragonie" />}
        </FormField>
        {hasLower && (
          <FormField
            form={form}
            name="allow_multi_select"
            help="Kasa pyta o ilość każdego subwariantu. Każdy wybrany jest osobną pozycją na rachunku."
          >
            {(field) => <Switch {...field} label="Kilka subwariantów naraz" />}
          </FormField>
        )}
        <FormField
          form={form}
          name="is_active"
          help={isUnpriced ? 'Wariant trafi do sprzedaży, gdy zapiszesz jego cenę.' : undefined}
        >
          {(field) => <Switch {...field} label="Aktywny" />}
        </FormField>
        <StockSection type="variant" targetId={variant.id} branchId={branchId} perKilogram={isWeighed} />
        <SupPackagingLinksEditor type="variant" targetId={variant.id} targetName={variant.name} />
        <DepositLinksEditor type="variant" targetId={variant.id} targetName={variant.name} />
        <section>
          <h4>Dodatki dla tego {isLower ? 'subwariantu' : 'wariantu'}</h4>
          <p className="mb-1 text-sm text-soft wrap-anywhere">
            Aktywne wyłącznie dla „{formatVariantPath(path, ' — ')}&quot;
          </p>
          <Addons addons={addons} onSelect={onSelect} />
          <Button icon={Plus} className="mt-2" onClick={() => changes.addAddonToVariant(variant.id)}>
            Dodaj dodatek tutaj
          </Button>
        </section>
      </Form>
    </section>
  )
}

function Addons({ addons, onSelect }: { addons: HierarchyAddon[]; onSelect: (selection: Selection) => void }) {
  if (addons.length === 0) return <p className="text-sm text-soft">Brak dodatków.</p>
  // the sort keeps the order of the list among those that are alike
  const activeFirst = addons.toSorted((one, other) => Number(other.is_active) - Number(one.is_active))
  return (
    <ul className="border-y border-line divide-y divide-line">
      {activeFirst.map(({ id, name, is_active, sell_price_gross }) => (
        <li key={id}>
          <button
            type="button"
            className="flex min-h-control w-full items-center gap-2 px-1 text-left hover:bg-paper"
            onClick={() => onSelect({ kind: 'addon', id })}
          >
            {is_active ? (
              <span className="min-w-0 flex-1 wrap-anywhere">{name}</span>
            ) : (
              <span className="min-w-0 flex-1 wrap-anywhere text-soft">
                <s>{name}</s> <Badge>wyłączony</Badge>
              </span>
            )}
            <span className="text-sm">{sell_price_gross ? `+${formatPln(sell_price_gross)}` : 'gratis'}</span>
          </button>
        </li>
      ))}
    </ul>
  )
}
