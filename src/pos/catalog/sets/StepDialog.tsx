import { useFormState, useWatch } from 'react-hook-form'
import { z } from 'zod'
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

const schema = z.object({
  name: z.string().min(1, 'Podaj nazwę kroku'),
  step_number: z
    .number()
    .nullable()
    .transform((number) => number || 1),
  is_included_in_price: z.boolean(),
  is_required: z.boolean(),
  selectedCategoryIds: z.array(z.string()).min(1, 'Wybierz przynajmniej jedną kategorię'),
  productPrices: z.custom<StepOffer['productPrices']>(),
  selectedProductsByCategory: z.custom<StepOffer['selectedProductsByCategory']>(),
  variantRestrictions: z.custom<StepOffer['variantRestrictions']>(),
})

interface FormProps {
  step: SetStep | null
  /** where a new step goes */
  place: { setId: string; count: number }
  branchId: string
  categories: readonly CategoryEntry[]
  save: SetChanges['saveStep']
  onClose: () => void
}

export function StepDialog({ edited, ...rest }: Omit<FormProps, 'step'> & { edited: SetStep | 'new' | null }) {
  const last = useLast(edited)
  const step = last === 'new' ? null : last
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>{step ? 'Edytuj krok' : 'Nowy krok zestawu'}</DialogTitle>
        </DialogHeader>
        <StepEntries step={step} {...rest} />
      </DialogContent>
    </Dialog>
  )
}

const noProducts: never[] = []

function StepEntries({ step, place, branchId, categories, save, onClose }: FormProps) {
  const { data: products = noProducts } = useStepProducts(branchId)
  const form = useForm(
    schema,
    step
      ? { values: editedStep(step), newest: async () => editedStep(await fetchStep(step.id)) }
      : { defaultValues: newStep(place.count) },
  )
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
  const { errors, isSubmitted } = useFormState({ control: form.control })
  const offer: StepOffer = { selectedCategoryIds, productPrices, selectedProductsByCategory, variantRestrictions }
  const change = (changed: Partial<StepOffer>) => {
    for (const key of Object.keys(changed) as (keyof StepOffer)[])
      form.setValue(key, changed[key]!, { shouldDirty: true, shouldValidate: isSubmitted })
  }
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
        <FormField form={form} name="name" label="Nazwa kroku">
          {(field) => <TextInput {...field} placeholder="np. Danie główne, Napój..." />}
        </FormField>
        <FormField form={form} name="step_number" label="Numer kroku">
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      </div>
      <FormField form={form} name="is_included_in_price" label="Typ cenowy">
        {(field) => (
          <RadioGroup
            {...field}
            className="grid sm:grid-cols-2"
            options={[
              { value: true, label: 'W cenie zestawu', note: 'Bez dopłaty' },
              { value: false, label: 'Za dopłatą', note: 'Indywidualne ceny dopłat' },
            ]}
          />
        )}
      </FormField>
      <FormField form={form} name="is_required" help="Klient musi wybrać produkt z tego kroku">
        {(field) => <Switch {...field} label="Krok obowiązkowy" />}
      </FormField>
      <section className="grid gap-2">
        <div>
          <h3>Kategorie produktów *</h3>
          <p className="text-sm text-soft">Wybierz kategorie, z których klient będzie mógł wybierać produkty</p>
        </div>
        <StepCategories {...shared} />
        {errors.selectedCategoryIds && <Alert variant="destructive">{errors.selectedCategoryIds.message}</Alert>}
      </section>
      {selectedCategoryIds.length > 0 && <StepProducts {...shared} />}
      {!isIncluded && selectedCategoryIds.length > 0 && <StepPrices {...shared} />}
      <DialogFooter>
        <Button onClick={onClose}>Anuluj</Button>
        <SubmitButton>{step ? 'Zapisz' : 'Dodaj krok'}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
