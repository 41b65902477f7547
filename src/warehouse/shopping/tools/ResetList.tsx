/*
 * Resets a branch's shopping list, either just the amounts or together with the note and the
 * photos. Both buttons end in resetList, and the wider one asks for confirmation first. The list
 * is reset before the photos are removed, and afterwards the cached data of the branch is
 * refreshed whatever the outcome.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, confirm, notify, PickerSection } from '@/core/ui'
import { sectionsOf, type ShoppingList } from '../list/sections'
import type { ListPlace } from '../list/useShoppingList'
import { removeAllListPhotos } from '../notes/listPhotos'
import { resetShoppingList } from './wholeList'

/** Makes the list ready for the next shopping: the names stay, amounts and comments go. */
export function ResetList({
  organizationId,
  branchId,
  list,
  onClose,
}: ListPlace & { list: ShoppingList; onClose: () => void }) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const [ticked, tick] = useState<string[]>([])

  const resetAll = async () => {
    const isSure = await confirm({
      title: t('shoppingLists.resetAllQuestion'),
      text: t('shoppingLists.resetAllText'),
      action: t('shoppingLists.resetAll'),
    })
    if (isSure) await resetList(true)
  }
  const resetList = async (withNoteAndPhotos: boolean) => {
    // Names the step that is under way, so that the one catch below can tell which of the two
    // failed.
    let failure = t('shoppingLists.errorResettingList')
    try {
      await resetShoppingList({ organizationId, branchId }, ticked, { withNote: withNoteAndPhotos })
      // From here on the list itself is already reset, and an error can only concern what follows.
      failure = t('shoppingLists.errorDeletingPhotos')
      if (withNoteAndPhotos) await removeAllListPhotos(branchId)
      notify.success(t('shoppingLists.successListReset'))
      onClose()
    } catch (error) {
      notify.error(`${failure}: ${failureText(error)}`)
    }
    // Runs after a failure too, since the list may have been reset before the photos failed. Keys
    // match by their beginning, so each query whose key starts with these two values is refreshed.
    await cache.invalidateQueries({ queryKey: ['shopping-list', branchId] })
  }
  // The section of items without a category has no id to offer, so the branch's id takes its place
  // as the value in the picker.
  return (
    <>
      <div className="k-form">
        <PickerSection
          title={t('shoppingLists.categoriesToReset')}
          options={sectionsOf(list).map(({ category }) => ({
            value: category?.id ?? branchId,
            label: category?.name ?? t('shoppingLists.fromStock'),
          }))}
          value={ticked}
          onValueChange={tick}
        />
        <p className="k-soft">{t('shoppingLists.resetNote')}</p>
      </div>
      <ActionBar
        apart={
          <Button variant="plain" className="text-red" onClick={resetAll}>
            {t('shoppingLists.resetAll')}
          </Button>
        }
      >
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <Button variant="primary" onClick={() => resetList(false)}>
          {t('shoppingLists.resetQuantities')}
        </Button>
      </ActionBar>
    </>
  )
}
