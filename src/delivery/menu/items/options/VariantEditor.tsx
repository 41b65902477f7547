/*
 * Changes the name, base price and platform prices of one size. All fields are local state until
 * SmallForm submits; the update is then worked out against the size as it was when the editor
 * opened, not as it may have been reloaded since. Base prices are in złote, while platform prices
 * are held in grosze and converted only at their fields.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { changesOf, Field, NumberInput, TextInput } from '@/core/ui'
import type { HubriseCatalog } from '../../catalogue/useHubriseCatalog'
import type { DeliveryItem } from '../../catalogue/useMenuReads'
import { keptPrices, pricedPlatforms } from '../../platforms'
import { isBelow } from '../menuRows'
import { SmallForm } from './SmallForm'
import { takeFocus } from '../../takeFocus'

export function VariantEditor({
  size,
  price: shownPrice,
  catalog: { updateItemMutation },
  onClose,
}: {
  size: DeliveryItem
  /**
   * 0 arrives here both for a free size and for one without any price. The size's own
   * price_delivery, 0 or null, then decides whether the field shows 0 or stays empty.
   */
  price: number
  catalog: HubriseCatalog
  onClose: () => void
}) {
  const { t } = useLanguage()
  // what somebody else changes meanwhile stays his
  const [opened] = useState(size)
  // Emptying the field stores null, which brings the till's name back.
  const [name, setName] = useState(size.name_override || size.pos_product_variants?.name || '')
  // 0 that somebody has typed is free; 0 at the till is no price
  const [price, setPrice] = useState(shownPrice || size.price_delivery)
  // In grosze: 2590 shows as 25.9, and a typed 25.9 is rounded back to 2590, since multiplying by
  // 100 can leave a fraction. A cleared field becomes undefined, and a stored 0 shows as empty.
  const [prices, setPrices] = useState(size.platform_prices)
  return (
    <SmallForm
      isSaving={updateItemMutation.isPending}
      onClose={onClose}
      onSave={() =>
        updateItemMutation.mutateAsync({
          itemId: size.id,
          updates: changesOf(opened, {
            name_override: name.trim() || null,
            // there is no price of the till's behind it
            price_delivery: isBelow(size) ? (price ?? size.price_delivery) : price,
            platform_prices: keptPrices(prices),
          }),
        })
      }
    >
      <Field label={t('deliveryMenu.platformName')}>
        <TextInput ref={takeFocus} value={name} onValueChange={setName} />
      </Field>
      <Field label={t('deliveryMenu.basePrice')}>
        <NumberInput decimals={2} unit="zł" placeholder="—" value={price} onValueChange={setPrice} />
      </Field>
      {pricedPlatforms.map(({ id, label }) => (
        <Field key={id} label={label}>
          <NumberInput
            decimals={2}
            placeholder="—"
            value={prices[id] ? prices[id] / 100 : null}
            onValueChange={(own) => setPrices({ ...prices, [id]: own === null ? undefined : Math.round(own * 100) })}
          />
        </Field>
      ))}
    </SmallForm>
  )
}
