/*
 * Edits one dish in place of its table row: name, description, prices and picture. Words and
 * prices are held as typed state and sent together on save, as the differences from the dish as it
 * was when the editor opened. Picture, availability, order and deletion take effect on their own,
 * without the save button, and cancelling doesn't take them back. The editor closes after a save
 * that succeeded and stays open after one that failed.
 */
import { Check } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, changesOf, confirm, Field, NumberInput, TextInput } from '@/core/ui'
import { POSProductImageUpload } from '@/pos/catalog'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import type { DeliveryItem } from '../catalogue/useMenuReads'
import { keptPrices, pricedPlatforms } from '../platforms'
import { deliveryPrice, type MenuRow, shownName } from './menuRows'
import { type Move, Moves } from './Moves'
import { takeFocus } from '../takeFocus'
import { useTyped } from '../useTyped'

/** Opens in the place of the row. A dish with sizes has its prices there, so only its words and picture are changed here. */
export function ItemEditor({
  row: { item, sizes },
  catalog,
  availability,
  move,
  organizationId,
  onClose,
}: {
  /**
   * Of the sizes only their number matters here: one is enough to take the price fields away.
   */
  row: MenuRow
  catalog: HubriseCatalog
  /**
   * The switch comes ready-made from the row, so both views toggle through the same mutation.
   */
  availability: ReactNode
  /** offered here where no pointer rests on the row */
  move: Move | null
  organizationId: string
  onClose: () => void
}) {
  const { t } = useLanguage()
  // what somebody else changes meanwhile stays his
  const [opened] = useState(item)
  // Text fields need a string, so a missing override starts as ''. Saving turns '' back into null,
  // and clearing the field thus removes the override.
  const [name, setName] = useState(item.name_override ?? '')
  const [description, setDescription] = useState(item.description_override ?? '')
  const [price, setPrice] = useState(deliveryPrice(item))
  // Platform prices are kept in hundredths, while the fields show whole units: 1050 appears as
  // 10.5. On the way back the product is rounded, since 1.15 * 100 gives 114.99999999999999 and
  // has to be stored as 115. An emptied field becomes undefined, and keptPrices goes over the map
  // before it is sent.
  const [prices, setPrices] = useState(item.platform_prices)
  const { updateItemMutation, deleteItemMutation } = catalog
  // With sizes the price fields are neither shown nor sent, so saving a new name can't touch
  // prices.
  const isPriced = sizes.length === 0

  // Compares with `opened` and not with `item`, because a reread may replace `item` while the
  // editor is open. Spreading false adds nothing, which keeps the prices out for a dish with
  // sizes. mutateAsync settles after the items have been reread, so the row that returns already
  // shows the new values.
  const save = () =>
    updateItemMutation
      .mutateAsync({
        itemId: item.id,
        updates: changesOf(opened, {
          name_override: name || null,
          description_override: description || null,
          ...(isPriced && { price_delivery: price, platform_prices: keptPrices(prices) }),
        }),
      })
      // the failure has been told, and what was typed stays
      .then(onClose, () => {})
  // Nothing is closed or sent until the question has been answered with yes.
  const remove = async () => {
    const isSure = await confirm({
      title: t('deliveryMenu.deleteItemAsk', { name: shownName(item) }),
      text: t('deliveryMenu.deleteItemText'),
      action: t('deliveryMenu.deleteItem'),
    })
    if (!isSure) return
    // Closed first, so nobody goes on typing into a dish that is being deleted. The mutation lives
    // in the catalog hook and outlasts the editor; if it fails, its notice still appears and the
    // dish remains in the list.
    onClose()
    deleteItemMutation.mutate(item)
  }

  return (
    <>
      <tr {...useTyped()} className="k-prices__edit">
        <td data-phone="lead">{availability}</td>
        <td data-phone="all">
          <Field label={t('deliveryMenu.platformName')}>
            <TextInput ref={takeFocus} value={name} placeholder={shownName(item)} onValueChange={setName} />
          </Field>
          <Field label={t('deliveryMenu.description')}>
            <TextInput value={description} onValueChange={setDescription} />
          </Field>
        </td>
        {isPriced ? (
          <>
            <td data-phone="half">
              <Field label={t('deliveryMenu.basePriceField')}>
                <NumberInput decimals={2} placeholder="—" value={price} onValueChange={setPrice} />
              </Field>
            </td>
            {pricedPlatforms.map(({ id, label }) => (
              <td key={id} data-phone="half">
                <Field label={label}>
                  <NumberInput
                    decimals={2}
                    placeholder="—"
                    value={prices[id] ? prices[id] / 100 : null}
                    onValueChange={(own) =>
                      setPrices({ ...prices, [id]: own === null ? undefined : Math.round(own * 100) })
                    }
                  />
                </Field>
              </td>
            ))}
            <td data-phone="all">
              <p className="k-help">{t('deliveryMenu.perPlatform')}</p>
            </td>
          </>
        ) : (
          <td colSpan={7} data-phone="all">
            <p className="k-help">{t('deliveryMenu.pricedBySizes')}</p>
          </td>
        )}
      </tr>
      <tr className="k-prices__edit k-prices__edit__foot">
        <td colSpan={9} data-phone="all">
          <div>
            <ItemPicture item={item} catalog={catalog} organizationId={organizationId} />
            <span className="flex-1" />
            {move && <Moves move={move} isMoving={catalog.reorderMutation.isPending} />}
            <Button variant="plain" disabled={deleteItemMutation.isPending} onClick={remove}>
              {t('deliveryMenu.deleteItem')}
            </Button>
            <Button onClick={onClose}>{t('deliveryMenu.cancel')}</Button>
            <Button variant="primary" busy={updateItemMutation.isPending} onClick={save}>
              {t('deliveryMenu.save')}
            </Button>
          </div>
        </td>
      </tr>
    </>
  )
}

/** A product shares its picture with the till; a size has one of its own. */
function ItemPicture({
  item,
  catalog: { updateItemMutation, uploadImageMutation },
  organizationId,
}: {
  /**
   * May be a product or a size; item_type decides below where its picture is kept.
   */
  item: DeliveryItem
  catalog: HubriseCatalog
  organizationId: string
}) {
  const { t } = useLanguage()
  // The uploader needs the organization and an item tied to a till product; a text takes its place
  // if either is missing.
  if (!item.pos_product_id || !organizationId)
    return <p className="k-prices__picture text-soft">{t('deliveryMenu.noProduct')}</p>
  // A product uploads under the till product's id and lets the till's picture change with it. A
  // size uploads under its own row id and skips that update, or it would replace the picture of
  // the whole product.
  const isProduct = item.item_type === 'product'
  const shared = item.pos_products?.image_url ?? null
  // The delivery menu's own picture goes before the till's. A size may fall back on the shared one
  // here, and can send it, although its upload field shows only a picture of its own.
  const picture = item.image_url_override ?? shared
  // Serves a fresh upload and the button that sends the present picture alike. Removing a picture
  // goes through updateItemMutation instead and clears the override together with both image
  // fields; if hubrise_image_id stayed, the note that the picture was sent would stay, too.
  const send = (imageUrl: string) => uploadImageMutation.mutate({ itemId: item.id, imageUrl })
  return (
    <div className="k-prices__picture">
      <POSProductImageUpload
        productId={isProduct ? item.pos_product_id : item.id}
        organizationId={organizationId}
        currentImageUrl={isProduct ? picture : item.image_url_override}
        skipProductUpdate={!isProduct}
        onImageChange={(url) =>
          url
            ? send(url)
            : updateItemMutation.mutate({
                itemId: item.id,
                updates: { image_url_override: null, hubrise_image_id: null, hubrise_image_synced_url: null },
              })
        }
      />
      <div>
        <p>{t(isProduct ? 'deliveryMenu.productPicture' : 'deliveryMenu.sizePicture')}</p>
        {item.hubrise_image_id ? (
          <p className="flex items-center gap-1 pt-2">
            <Check className="size-4" aria-hidden /> {t('deliveryMenu.pictureSent')}
          </p>
        ) : (
          picture && (
            <Button className="!mt-2" busy={uploadImageMutation.isPending} onClick={() => send(picture)}>
              {t('deliveryMenu.sendPicture')}
            </Button>
          )
        )}
      </div>
    </div>
  )
}
