/*
 * Edits one add-on of a variant: name, gross price, VAT, quantities, two switches and the stock
 * links. The add-on fills the form, the schema turns what was entered into storable values, and
 * only the changed ones go to changes.saveAddon. Gross price and VAT take their field props from
 * useLinkedPrices, which works on the same form. Choosing something else in the tree is left to
 * the caller through onSelect.
 */
import { ArrowLeft, Trash2 } from 'lucide-react'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import {
  Badge,
  Form,
  FormField,
  IconButton,
  MoneyInput,
  NumberInput,
  Select,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { useLinkedPrices } from '../../records/linkedPrices'
import type { VatRate } from '../../records/records'
import { POS_VAT_RATE_OPTIONS } from '../../records/values'
import { formatVariantPath } from '../../records/variantPricing'
import type { HierarchyAddon, HierarchyVariant, Selection } from '../useHierarchy'
import type { HierarchyChanges } from '../useHierarchyChanges'
import { PanelFoot } from './PanelFoot'
import { PanelHeading } from './PanelHeading'
import { StockSection } from './StockSection'

/**
 * A money or count field that was emptied holds null; it is stored as 0, so null becomes 0 while
 * 4.5 stays 4.5.
 */
const amount = () =>
  z
    .number()
    .nullable()
    .transform((value) => value ?? 0)

/**
 * The name is trimmed before its length is checked, so blanks alone are refused. max_quantity
 * never falls below 1: an emptied field gives 1, 0 gives 1 and 3 stays 3. free_quantity may be 0.
 * vat_rate is only given a type here, since z.custom without a check accepts whatever comes.
 * sell_price_net has no field below but stays in the schema, so that it belongs to the form's
 * values.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.panels.addonNameMissing') }),
  sell_price_gross: amount(),
  sell_price_net: amount(),
  vat_rate: z.custom<VatRate>(),
  max_quantity: z
    .number()
    .nullable()
    .transform((value) => Math.max(value ?? 1, 1)),
  free_quantity: amount(),
  is_required: z.boolean(),
  is_active: z.boolean(),
})

export function HierarchyAddonPanel({
  addon,
  path,
  branchId,
  changes,
  onSelect,
}: {
  addon: HierarchyAddon
  /** the variant that offers it, behind all that stand above */
  path: HierarchyVariant[]
  branchId: string
  changes: HierarchyChanges
  onSelect: (selection: Selection) => void
}) {
  const { t } = useLanguage()
  const form = useForm(schema, { values: addon, newest: () => newestRow('pos_variant_addons', addon.id) })
  const prices = useLinkedPrices(form)
  // The last of the path is the variant that offers the add-on. With a path of Large, then Spicy,
  // the arrow leads back to Spicy. An empty path gives undefined, and then the arrow is left out.
  const variant = path.at(-1)

  const remove = async () => {
    await changes.remove('addon', addon)
    onSelect({ kind: 'product' })
  }
  // The promise of saveAddon is handed back to the form, which is how a refused save gets to it.
  return (
    <section aria-label={t('posConfig.panels.editAddon')}>
      <PanelHeading title={t('posConfig.panels.editAddon')} name={addon.name}>
        <div className="flex items-center gap-1">
          {variant && (
            <IconButton
              icon={ArrowLeft}
              label={t('posConfig.panels.backTo', { name: variant.name })}
              className="-ml-3"
              onClick={() => onSelect({ kind: 'variant', id: variant.id })}
            />
          )}
          <Badge>
            {t('posConfig.panels.scope')} {formatVariantPath(path, ' → ') || '—'}
          </Badge>
        </div>
      </PanelHeading>
      <Form
        form={form}
        onSubmit={(_, changed) => changes.saveAddon(addon.id, changed)}
        foot={
          <PanelFoot isSaving={changes.isSaving}>
            <IconButton icon={Trash2} variant="quiet" label={t('posConfig.panels.deleteAddon')} onClick={remove} />
          </PanelFoot>
        }
      >
        <FormField form={form} name="name" label={t('common.name')}>
          {(field) => <TextInput {...field} />}
        </FormField>
        <div className="grid grid-cols-2 gap-3">
          <FormField form={form} name="sell_price_gross" label={t('posConfig.page.gross')}>
            {(field) => <MoneyInput {...prices.gross(field)} />}
          </FormField>
          <FormField form={form} name="vat_rate" label="VAT">
            {(field) => <Select {...prices.rate(field)} options={POS_VAT_RATE_OPTIONS} />}
          </FormField>
          <FormField form={form} name="max_quantity" label={t('posConfig.panels.most')}>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
          <FormField form={form} name="free_quantity" label={t('posConfig.panels.free')}>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
        </div>
        <FormField form={form} name="is_required">
          {(field) => <Switch {...field} label={t('posConfig.panels.required')} />}
        </FormField>
        <FormField form={form} name="is_active">
          {(field) => <Switch {...field} label={t('common.active')} />}
        </FormField>
        <StockSection
          type="addon"
          targetId={addon.id}
          branchId={branchId}
          perKilogram={addon.pricing_mode === 'weight_based'}
        />
      </Form>
    </section>
  )
}
