import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  Select,
  SubmitButton,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { categoryWithDescendants } from '../records/descendants'
import { told } from '../records/changes'
import type { Category } from '../records/records'
import { CategoryColourField } from './CategoryColourField'
import { DEFAULT_CATEGORY_COLOR } from './categoryColors'
import type { CategoryManager } from './useCategoryManager'

/** The category that is edited, or where a new one will stand. */
export type EditedCategory = { category: Category } | { parent: string | null }

export const colour = () => z.string().regex(/^#[0-9a-f]{6}$/i, 'Wpisz kolor jak #22c55e albo wybierz go z palety.')

const noParent = '— Brak (kategoria główna) —'

const schema = z.object({
  name: z.string().trim().min(1, 'Podaj nazwę kategorii'),
  color: colour(),
  parent_category_id: z.string().transform((id) => id || null),
})

const entriesOf = ({ name, color, parent_category_id }: Category) => ({
  name,
  color: color ?? DEFAULT_CATEGORY_COLOR,
  parent_category_id: parent_category_id ?? '',
})

interface FormProps {
  edited: EditedCategory
  categories: Category[]
  saveCategory: CategoryManager['saveCategory']
  onClose: () => void
}

export function CategoryDialog({ edited, ...rest }: Omit<FormProps, 'edited'> & { edited: EditedCategory | null }) {
  const last = useLast(edited)
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>{last && <CategoryForm edited={last} {...rest} />}</DialogContent>
    </Dialog>
  )
}

function CategoryForm({ edited, categories, saveCategory, onClose }: FormProps) {
  const category = 'category' in edited ? edited.category : null
  const given = ('parent' in edited && edited.parent) || ''
  const form = useForm(
    schema,
    category
      ? {
          values: entriesOf(category),
          newest: async () => entriesOf(await newestRow('pos_product_categories', category.id)),
        }
      : { defaultValues: { name: '', color: DEFAULT_CATEGORY_COLOR, parent_category_id: given } },
  )
  const parent = useWatch({ control: form.control, name: 'parent_category_id' })
  const kind = parent ? 'subkategorię' : 'kategorię'

  const own = category ? categoryWithDescendants(categories, category.id) : new Set<string>()
  const offered = categories.filter(({ id, parent_category_id }) => parent_category_id === null && !own.has(id))
  // one that stands deeper is kept without being offered
  const deeper = offered.some(({ id }) => id === parent) ? undefined : categories.find(({ id }) => id === parent)
  const options = [
    { value: '', label: noParent },
    ...offered.map(({ id, name, color }) => ({ value: id, label: name, colour: color ?? DEFAULT_CATEGORY_COLOR })),
  ]

  return (
    <>
      <DialogHeader>
        <DialogTitle>{category ? 'Edytuj kategorię' : `Dodaj ${kind}`}</DialogTitle>
      </DialogHeader>
      <Form
        form={form}
        onSubmit={(entries, changes) =>
          saveCategory.mutateAsync(category ? { ...changes, id: category.id } : entries).then(onClose, told)
        }
      >
        <FormField
          form={form}
          name="parent_category_id"
          label="Kategoria nadrzędna"
          help={parent ? 'Ta kategoria będzie subkategorią wybranej kategorii' : 'Pozostaw puste dla kategorii głównej'}
        >
          {(field) => (
            <Select
              {...field}
              value={deeper ? null : field.value}
              placeholder={deeper?.name ?? noParent}
              options={options}
            />
          )}
        </FormField>
        <FormField form={form} name="name" label="Nazwa kategorii">
          {(field) => (
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to type it
            <TextInput {...field} autoFocus placeholder={parent ? 'np. Napoje gorące' : 'np. Dania główne'} />
          )}
        </FormField>
        <FormField form={form} name="color" label="Kolor">
          {(field) => <CategoryColourField {...field} own="Własny kolor:" />}
        </FormField>
        <DialogFooter>
          <Button onClick={onClose}>Anuluj</Button>
          <SubmitButton>{category ? 'Zapisz' : `Dodaj ${kind}`}</SubmitButton>
        </DialogFooter>
      </Form>
    </>
  )
}
