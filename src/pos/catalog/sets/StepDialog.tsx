/*
 * Adds a step to a set or changes an existing one, including the categories, products and prices
 * it offers. `StepDialog` decides between new and existing, and `StepEntries` holds the form. The
 * name, the number and the switches are ordinary form fields, while the offer is spread over four
 * form values that the panels for categories, products and prices read and change together. On
 * submit `stepRecord` turns the entries into the record that `save` receives. The dialog closes
 * once saving has succeeded; a failure goes to `told` and leaves the form open.
 */
import { useFormState, useWatch } from 'react-hook-form'
import { z } from 'zod'
import { translate, useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  changesOf,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  NumberInput,
  RadioGroup,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import type { CategoryEntry } from '../records/categories'
import { told } from '../records/changes'
import { StepCategories } from './offer/StepCategories'
import { StepPrices } from './offer/StepPrices'
import { StepProducts } from './offer/StepProducts'
import { editedStep, newStep, type StepOffer, stepRecord } from './stepForm'
import { fetchStep, type SetChanges, type SetStep, useStepProducts } from './useSets'

/**
 * An empty or zero step number becomes 1, because `||` replaces both null and 0. At least one
 * category is required. The three values declared with `z.custom` pass unchecked, so the panels
 * that write them have to keep their shape right.
 */
const schema = z.object({
  name: z.string().min(1, { error: () => translate('posConfig.sets.stepNameMissing') }),
  step_number: z
    .number()
    .nullable()
    .transform((number) => number || 1),
  is_included_in_price: z.boolean(),
  is_required: z.boolean(),
  selectedCategoryIds: z.array(z.string()).min(1, { error: () => translate('posConfig.sets.categoryMissing') }),
  productPrices: z.custom<StepOffer['productPrices']>(),
  selectedProductsByCategory: z.custom<StepOffer['selectedProductsByCategory']>(),
  variantRestrictions: z.custom<StepOffer['variantRestrictions']>(),
})

interface FormProps {
  /**
   * Null means that a new step is being added.
   */
  step: SetStep | null
  /** where a new step goes */
  place: { setId: string; count: number }
  /**
   * Used to load the products that the step can offer.
   */
  branchId: string
  categories: readonly CategoryEntry[]
  save: SetChanges['saveStep']
  onClose: () => void
}

/**
 * Opening follows `edited`, whereas the title and the form follow `last`. `'new'` becomes null
 * here, so the form below has just two cases to tell apart.
 */
export function StepDialog({ edited, ...rest }: Omit<FormProps, 'step'> & { edited: SetStep | 'new' | null }) {
  const { t } = useLanguage()
  const last = useLast(edited)
  const step = last === 'new' ? null : last
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>{step ? t('posConfig.sets.editStep') : t('posConfig.sets.newStep')}</DialogTitle>
        </DialogHeader>
        <StepEntries step={step} {...rest} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * One shared array for the time before the products are loaded. A `[]` written as the default
 * inside the component would be a new array at each render and look like a change to whatever
 * compares it by reference.
 */
const noProducts: never[] = []

function StepEntries({ step, place, branchId, categories, save, onClose }: FormProps) {
  const { t } = useLanguage()
  const { data: products = noProducts } = useStepProducts(branchId)
  // An existing step can be fetched again through `newest`, and both versions pass through
  // `editedStep` so that they are comparable. A new step starts from `newStep`, which is given the
  // number of steps already there.
  const form = useForm(
    schema,
    step
      ? { values: editedStep(step), newest: async () => editedStep(await fetchStep(step.id)) }
      : { defaultValues: newStep(place.count) },
  )
  // Watching these values redraws the panels when one of them changes. The result is an array, so
  // the names on the left have to stay in the same order as the list under `name`.
  const [isIncluded, selectedCategoryIds, productPrices, selectedProductsByCategory, variantRestrictions] = useWatch({
    control: form.control,
    name: [
      'is_included_in_price',
      'selectedCategoryIds',
      'productPrices',
      'selectedProductsByCategory',
      'variantRestrictions',
    ],
  })
  // The categories have no `FormField` around them, so their error is read here and shown below
  // the panel by hand.
  const { errors, isSubmitted } = useFormState({ control: form.control })
  const offer: StepOffer = { selectedCategoryIds, productPrices, selectedProductsByCategory, variantRestrictions }
  // Writes only the keys it is given: ticking a category passes `selectedCategoryIds` and leaves
  // the other three values alone. Validation waits for the first submit, so an untouched form
  // shows no errors early; after that, choosing a category removes the message about a missing
  // one.
  const change = (changed: Partial<StepOffer>) => {
    for (const key of Object.keys(changed) as (keyof StepOffer)[])
      form.setValue(key, changed[key]!, { shouldDirty: true, shouldValidate: isSubmitted })
  }
  // The three panels get the same props. Products appear once a category is chosen, and prices
  // only if the step is also not included in the price. Hiding the prices does not clear
  // `productPrices` in the form. When an existing step is saved, the old and the new entries both
  // go through `stepRecord`, and just their difference is sent with the id; a new step sends its
  // full record and the set's id.
  const shared = { offer, categories, products, onChange: change }

  return (
    <Form
      form={form}
      onSubmit={(values, _, before) =>
        save
          .mutateAsync(
            step
              ? { ...changesOf(stepRecord(before), stepRecord(values)), id: step.id }
              : { ...stepRecord(values), set_id: place.setId },
          )
          .then(onClose, told)
      }
    >
      <div className="grid grid-cols-[1fr_8rem] gap-3">
        <FormField form={form} name="name" label={t('posConfig.sets.stepName')}>
          {(field) => <TextInput {...field} placeholder={t('posConfig.sets.stepExample')} />}
        </FormField>
        <FormField form={form} name="step_number" label={t('posConfig.sets.stepNumber')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      </div>
      <FormField form={form} name="is_included_in_price" label={t('posConfig.sets.stepPrice')}>
        {(field) => (
          <RadioGroup
            {...field}
            className="grid sm:grid-cols-2"
            options={[
              { value: true, label: t('posConfig.sets.inPrice'), note: t('posConfig.sets.included') },
              { value: false, label: t('posConfig.sets.extra'), note: t('posConfig.sets.ownCharges') },
            ]}
          />
        )}
      </FormField>
      <FormField form={form} name="is_required" help={t('posConfig.sets.requiredNote')}>
        {(field) => <Switch {...field} label={t('posConfig.sets.requiredStep')} />}
      </FormField>
      <section className="grid gap-2">
        <div>
          <h3>{t('posConfig.sets.stepCategories')}</h3>
          <p className="text-sm text-soft">{t('posConfig.sets.stepCategoriesNote')}</p>
        </div>
        <StepCategories {...shared} />
        {errors.selectedCategoryIds && <Alert variant="destructive">{errors.selectedCategoryIds.message}</Alert>}
      </section>
      {selectedCategoryIds.length > 0 && <StepProducts {...shared} />}
      {!isIncluded && selectedCategoryIds.length > 0 && <StepPrices {...shared} />}
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{step ? t('common.save') : t('posConfig.sets.addStep')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
