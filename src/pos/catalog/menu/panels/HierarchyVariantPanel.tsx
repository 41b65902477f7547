/*
 * Edits a variant or subvariant, with its links and the list of its add-ons. The row becomes form
 * entries through entriesOf, which adds the switch isPricedBelow; on saving, recordOf turns the
 * entries back into columns and drops that switch. Both the values before and those after go
 * through recordOf, so that changesOf compares columns with columns, and the result goes to
 * changes.saveVariant. How a variant is sold, by weight or by piece, is read from its row and
 * decides which price fields are shown and how emptied ones are stored.
 */
import { Plus } from 'lucide-react'
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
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

/**
 * Prices may stay null here, unlike those of an add-on, because null has a meaning: recordOf
 * decides later whether it is kept or becomes 0. A receipt name of blanks alone is stored as null,
 * others are trimmed.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.page.nameMissing') }),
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

/**
 * A gross price of null is the only mark in the row that the price stands below, so the switch is
 * derived from it. A piece-priced variant with null gives true, one with 0 gives false. What is
 * sold by weight is left out, since null there just means that it has no price of a piece.
 */
const entriesOf = (variant: HierarchyVariant) => ({
  ...variant,
  isPricedBelow: variant.sell_price_gross === null && variant.pricing_mode !== 'weight_based',
})

/** The columns of what was entered. What is sold by weight needs no price of a piece. */
function recordOf({ isPricedBelow, ...entries }: z.output<typeof schema>, isWeighed: boolean) {
  // An emptied price of a piece must become 0, not null, or the variant would be read back as
  // priced below. For a piece with the switch off, null becomes 0 and 12 stays 12; with the switch
  // on, gross and net both become null whatever was entered. By weight an emptied price of a piece
  // stays null, and the price of a kilogram becomes 0 instead.
  const empty = isWeighed ? null : 0
  return {
    ...entries,
    sell_price_gross: isPricedBelow ? null : (entries.sell_price_gross ?? empty),
    sell_price_net: isPricedBelow ? null : (entries.sell_price_net ?? empty),
    price_per_kg: isWeighed ? (entries.price_per_kg ?? 0) : entries.price_per_kg,
  }
}

/**
 * Both 0 and null count as no price. A negative amount counts as one, which matters for
 * subvariants, whose fields accept a deduction such as -2.
 */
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
  const { t } = useLanguage()
  // The path must hold at least one variant, as its last entry is the one being edited. One entry
  // means a variant at the top, two or more a subvariant, and only the latter gets a price type
  // and negative prices.
  const variant = path.at(-1)!
  const isLower = path.length > 1
  const isWeighed = variant.pricing_mode === 'weight_based'
  const form = useForm(schema, {
    values: entriesOf(variant),
    // The row read anew has no isPricedBelow either, so it takes the same way through entriesOf as
    // the first values; otherwise the two could not be compared field by field.
    newest: async () => entriesOf(await newestRow('pos_product_variants', variant.id)),
  })
  // Watching these two draws the panel again while they are edited: the first hides or shows the
  // price fields at once, the second changes the note under the VAT field.
  const [isPricedBelow, rate] = useWatch({ control: form.control, name: ['isPricedBelow', 'vat_rate'] })
  const prices = useLinkedPrices(form)
  // a new variant waits for its price
  const isUnpriced = !variant.is_active && !hasPrice(variant) && variant.sell_price_gross !== null

  return (
    <section aria-label={isLower ? t('posConfig.panels.editSubvariant') : t('posConfig.panels.editVariant')}>
      <PanelHeading
        title={isLower ? t('posConfig.panels.editSubvariant') : t('posConfig.panels.editVariant')}
        name={variant.name}
      >
        <p className="text-sm text-soft wrap-anywhere">{`${productName} / ${formatVariantPath(path)}`}</p>
      </PanelHeading>
      <Form
        form={form}
        foot={<PanelFoot isSaving={changes.isSaving} />}
        onSubmit={(entries, _, before) => {
          // The record is made before is_active is settled, because hasPrice has to see the prices
          // as they will be stored. If the switch for a price below is on, they are null by then
          // and give no reason to activate.
          const record = recordOf(entries, isWeighed)
          // The first price puts a waiting variant on sale: inactive at 0, then saved with 12, it
          // becomes active though its switch is still off. One that was switched off at a price of
          // 8 is not unpriced, so it stays off when that becomes 9.
          const is_active = record.is_active || (isUnpriced && hasPrice(record))
          // is_active is put in after the rest, so that an activation by price overrides the
          // switch and counts as a change against the values before.
          return changes.saveVariant(variant.id, changesOf(recordOf(before, isWeighed), { ...record, is_active }))
        }}
      >
        <FormField form={form} name="name" label={t('common.name')}>
          {(field) => <TextInput {...field} />}
        </FormField>
        {isLower && (
          <FormField form={form} name="price_type" label={t('posConfig.panels.priceType')}>
            {(field) => (
              <Select
                {...field}
                options={[
                  { value: 'additive', label: t('posConfig.panels.modifier') },
                  { value: 'replacement', label: t('posConfig.panels.absolute') },
                ]}
              />
            )}
          </FormField>
        )}
        <FormField form={form} name="isPricedBelow" help={t('posConfig.panels.fromBelowNote')}>
          {(field) => <Switch {...field} label={t('posConfig.panels.fromBelow')} />}
        </FormField>
        {!isPricedBelow && (
          <div className="grid grid-cols-2 gap-3">
            {isWeighed ? (
              <FormField
                form={form}
                name="price_per_kg"
                label={t('posConfig.panels.perKilogram')}
                className="col-span-2"
              >
                {(field) => <MoneyInput {...field} unit="zł/kg" />}
              </FormField>
            ) : (
              <>
                <FormField form={form} name="sell_price_gross" label={t('posConfig.page.gross')}>
                  {(field) => <MoneyInput {...prices.gross(field)} negative={isLower} />}
                </FormField>
                <FormField form={form} name="sell_price_net" label={t('posConfig.panels.netPrice')}>
                  {(field) => <MoneyInput {...prices.net(field)} negative={isLower} />}
                </FormField>
              </>
            )}
            <FormField form={form} name="vat_rate" label="VAT" help={receiptNoteOf(rate)}>
              {(field) => <Select {...prices.rate(field)} options={POS_VAT_RATE_OPTIONS} />}
            </FormField>
            <Field label={t('posConfig.panels.unit')}>
              <TextInput readOnly value={isWeighed ? 'kg' : t('posConfig.panels.pieces')} />
            </Field>
          </div>
        )}
        <FormField form={form} name="receipt_name" label={t('posConfig.panels.receiptName')}>
          {(field) => <TextInput {...field} placeholder={t('posConfig.panels.receiptNameNote')} />}
        </FormField>
        <FormField form={form} name="include_in_receipt">
          {(field) => <Switch {...field} label={t('posConfig.panels.inReceiptName')} />}
        </FormField>
        {hasLower && (
          <FormField form={form} name="allow_multi_select" help={t('posConfig.panels.severalNote')}>
            {(field) => <Switch {...field} label={t('posConfig.panels.several')} />}
          </FormField>
        )}
        <FormField form={form} name="is_active" help={isUnpriced ? t('posConfig.panels.soldOnce') : undefined}>
          {(field) => <Switch {...field} label={t('common.active')} />}
        </FormField>
        <StockSection type="variant" targetId={variant.id} branchId={branchId} perKilogram={isWeighed} />
        <SupPackagingLinksEditor type="variant" targetId={variant.id} targetName={variant.name} />
        <DepositLinksEditor type="variant" targetId={variant.id} targetName={variant.name} />
        <section>
          <h4>{t(isLower ? 'posConfig.panels.addonsOfSubvariant' : 'posConfig.panels.addonsOfVariant')}</h4>
          <p className="mb-1 text-sm text-soft wrap-anywhere">
            {t('posConfig.panels.onlyFor', { name: formatVariantPath(path, ' — ') })}
          </p>
          <Addons addons={addons} onSelect={onSelect} />
          <Button icon={Plus} className="mt-2" onClick={() => changes.addAddonToVariant(variant.id)}>
            {t('posConfig.panels.addAddon')}
          </Button>
        </section>
      </Form>
    </section>
  )
}

/**
 * Lists the add-ons of one variant, each as a button that chooses it in the tree. Inactive ones go
 * last and are struck through: off A, on B, off C is shown as B, A, C. toSorted makes a new array,
 * so the list that was handed in keeps its order.
 */
function Addons({ addons, onSelect }: { addons: HierarchyAddon[]; onSelect: (selection: Selection) => void }) {
  const { t } = useLanguage()
  if (addons.length === 0) return <p className="text-sm text-soft">{t('posConfig.panels.noAddons')}</p>
  // the sort keeps the order of the list among those that are alike
  const activeFirst = addons.toSorted((one, other) => Number(other.is_active) - Number(one.is_active))
  // A price of 0 or null is shown as the word for free; one above 0 gets a plus sign, as it is
  // added to the variant's price.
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
                <s>{name}</s> <Badge>{t('posConfig.panels.off')}</Badge>
              </span>
            )}
            <span className="text-sm">
              {sell_price_gross ? `+${formatPln(sell_price_gross)}` : t('posConfig.panels.gratis')}
            </span>
          </button>
        </li>
      ))}
    </ul>
  )
}
