/*
 * Lets a deal be tied to a product of the menu, then to one of its variants, and be given a promo
 * price. Each choice opens the next: the variants are fetched for the watched product, and the
 * price field appears only with a product. The regular and the highest price are worked out anew
 * on each render and serve only the hint under the promo price. Prices here are in złoty, as in
 * the rest of the form.
 */
import { useWatch } from 'react-hook-form'
import { VAT_RATE_OPTIONS } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney, FormField, MoneyInput, SearchSelect, Select } from '@/core/ui'
import type { DealForm } from './dealForm'
import { highestPrice, regularPrice } from './regularPrice'
import { useDealProducts, useDealVariants } from './useDeal'

/**
 * A rate that isn't among the options is shown as its bare number.
 */
const vat = (rate: number) => `${VAT_RATE_OPTIONS.find(({ value }) => value === rate)?.label ?? rate} VAT`

export function ProductFields({ form, organizationId }: { form: DealForm; organizationId: string }) {
  const { t } = useLanguage()
  const productId = useWatch({ control: form.control, name: 'product_id' })
  const variantId = useWatch({ control: form.control, name: 'variant_id' })
  const promoPrice = useWatch({ control: form.control, name: 'promo_price' })
  const products = useDealProducts(organizationId).data ?? []
  const variants = useDealVariants(productId).data ?? []
  // The branch is named beside a product only when the products belong to more than one, since
  // otherwise it would tell nothing apart.
  const severalBranches = new Set(products.map(({ branches }) => branches?.name)).size > 1
  // Follows the parameter order of regularPrice, which highestPrice shares, so both calls can
  // spread the same tuple.
  const priced = [products.find(({ id }) => id === productId), variants, variantId] as const
  const regular = regularPrice(...priced)
  // With variants at 20 and 30 zł, none chosen and no price on the product, regular is null and
  // highest is 30. A promo price of 35 then brings the warning, and 25 brings no hint, as there is
  // no single price to save on. With a regular price of 30, a promo price of 25 is shown as saving
  // 5.
  const highest = highestPrice(...priced)
  // a price belongs to the product and the variant that it was set for
  const choose = (id: string | null) => {
    // Also called with null to remove the product, which clears the variant and the price in the
    // same way.
    form.setValue('product_id', id, { shouldDirty: true })
    form.setValue('variant_id', null, { shouldDirty: true })
    form.setValue('promo_price', null, { shouldDirty: true })
  }
  return (
    <>
      <h2>{t('loyalty.deals.product')}</h2>
      <FormField
        form={form}
        name="product_id"
        label={t('loyalty.deals.productOfMenu')}
        help={t('loyalty.deals.productNote')}
      >
        {(field) => (
          <span className="flex gap-2">
            <SearchSelect
              className="min-w-0 flex-1"
              aria-label={t('loyalty.deals.productOfMenu')}
              placeholder={t('loyalty.deals.searchProduct')}
              searchPlaceholder={t('loyalty.deals.searchProduct')}
              shownAtOnce={20}
              value={field.value}
              onValueChange={choose}
              options={products.map(({ id, name, sell_price_gross, vat_rate, branches }) => ({
                value: id,
                label: name,
                // a product without a price of its own is priced by its variants
                note: [
                  sell_price_gross && formatMoney(sell_price_gross),
                  vat(vat_rate),
                  severalBranches && branches?.name,
                ]
                  .filter(Boolean)
                  .join(' · '),
              }))}
            />
            {field.value && <Button onClick={() => choose(null)}>{t('common.delete')}</Button>}
          </span>
        )}
      </FormField>
      {productId && variants.length > 1 && (
        <FormField form={form} name="variant_id" label={t('loyalty.deals.variant')} short>
          {(field) => (
            <Select<string | null>
              {...field}
              options={[
                { value: null, label: t('loyalty.deals.anyVariant') },
                ...variants.map((variant) => ({
                  value: variant.id,
                  label: `${variant.name} — ${formatMoney(regularPrice(undefined, variants, variant.id) ?? 0)}`,
                })),
              ]}
            />
          )}
        </FormField>
      )}
      {productId && (
        <FormField
          form={form}
          name="promo_price"
          label={t('loyalty.deals.promoPrice')}
          help={
            promoPrice !== null &&
            (highest !== null && promoPrice > highest
              ? t('loyalty.deals.dearer', { price: formatMoney(highest) })
              : regular !== null &&
                t('loyalty.deals.saving', {
                  regular: formatMoney(regular),
                  promo: formatMoney(promoPrice),
                  saved: formatMoney(regular - promoPrice),
                }))
          }
          short
        >
          {(field) => <MoneyInput {...field} />}
        </FormField>
      )}
    </>
  )
}
