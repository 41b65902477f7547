/*
 * Builds the text from the middle outwards: it starts with the add-ons, puts the variant and the
 * state of the line in front, and the plate and the note behind.
 */
import { chosenVariant } from '@/core/soldNames'
import { translate } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import { type CartLine, isWaiting } from '../records/cartLine'

/** "W kuchni, 32 cm, 2× Burrata (+24,00), Talerz 1, 📝 bez cebuli": what a closed line says below its name. */
export function lineWords(line: CartLine, isWhole = false): string {
  const { isSentToKitchen, isPaid, variant_path_names, variant_name, addons, plate_group, notes } = line
  const variant = variant_path_names || variant_name
  const words = addons.map(
    ({ quantity, name, total_price }) =>
      `${quantity > 1 ? `${quantity}× ` : ''}${name}${total_price > 0 ? ` (+${formatAmount(total_price)})` : ''}`,
  )
  // isWhole keeps a variant that chosenVariant would leave out, such as "Standard".
  if (variant && (isWhole || chosenVariant(variant))) words.unshift(variant)
  // Each unshift lands before the last one, so a paid line that the kitchen has reads: kitchen,
  // paid, variant, add-ons.
  if (isPaid) words.unshift(translate('till.paidLine'))
  // A line that waits says only that, even if it is marked as sent.
  if (isWaiting(line)) words.unshift(translate('till.waitsForNetwork'))
  else if (isSentToKitchen) words.unshift(translate('till.inKitchen'))
  if (plate_group) words.push(translate('till.plateNumber', { plate: plate_group }))
  if (notes) words.push(`📝 ${notes}`)
  return words.join(', ')
}
