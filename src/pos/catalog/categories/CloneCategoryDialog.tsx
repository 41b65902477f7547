/*
 * Asks how a category is to be copied and hands the answers to cloneCategory as one request. The
 * dialog is open as long as a source category is given, and the form inside starts with a free
 * name, the source's own place and its colour. On submit the target choice becomes a parent id or
 * null, and the colour is sent only when recolouring is switched on. The dialog closes after the
 * copy has succeeded; a failure leaves it open with the entries still there.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Dot,
  Form,
  FormField,
  Select,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { told } from '../records/changes'
import type { Category } from '../records/records'
import { CategoryColourField } from './CategoryColourField'
import { DEFAULT_CATEGORY_COLOR } from './categoryColors'
import { colour } from './CategoryDialog'
import type { CategoryManager } from './useCategoryManager'

/**
 * These two words share the target field with real category ids, so neither may ever equal an id.
 */
const inPlace = 'in-place'
const asRoot = 'as-root'

/**
 * The name is trimmed before its length is checked, so a name of spaces alone is refused. The
 * target stays a plain string because it holds either one of the two words above or an id.
 */
const schema = z.object({
  name: z.string().trim().min(1),
  target: z.string(),
  isRecoloured: z.boolean(),
  color: colour(),
  withProducts: z.boolean(),
})

/** "Pizza (kopia)", or the next number: a name is taken once among those that stand beside it. */
function nameOfCopy({ name, parent_category_id }: Category, categories: readonly Category[]): string {
  // Only siblings count, the source among them; the same name under another parent does not
  // matter. The proposal is made for the source's own place and is not worked out again when
  // another target is picked.
  const taken = new Set(
    categories.filter((one) => one.parent_category_id === parent_category_id).map((one) => one.name),
  )
  let copy = `${name} (kopia)`
  // With "Pizza (kopia)" and "Pizza (kopia 2)" taken, the loop tries 2, then 3, and stops at
  // "Pizza (kopia 3)". The suffix is added to the full name, so copying "Pizza (kopia)" itself
  // proposes "Pizza (kopia) (kopia)".
  for (let number = 2; taken.has(copy); number++) copy = `${name} (kopia ${number})`
  return copy
}

interface FormProps {
  source: Category
  categories: Category[]
  cloneCategory: CategoryManager['cloneCategory']
  onClose: () => void
}

/**
 * Whether the dialog is open follows from source alone, so onClose has to make the parent set
 * source back to null.
 */
export function CloneCategoryDialog({ source, ...rest }: Omit<FormProps, 'source'> & { source: Category | null }) {
  const { t } = useLanguage()
  const last = useLast(source)
  return (
    <Dialog open={source !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('posConfig.categories.clone')}</DialogTitle>
        </DialogHeader>
        {last && <CloneForm source={last} {...rest} />}
      </DialogContent>
    </Dialog>
  )
}

function CloneForm({ source, categories, cloneCategory, onClose }: FormProps) {
  const { t } = useLanguage()
  const ownColour = source.color ?? DEFAULT_CATEGORY_COLOR
  const form = useForm(schema, {
    defaultValues: {
      name: nameOfCopy(source, categories),
      target: inPlace,
      isRecoloured: false,
      color: ownColour,
      withProducts: true,
    },
  })
  // Both are watched because they change what is drawn: the name switches the submit button,
  // isRecoloured shows or hides the colour field.
  const [name, isRecoloured] = useWatch({ control: form.control, name: ['name', 'isRecoloured'] })
  // Only top categories are offered as a new parent, and never the source, which would otherwise
  // receive its own copy.
  const roots = categories.filter(({ id, parent_category_id }) => parent_category_id === null && id !== source.id)
  return (
    <Form
      form={form}
      onSubmit={async (entries) => {
        // For a source below P, in-place gives P, as-root gives null and any other value is passed
        // on as the parent's id. For a top category the first two both give null. A null colour
        // means that nothing is recoloured, even if a colour was picked before the switch was
        // turned off.
        const copy = {
          source: source.id,
          name: entries.name,
          parent:
            entries.target === inPlace ? source.parent_category_id : entries.target === asRoot ? null : entries.target,
          color: entries.isRecoloured ? entries.color : null,
          withProducts: entries.withProducts,
        }
        // The failure handler is the second argument of then, so it takes the rejected copy only,
        // and onClose is not run in that case.
        return cloneCategory.mutateAsync(copy).then(onClose, told)
      }}
    >
      <p className="flex items-center gap-2">
        <span className="text-soft">{t('posConfig.categories.source')}</span>
        <Dot colour={ownColour} />
        <b className="min-w-0 font-semibold wrap-anywhere">{source.name}</b>
      </p>
      <FormField form={form} name="name" label={t('posConfig.categories.newName')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.categories.newNameExample')} />}
      </FormField>
      <FormField form={form} name="target" label={t('posConfig.categories.cloneTo')}>
        {(field) => (
          <Select
            {...field}
            options={[
              { value: inPlace, label: t('posConfig.categories.samePlace') },
              { value: asRoot, label: t('posConfig.categories.asMain') },
              ...roots.map((root) => ({
                value: root.id,
                label: root.name,
                colour: root.color ?? DEFAULT_CATEGORY_COLOR,
              })),
            ]}
          />
        )}
      </FormField>
      <FormField form={form} name="isRecoloured" help={t('posConfig.categories.recolourNote')}>
        {(field) => <Switch {...field} label={t('posConfig.categories.recolour')} />}
      </FormField>
      {isRecoloured && (
        <FormField form={form} name="color">
          {(field) => <CategoryColourField {...field} own={t('posConfig.categories.own')} />}
        </FormField>
      )}
      <FormField form={form} name="withProducts" help={t('posConfig.categories.withProductsNote')}>
        {(field) => <Switch {...field} label={t('posConfig.categories.withProducts')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton disabled={!name?.trim()}>{t('posConfig.categories.cloneIt')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
