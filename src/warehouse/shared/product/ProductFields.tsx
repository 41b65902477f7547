/*
 * Lays out the inputs of a stock product over a form that the caller owns; nothing is saved here.
 * Field names are the columns of productSchema, which turns the entries into what is stored. Units
 * and categories come from shared hooks, and the user's rights decide which of the two price
 * groups is rendered.
 */
import { ScanBarcode } from 'lucide-react'
import type { UseFormReturn } from 'react-hook-form'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { FieldRow, FormField, NumberInput, Select, Textarea, TextInput } from '@/core/ui'
import { ContractorCombobox } from '@/core/contractors'
import { useUnitOptions } from '../units'
import { useCategoryOptions } from '../useStockCategories'
import { useStockRights } from '../useStockRights'
import { PriceFields } from './PriceFields'
import type { ProductEntries, ProductInput } from './product'

/**
 * The form holds the schema's input type and hands its output type to the submit handler. The two
 * differ: a rate may be "zw" while it is edited and is 0 after parsing, and an empty quantity
 * becomes 0.
 */
export type ProductForm = UseFormReturn<ProductInput, unknown, ProductEntries>

/** All that one enters of a stock product; prices only for whoever may see them. */
export function ProductFields({
  form,
  branchId,
  offersExempt,
}: {
  form: ProductForm
  /**
   * Categories belong to a branch. With null here the query does not run, and "no category" is the
   * single choice.
   */
  branchId: string | null
  /** Offers "zw." and "np.", which a saved product no longer tells from 0%. */
  offersExempt?: boolean
}) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  // A missing right only leaves the inputs out; nothing here clears the prices that the form
  // already holds.
  const { seesPurchasePrices, seesSellPrices } = useStockRights()
  const units = useUnitOptions()
  // Empty while the branch's categories are loading. The select is then given null instead of the
  // stored id, which would match no option, and the form's own value stays as it is.
  const categories = useCategoryOptions(branchId)
  return (
    <>
      <FormField form={form} name="name" label={t('warehouse.productName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="category_id" label={t('warehouse.category')}>
        {(field) => <Select {...field} value={categories.length > 0 ? field.value : null} options={categories} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="current_quantity" label={t('warehouse.currentStock')}>
          {(field) => <NumberInput {...field} negative />}
        </FormField>
        <FormField form={form} name="unit" label={t('warehouse.unit')}>
          {(field) => <Select {...field} options={units} />}
        </FormField>
        <FormField form={form} name="min_quantity" label={t('warehouse.minQuantity')}>
          {(field) => <NumberInput {...field} />}
        </FormField>
        <FormField form={form} name="max_quantity" label={t('warehouse.maxQuantity')}>
          {(field) => <NumberInput {...field} />}
        </FormField>
      </FieldRow>
      <p className="k-help">{t('warehouse.minQuantityHint')}</p>
      {seesPurchasePrices && (
        <PriceFields
          form={form}
          title={t('warehouse.purchasePrices')}
          net="last_purchase_price"
          vat="purchase_vat_rate"
          gross="purchase_price_gross"
          offersExempt={offersExempt}
        />
      )}
      {seesSellPrices && (
        <PriceFields
          form={form}
          title={t('warehouse.sellPrices')}
          net="sell_price_net"
          vat="vat_rate"
          gross="sell_price_gross"
          offersExempt={offersExempt}
        />
      )}
      <FormField form={form} name="default_contractor_id" label={t('warehouse.defaultSupplier')}>
        {(field) => (
          <ContractorCombobox {...field} onClear={() => field.onValueChange(null)} organizationId={organizationId} />
        )}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="sku" label={t('warehouse.sku')}>
          {(field) => <TextInput {...field} />}
        </FormField>
        <FormField form={form} name="barcode" label={t('warehouse.barcode')}>
          {(field) => <TextInput {...field} icon={ScanBarcode} autoComplete="off" />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="notes" label={t('warehouse.notesLabel')}>
        {(field) => <Textarea {...field} rows={3} />}
      </FormField>
    </>
  )
}
