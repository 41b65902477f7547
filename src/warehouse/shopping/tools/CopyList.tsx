/*
 * Copies categories of one branch's shopping list to another branch that the user picks. The
 * choice of target and categories is kept here and also decides the id of the copy, which lets the
 * backend recognise a repeated attempt. The drawer closes only when something was copied;
 * otherwise a message appears and the choice stays.
 */
import { useMemo, useState } from 'react'
import type { Branch } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Field, notify, PickerSection, Select } from '@/core/ui'
import type { ListCategory } from '../list/sections'
import { copyShoppingList } from './wholeList'

/** Gives another branch the categories with the names in them. */
export function CopyList({
  branchId,
  categories,
  targets,
  onClose,
}: {
  branchId: string
  categories: ListCategory[]
  targets: Branch[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [target, setTarget] = useState<string | null>(null)
  const [ticked, tick] = useState<string[]>([])
  // Target and ticked ids together make the key, for example "b2 c1,c3". useMemo remembers only
  // the latest key, so changing the choice and then changing it back gives a new id too.
  const chosen = `${target} ${ticked.join()}`
  // the same copy when it is tried again, another one of something else
  const copyId = useMemo(() => ({ of: chosen, id: crypto.randomUUID() }), [chosen]).id

  const copyListToBranch = async () => {
    // Nothing is picked at first, so the button can be pressed without a target. No tick at all is
    // allowed and stands for all categories.
    if (!target) return void notify.error(t('shoppingLists.errorSelectTargetBranch'))
    try {
      const copied = await copyShoppingList(copyId, branchId, target, ticked)
      // A count of 0 is not an error of the call, but it gets a message of its own and leaves the
      // drawer open.
      if (!copied) return void notify.error(t('shoppingLists.nothingCopied'))
    } catch (error) {
      return void notify.error(`${t('shoppingLists.errorCopyingList')}: ${failureText(error)}`)
    }
    notify.success(t('shoppingLists.successListCopied'))
    onClose()
  }
  return (
    <>
      <div className="k-form">
        <Field label={t('shoppingLists.targetBranch')}>
          <Select
            options={targets.map(({ id, name }) => ({ value: id, label: name }))}
            value={target}
            onValueChange={setTarget}
          />
        </Field>
        <PickerSection
          title={t('shoppingLists.categoriesToCopy')}
          options={categories.map(({ id, name }) => ({ value: id, label: name }))}
          value={ticked}
          onValueChange={tick}
        />
        <p className="k-soft">{t('shoppingLists.noneTickedCopiesAll')}</p>
      </div>
      <ActionBar>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <Button variant="primary" onClick={copyListToBranch}>
          {t('shoppingLists.copy')}
        </Button>
      </ActionBar>
    </>
  )
}
