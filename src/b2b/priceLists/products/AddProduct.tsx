/*
 * Adds a single product to a price list through a form in a drawer. Choosing a product fills in
 * its selling price as a proposal, which can still be changed before it is sent. Products come
 * from the source branch, without those the list already holds, and the drawer closes once the
 * mutation has succeeded.
 */
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  FieldRow,
  Form,
  formatMoney,
  FormField,
  MoneyInput,
  NumberInput,
  SearchSelect,
  SubmitButton,
  useForm,
} from '@/core/ui'
import type { usePriceChanges } from '../../prices/usePriceChanges'
import { type OwnProduct, useOwnProducts } from './useOwnProducts'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** products that the list has already */
  listed: ReadonlySet<string>
  /**
   * The branch whose products are offered; null when none has been settled.
   */
  sourceBranchId: string | null
  add: ReturnType<typeof usePriceChanges>['addProduct']
}

/** Puts one product on the price list, beginning with what it is sold for. */
export function AddProduct({ open, onOpenChange, ...rest }: Props) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('b2b.addProduct')}>
        <ProductForm {...rest} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * A price of 0 is allowed. A package size must be above 0 or left empty, so a typed 0 is refused
 * and the 0 sent on submit can only come from an empty field.
 */
const schema = z.object({
  product_id: z.string(),
  price: z.number().min(0),
  package_size: z.number().positive().nullable(),
})

/**
 * The unit tells apart products that share a name but are sold differently.
 */
const writeProduct = ({ name, unit }: OwnProduct) => `${name} (${unit})`

function ProductForm({
  listed,
  sourceBranchId,
  add,
  onDone,
}: Pick<Props, 'listed' | 'sourceBranchId' | 'add'> & { onDone: () => void }) {
  const { t } = useLanguage()
  // An empty array stands in until the products arrive, so the form can be drawn at once with
  // nothing to choose.
  const { data: products = [] } = useOwnProducts(sourceBranchId, true)
  const form = useForm(schema)
  // Proposes the net selling price, rounded to cents: 12.3456 becomes 1234.56, then 1235, then
  // 12.35. A product with no price, or a price of 0, leaves the field as it is. Validation runs
  // only after a first submit, so that an untouched form shows no early errors.
  const choose = (id: string) => {
    const price = products.find((product) => product.id === id)?.sell_price_net
    if (price) form.setValue('price', Math.round(price * 100) / 100, { shouldValidate: form.formState.isSubmitted })
  }
  return (
    <Form
      form={form}
      onSubmit={async ({ package_size, ...price }) => {
        // an empty field means single units, whatever the product had on this list before
        const isAdded = add.mutateAsync({ ...price, package_size: package_size ?? 0 }).then(onDone)
        // A failure resolves to false and skips onDone, so the drawer stays open with what was
        // entered.
        return isAdded.catch((): false => false)
      }}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('b2b.addProduct')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="product_id" label={t('b2b.product')}>
        {({ onValueChange, ...field }) => (
          <SearchSelect
            {...field}
            placeholder={t('b2b.selectProduct')}
            searchPlaceholder={t('b2b.searchProduct')}
            nothingFound={t('b2b.noProductsFound')}
            options={products
              .filter(({ id }) => !listed.has(id))
              .map((product) => ({
                value: product.id,
                label: writeProduct(product),
                note: product.sell_price_net ? formatMoney(product.sell_price_net) : undefined,
              }))}
            onValueChange={(id) => {
              // The field's own handler is taken out of the spread above so that both steps run:
              // the form first stores the product, then the price is proposed for it.
              onValueChange(id)
              choose(id)
            }}
          />
        )}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="price" label={t('b2b.price')}>
          {(field) => <MoneyInput {...field} placeholder="0,00" />}
        </FormField>
        <FormField form={form} name="package_size" label={t('b2b.packageSizeShort')} help={t('b2b.packageHelp')}>
          {(field) => <NumberInput {...field} placeholder="—" />}
        </FormField>
      </FieldRow>
    </Form>
  )
}
