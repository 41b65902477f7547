/*
 * Offers the categories of a branch as one flat list and lets the user add a new one in a popover
 * beside it. The select and the popover write to the same form field through `onValueChange`, so a
 * category that was just added becomes the chosen one. The id is what the field holds; names and
 * colours are for display only.
 */
import { Plus } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import {
  type BoundField,
  Button,
  Field,
  IconButton,
  Popover,
  PopoverContent,
  PopoverTrigger,
  Select,
  TextInput,
} from '@/core/ui'
import { offeredCategories, useCategories } from '../../records/categories'
import { useQuickCategory } from './useProductForm'

/** Root categories with their subcategories, and a way to add one without leaving the form. */
export function CategoryField({
  branchId,
  storedName,
  ...field
}: BoundField<string | null | undefined> & { branchId: string; storedName: string | null | undefined }) {
  const { categories } = useCategories(branchId)
  const offered = offeredCategories(categories)
  // The form may hold null or undefined; the select gets an empty string instead, which is the
  // value of the "no category" option.
  const chosen = field.value ?? ''
  // An empty choice counts as offered because the first option stands for it. Any other id missing
  // from the list gets an option of its own below, named from all categories, then from the name
  // stored with the product, then as a dash.
  const isOffered = !chosen || offered.some(({ id }) => id === chosen)
  const options = [
    { value: '', label: '— Brak kategorii —' },
    ...offered.map(({ id, name, color, parent_category_id }) => ({
      value: id,
      label: parent_category_id ? `└ ${name}` : name,
      chosenLabel: name,
      colour: color,
    })),
    // a product may stand deeper than the list goes, or in a category that is switched off
    ...(isOffered
      ? []
      : [{ value: chosen, label: categories.find(({ id }) => id === chosen)?.name ?? storedName ?? '—' }]),
  ]
  return (
    <div className="flex gap-2">
      <Select {...field} value={chosen} options={options} placeholder="Wybierz kategorię" className="min-w-0 flex-1" />
      <QuickCategory branchId={branchId} onAdded={field.onValueChange} />
    </div>
  )
}

function QuickCategory({ branchId, onAdded }: { branchId: string; onAdded: (id: string) => void }) {
  const [open, setOpen] = useState(false)
  const [name, setName] = useState('')
  // Runs only after the category was stored and the lists were refreshed. After a failure it does
  // not run, so the popover stays open with the typed name.
  const { mutate: createCategoryInline, isPending } = useQuickCategory(branchId, (id) => {
    onAdded(id)
    setName('')
    setOpen(false)
  })
  // A name of spaces alone is refused, and nothing more can be added while a request is running,
  // by button or by Enter.
  const canAdd = name.trim() !== '' && !isPending
  const addOnEnter = (event: KeyboardEvent) => {
    if (event.key !== 'Enter') return
    // the product's own form is not sent
    event.preventDefault()
    // Enter is held back from the form even when the name cannot be added, so an empty name does
    // nothing at all.
    if (canAdd) createCategoryInline(name.trim())
  }
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PopoverTrigger>
        <IconButton variant="quiet" icon={Plus} label="Nowa kategoria" />
      </PopoverTrigger>
      <PopoverContent align="end" className="grid w-72 gap-3">
        <Field label="Nowa kategoria">
          <TextInput placeholder="Nazwa kategorii" value={name} onValueChange={setName} onKeyDown={addOnEnter} />
        </Field>
        <Button disabled={!canAdd} busy={isPending} onClick={() => createCategoryInline(name.trim())}>
          Dodaj
        </Button>
      </PopoverContent>
    </Popover>
  )
}
