/*
 * Edits how a set appears in delivery: its name, price, category and picture. The fields start
 * from the row as it was on opening. Saving first makes a category if a new one is chosen, then
 * hands the entries to the caller's mutation, and closes only once both have succeeded. The
 * picture goes its own way: it is sent as soon as it changes, without waiting for the save button.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { failureText } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import { Button, changesOf, Field, formatAmount, notify, NumberInput, Select, TextInput } from '@/core/ui'
import { POSProductImageUpload } from '@/pos/catalog'
import type { DeliverySet } from '../../serverFunctions'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import type { SetsData } from '../catalogue/useMenuReads'
import { createCategory } from '../catalogue/createCategory'
import type { Place } from '../items/PriceList'
import { takeFocus } from '../takeFocus'
import { useTyped } from '../useTyped'

/**
 * Stands in the select for a category of null; save turns it back into null, so it must never be
 * stored as an id.
 */
const noCategory = 'none'
/**
 * Shows the field for a name and makes save create the category first. Exported, so a caller can
 * hand it in as firstChoice.
 */
export const newCategory = 'new'

/** Makes a category for sets; it stands at the end of the menu. */
function useNewCategory(place: Place) {
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: (name: string) => createCategory(place, name),
    // The promise is returned, so mutateAsync in save settles only after both lists have been read
    // anew. The keys carry the connection, which leaves the caches of other connections alone.
    onSuccess: () =>
      Promise.all(
        ['hubrise-catalog-categories', 'hubrise-catalog-sets'].map((key) =>
          queryClient.invalidateQueries({ queryKey: [key, place.connectionId] }),
        ),
      ),
    // Tells the failure here, which is why the catch in save can stay silent.
    onError: (error) => notify.error(translate('deliveryMenu.sets.categoryFailed', { message: failureText(error) })),
  })
}

export function SetEditor({
  set,
  cfg,
  categories,
  firstChoice,
  update,
  place,
  onClose,
}: {
  set: DeliverySet
  cfg: NonNullable<DeliverySet['cfg']>
  categories: SetsData['delivery_categories']
  /** opens with this category instead of its own */
  firstChoice: string | null
  /**
   * The caller's own mutation, used for the fields and for the picture alike, so the save button
   * is busy while a picture is being stored too.
   */
  update: HubriseCatalog['updateSetMutation']
  place: Place
  onClose: () => void
}) {
  const { t } = useLanguage()
  // what somebody else changes meanwhile stays his
  const [opened] = useState(cfg)
  // An empty override falls back to the set's name because of ||, while the price below uses ??,
  // so a delivery price of 0 stays 0.
  const [name, setName] = useState(cfg.name_override || set.name)
  const [price, setPrice] = useState<number | null>(cfg.price_delivery ?? set.pos_price)
  // The caller's choice goes before the stored category; without either the select starts at
  // noCategory.
  const [choice, setChoice] = useState(firstChoice ?? cfg.hubrise_category_id ?? noCategory)
  const [categoryName, setCategoryName] = useState(t('deliveryMenu.sets.title'))
  const creation = useNewCategory(place)

  // Runs in a fixed order: check the name, make the category, update the set, close. A failure at
  // any step leaves the editor open with its entries.
  const save = async () => {
    const wanted = categoryName.trim()
    // A blank name stops here, before anything is sent. With another choice the name is not looked
    // at, though it keeps its text.
    if (choice === newCategory && !wanted) {
      notify.error(t('deliveryMenu.sets.nameCategory'))
      return
    }
    try {
      // A rejection here jumps to the catch, so the set is not updated without the category it was
      // meant to get.
      const made = choice === newCategory ? await creation.mutateAsync(wanted) : null
      // should saving fail now, the next try takes the category that is there
      if (made) setChoice(made)
      // What equals the set's own value is stored as null, so it goes on following the set. For
      // "Lunch" at 30, typing "Lunch " and 28 gives a name_override of null and a price_delivery
      // of 28; a blank name or an emptied price gives null as well. The new id in `made` must go
      // before `choice`, which in this call still reads "new" even after setChoice.
      await update.mutateAsync({
        cfgId: cfg.id,
        updates: changesOf(opened, {
          name_override: name.trim() && name.trim() !== set.name ? name.trim() : null,
          price_delivery: price === set.pos_price ? null : price,
          hubrise_category_id: made ?? (choice === noCategory ? null : choice),
        }),
      })
      onClose()
    } catch {
      // it has been told, and what was typed stays
    }
  }

  return (
    <div {...useTyped()} className="grid flex-1 gap-3 rounded-lg bg-paper p-3 max-md:basis-full">
      <div className="flex flex-wrap items-end gap-3">
        <Field label={t('deliveryMenu.platformName')} className="min-w-48 flex-2">
          <TextInput ref={takeFocus} value={name} onValueChange={setName} />
        </Field>
        <Field label={t('deliveryMenu.price')} className="flex-1">
          <NumberInput
            decimals={2}
            unit="zł"
            placeholder={t('deliveryMenu.sets.pricePlaceholder', { price: formatAmount(set.pos_price) })}
            value={price}
            onValueChange={setPrice}
          />
        </Field>
        <Field label={t('deliveryMenu.sets.category')} className="min-w-48 flex-1">
          <Select
            value={choice}
            onValueChange={setChoice}
            options={[
              { value: noCategory, label: t('deliveryMenu.sets.without') },
              ...categories.map((category) => ({ value: category.id, label: category.name })),
              { value: newCategory, label: t('deliveryMenu.sets.new') },
            ]}
          />
        </Field>
        {choice === newCategory && (
          <Field label={t('deliveryMenu.sets.newName')} className="min-w-48 flex-1">
            <TextInput value={categoryName} onValueChange={setCategoryName} />
          </Field>
        )}
      </div>
      <div className="flex flex-wrap items-end gap-2">
        <div className="max-w-80 min-w-60 flex-1">
          <p className="pb-2 text-sm text-soft">{t('deliveryMenu.sets.picture')}</p>
          <POSProductImageUpload
            productId={`set-${set.pos_set_id}`}
            organizationId={place.organizationId}
            currentImageUrl={cfg.image_url}
            skipProductUpdate
            onImageChange={(image_url) => update.mutate({ cfgId: cfg.id, updates: { image_url } })}
          />
        </div>
        <span className="flex-1" />
        <Button onClick={onClose}>{t('deliveryMenu.cancel')}</Button>
        <Button variant="primary" busy={update.isPending || creation.isPending} onClick={save}>
          {t('deliveryMenu.save')}
        </Button>
      </div>
    </div>
  )
}
