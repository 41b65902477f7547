/*
 * Opens a small text field from an icon that shows whether a note exists. There is nothing to
 * confirm: each change goes straight into the cart line and is saved with the draft after the
 * usual delay. An emptied field is stored as undefined, which the save writes as null.
 */
import { MessageSquare, MessageSquareText } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Field, IconButton, Popover, PopoverContent, PopoverTrigger, TextInput } from '@/core/ui'
import type { OrderFormLine } from '../order/line'
import type { Cart } from '../order/useOrderForm'

/** A word to the seller about one product. */
export function BuyerNote({ line: { productId, productName, buyerNote }, cart }: { line: OrderFormLine; cart: Cart }) {
  const { t } = useLanguage()
  return (
    <Popover>
      <PopoverTrigger>
        <IconButton
          icon={buyerNote ? MessageSquareText : MessageSquare}
          label={`${t('b2b.colBuyerNote')}: ${buyerNote ?? productName}`}
        />
      </PopoverTrigger>
      <PopoverContent align="end">
        <Field label={t('b2b.colBuyerNote')}>
          <TextInput
            placeholder={t('b2b.notePlaceholder')}
            value={buyerNote ?? ''}
            onValueChange={(text) => cart.changeLine(productId, { buyerNote: text || undefined })}
          />
        </Field>
      </PopoverContent>
    </Popover>
  )
}
