/*
 * Draws a block for each ticked category, in the order of ticking, where the offer can be narrowed
 * from the whole category to single products and from a product to some of its variants and
 * add-ons. Nothing is held in local state: the blocks read the offer and send back changed maps
 * through onChange. Each map is sent complete, so a block takes its own category out, changes it
 * and puts the rest back beside it.
 */
import { SlidersHorizontal } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, Count, cx, Dot, IconButton, Popover, PopoverContent, PopoverTrigger, Switch } from '@/core/ui'
import { LongList } from '../../products/list/LongList'
import { VariantRestrictionPicker } from '../../products/VariantRestrictionPicker'
import type { VariantRestriction } from '../../records/records'
import { formatPln } from '../../records/values'
import { hasNoneLeft } from '../stepOffer'
import { productsIn, toggleRestriction } from '../stepForm'
import type { StepProduct } from '../useSets'
import type { OfferProps } from './offer'

/** For each ticked category: all of its products, or the chosen ones. */
export const StepProducts = (props: OfferProps) => {
  const { t } = useLanguage()
  return (
    <section>
      <h3>{t('posConfig.offer.products')}</h3>
      <p className="mb-2 text-sm text-soft">{t('posConfig.offer.productsNote')}</p>
      <div className="divide-y divide-line border-y border-line">
        {props.offer.selectedCategoryIds.map((id) => (
          <CategoryProducts key={id} categoryId={id} {...props} />
        ))}
      </div>
    </section>
  )
}

/**
 * The key in selectedProductsByCategory decides what is drawn: without one the category is whole
 * and no list appears, with one, even an empty one, the checkboxes do. Switching to whole removes
 * the key; switching away from it stores an empty list. That opens the list with nothing ticked,
 * and stepRecord still writes null for it, so the limit counts from the first tick on.
 */
function CategoryProducts({ categoryId, offer, categories, products, onChange }: OfferProps & { categoryId: string }) {
  const { t } = useLanguage()
  // May find nothing for an id that is still ticked; the heading then says that the category is
  // off, and the block stays usable.
  const category = categories.find(({ id }) => id === categoryId)
  // Includes products of subcategories, so the count in the heading covers them too.
  const listed = productsIn(categories, products, categoryId)
  // With `{ food: ['soup'], drinks: [] }` and the category food, `chosen` is `['soup']` and
  // `others` is `{ drinks: [] }`. An undefined `chosen` means the whole category.
  const { [categoryId]: chosen, ...others } = offer.selectedProductsByCategory
  const choose = (ids: string[]) => onChange({ selectedProductsByCategory: { ...others, [categoryId]: ids } })
  // A set built from undefined is empty, so this also holds for a whole category.
  const ticked = new Set(chosen)
  return (
    <div className="py-1">
      <div className="flex items-center gap-2">
        {category?.color && <Dot colour={category.color} />}
        <b className="min-w-0 flex-1 font-semibold wrap-anywhere">
          {category?.name ?? t('posConfig.offer.off')} <Count value={listed.length} />
        </b>
        <Switch
          label={chosen ? t('posConfig.offer.chosen', { number: chosen.length }) : t('posConfig.offer.all')}
          value={!chosen}
          onValueChange={(isWhole) => (isWhole ? onChange({ selectedProductsByCategory: others }) : choose([]))}
        />
      </div>
      {chosen &&
        (listed.length > 0 ? (
          <div className="max-h-80 overflow-y-auto">
            <LongList items={listed} rowHeight={44} rowClassName="flex h-full items-center gap-2 pl-5">
              {(product) => (
                <>
                  <Checkbox
                    value={ticked.has(product.id)}
                    onValueChange={(isChosen) =>
                      choose(isChosen ? [...chosen, product.id] : chosen.filter((id) => id !== product.id))
                    }
                    label={<span className="line-clamp-2 leading-5">{product.name}</span>}
                  />
                  {ticked.has(product.id) && hasNoneLeft(product, offer.variantRestrictions[categoryId]) && (
                    <Badge tone="wrong">{t('posConfig.offer.noVariants')}</Badge>
                  )}
                  <span className="ml-auto flex-none text-sm text-soft">
                    {formatPln(product.sell_price_gross ?? 0)}
                  </span>
                  {ticked.has(product.id) && product.has_variants && (
                    <Restriction product={product} {...{ categoryId, offer, onChange }} />
                  )}
                </>
              )}
            </LongList>
          </div>
        ) : (
          <p className="pb-2 text-sm text-soft">{t('posConfig.offer.noneHere')}</p>
        ))}
    </div>
  )
}

/**
 * Edits what is allowed of one ticked product within one category. The same product can be
 * restricted differently under another category, since restrictions are kept by category first and
 * by product second.
 */
function Restriction({
  product,
  categoryId,
  offer,
  onChange,
}: Pick<OfferProps, 'offer' | 'onChange'> & { product: StepProduct; categoryId: string }) {
  const { t } = useLanguage()
  const { [categoryId]: restrictions, ...others } = offer.variantRestrictions
  // Undefined as long as everything is allowed, because toggleRestriction drops lists that have
  // become complete. The button is dark only when there is something here.
  const restriction = restrictions?.[product.id]
  // Takes the list first and gives back the handler for it, so variants and add-ons share one
  // path. The handler needs all ids as well: without a stored list everything is allowed, and
  // taking one away means writing down the others.
  const toggle = (list: keyof VariantRestriction) => (id: string, all: string[]) => {
    const next = toggleRestriction(restrictions, product.id, list, id, all)
    // When no restriction is left in the category, its key goes too, so stepRecord writes null for
    // it instead of an empty object.
    onChange({ variantRestrictions: next ? { ...others, [categoryId]: next } : others })
  }
  return (
    <Popover>
      <PopoverTrigger>
        <IconButton
          icon={SlidersHorizontal}
          label={t('posConfig.offer.variants')}
          className={cx(restriction && 'bg-ink text-sheet')}
        />
      </PopoverTrigger>
      <PopoverContent align="end" className="max-h-96 w-80 overflow-y-auto">
        <h4 className="mb-2">{product.name}</h4>
        <VariantRestrictionPicker
          productId={product.id}
          restriction={restriction}
          onToggleVariant={toggle('variant_ids')}
          onToggleAddon={toggle('addon_ids')}
        />
      </PopoverContent>
    </Popover>
  )
}
