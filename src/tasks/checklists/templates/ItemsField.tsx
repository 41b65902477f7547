/*
 * Edits the list of jobs in a template, held entirely by the form around it. Each change builds a
 * new array and passes it up through onValueChange, so the value handed in is not altered. The ids
 * of the items tie rows, inputs and changes together, while the numbers shown come from their
 * places.
 */
import { Camera, CameraOff, Plus, X } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Field, IconButton, TextInput } from '@/core/ui'
import { type ItemEntry, newItem } from './templateForm'

/**
 * Stands outside the component so that it stays the same function between renders. React calls a
 * new ref function after each render, which would pull the focus back to an empty row again and
 * again.
 */
const focus = (field: HTMLInputElement | null) => field?.focus()

/** The jobs in their order, each with whether it takes a photo to tick it. */
export function ItemsField({
  value,
  onValueChange,
}: {
  value: ItemEntry[]
  onValueChange: (items: ItemEntry[]) => void
}) {
  const { t } = useLanguage()
  // Finds the item by id and lays the given fields over it, so a new text leaves requires_photo as
  // it was.
  const change = (id: string, entry: Partial<ItemEntry>) =>
    onValueChange(value.map((item) => (item.id === id ? { ...item, ...entry } : item)))
  const add = () => onValueChange([...value, newItem()])
  return (
    <>
      <ol>
        {value.map((item, index) => (
          <li key={item.id} className="mb-2 flex items-center gap-1">
            <span className="w-6 flex-none text-sm text-soft">{index + 1}.</span>
            <Field className="flex-1">
              <TextInput
                aria-label={t('checklists.itemNumber', { number: index + 1 })}
                placeholder={t('checklists.itemPlaceholder')}
                value={item.text}
                // a new row is there to be written
                ref={index > 0 && item.text === '' ? focus : undefined}
                onValueChange={(text) => change(item.id, { text })}
                onKeyDown={(event) => {
                  // Other keys go on to the input as usual.
                  if (event.key !== 'Enter') return
                  // Enter in a text field would otherwise submit the whole form.
                  event.preventDefault()
                  // Adds a row only from the last one and only if it holds more than spaces, so
                  // holding Enter down does not pile up empty rows.
                  if (item.text.trim() && index === value.length - 1) add()
                }}
              />
            </Field>
            <IconButton
              icon={item.requires_photo ? Camera : CameraOff}
              variant={item.requires_photo ? 'quiet' : 'plain'}
              aria-pressed={item.requires_photo}
              label={t('checklists.photoFor', { number: index + 1 })}
              onClick={() => change(item.id, { requires_photo: !item.requires_photo })}
            />
            <IconButton
              icon={X}
              label={t('checklists.removeItem', { number: index + 1 })}
              disabled={value.length === 1}
              onClick={() => onValueChange(value.filter(({ id }) => id !== item.id))}
            />
          </li>
        ))}
      </ol>
      <Button icon={Plus} onClick={add}>
        {t('checklists.addItem')}
      </Button>
    </>
  )
}
