/*
 * Edits or deletes one item of the shopping list in a drawer that is open as long as it is given
 * an item. The drawer closes through onClose, after which the parent is expected to pass null.
 */
import { Trash2 } from 'lucide-react'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  IconButton,
  optionalText,
  requiredText,
  SubmitButton,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import type { ListItem } from './sections'
import type { ListWrites } from './useListWrites'

/**
 * The name stays required for users who get no input for it; their form carries the item's own
 * name.
 */
const schema = z.object({ name: requiredText(), comment: optionalText() })

export function ItemDrawer({
  item,
  onClose,
  ...rest
}: {
  item: ListItem | null
  canManage: boolean
  writes: ListWrites
  onClose: () => void
}) {
  // The content follows this value and not item, so that it need not vanish the moment item turns
  // null and the drawer closes.
  const shown = useLast(item)
  return (
    <Drawer open={item !== null} onOpenChange={(isOpen) => !isOpen && onClose()}>
      <DrawerContent title={shown?.name}>
        {shown && <ItemForm key={shown.id} item={shown} onClose={onClose} {...rest} />}
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Mounted under the item's id, so entries made for one item never show up in the form of another.
 */
function ItemForm({
  item,
  canManage,
  writes,
  onClose,
}: {
  item: ListItem
  canManage: boolean
  writes: ListWrites
  onClose: () => void
}) {
  const { t } = useLanguage()
  const form = useForm(schema, { values: item, newest: () => newestRow('shopping_list_items', item.id) })
  return (
    <Form
      form={form}
      onSubmit={async (_, changes) => {
        // Without changes nothing is written and the drawer just closes. A failed write returns
        // false and leaves it open with the entries.
        if (Object.keys(changes).length > 0 && !(await writes.changeListItem(item, changes))) return false
        onClose()
      }}
      foot={
        <ActionBar
          apart={
            canManage && (
              <IconButton
                icon={Trash2}
                label={t('shoppingLists.deleteProduct')}
                onClick={async () => {
                  // Closes only after a successful deletion; otherwise the item stays in view.
                  if (await writes.deleteListItem(item.id)) onClose()
                }}
              />
            )
          }
        >
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionBar>
      }
    >
      {canManage && (
        <FormField form={form} name="name" label={t('shoppingLists.productName')}>
          {(field) => <TextInput {...field} autoComplete="off" />}
        </FormField>
      )}
      <FormField form={form} name="comment" label={t('shoppingLists.comment')}>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
    </Form>
  )
}
