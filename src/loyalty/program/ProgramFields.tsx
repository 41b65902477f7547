/*
 * Draws the inputs of the loyalty programme form, both for a programme being created and for one
 * already saved. The values live in the react-hook-form instance handed in as `form`; the
 * components keep no state of their own and watch single fields to decide what to show. The type
 * chosen there settles whether a points rate or a number of stamps is asked for, and typing a name
 * can rewrite the address. Passing `stored` marks a saved programme: it locks the type and stops
 * the address from following the name.
 */
import { useWatch } from 'react-hook-form'
import { PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'
import { useLanguage } from '@/core/texts'
import {
  Button,
  CheckboxGroup,
  FormField,
  NumberInput,
  RadioGroup,
  Section,
  Switch,
  Textarea,
  TextInput,
} from '@/core/ui'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { type ProgramForm, toProgramSlug } from './program'
import type { ProgramBranch } from './useProgramSetup'

interface Props {
  form: ProgramForm
  branches: ProgramBranch[]
  /** The programme as it is saved. */
  stored?: LoyaltyProgram
}

export function ProgramFields({ form, branches, stored }: Props) {
  const { t } = useLanguage()
  // Watched so that a change of type redraws the fields and swaps the input below. Whatever is not
  // 'points', a value not yet set included, gets the stamps input, which agrees with the schema's
  // default.
  const type = useWatch({ control: form.control, name: 'type' })
  return (
    <>
      <NameAndAddress form={form} stored={stored} />
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('loyalty.setup.isActive')} />}
      </FormField>
      <FormField
        form={form}
        name="type"
        label={t('loyalty.setup.type')}
        help={stored && t('loyalty.setup.typeStays')}
        disabled={Boolean(stored)}
      >
        {(field) => (
          <RadioGroup
            {...field}
            options={(['stamps', 'points'] as const).map((value) => ({
              value,
              label: t(`loyalty.setup.types.${value}`),
              note: t(`loyalty.setup.typeNotes.${value}`),
            }))}
          />
        )}
      </FormField>
      {type === 'points' ? (
        <FormField form={form} name="points_per_zloty" label={t('loyalty.setup.howManyPoints')} short>
          {(field) => <NumberInput {...field} decimals={1} />}
        </FormField>
      ) : (
        <FormField form={form} name="stamps_required" label={t('loyalty.setup.howManyStamps')} short>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      )}
      {branches.length > 0 && <Branches form={form} branches={branches} />}
      <FormField form={form} name="terms_text" label={t('loyalty.terms')}>
        {(field) => <Textarea {...field} rows={5} placeholder={t('loyalty.setup.termsSuch')} />}
      </FormField>
    </>
  )
}

/** The address follows the name until somebody writes his own. */
function NameAndAddress({ form, stored }: Pick<Props, 'form' | 'stored'>) {
  const { t } = useLanguage()
  const slug = useWatch({ control: form.control, name: 'slug' })
  // Compares the address with the slug of the name still in the form. With "Kawiarnia Żółta" and
  // "kawiarnia-zolta" the two match, so the address moves on with the name; with "zolta" they
  // differ, so it stays as typed. A missing name or address counts as empty text, which lets a
  // blank form start following at once.
  const rename = (name: string) => {
    const { name: before, slug: address } = form.getValues()
    if (!stored && (address ?? '') === toProgramSlug(before ?? ''))
      form.setValue('slug', toProgramSlug(name), { shouldDirty: true, shouldValidate: form.formState.isSubmitted })
  }
  // The host without its scheme, for reading, with '...' standing in while the address is empty.
  const address = `${new URL(PRODUCT_WEB_ORIGIN).host}/loyalty/${slug || '...'}`
  return (
    <>
      <FormField form={form} name="name" label={t('loyalty.setup.name')}>
        {(field) => (
          <TextInput
            {...field}
            placeholder={t('loyalty.setup.nameSuch')}
            onValueChange={(name) => {
              // Has to run before the field takes the new name, or the address would be compared
              // with the new name and stop following.
              rename(name)
              field.onValueChange(name)
            }}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="slug"
        label={t('loyalty.setup.slug')}
        help={stored && slug !== stored.slug ? `${address}. ${t('loyalty.setup.oldAddressLeads')}` : address}
      >
        {(field) => (
          <TextInput
            {...field}
            autoComplete="off"
            spellCheck={false}
            placeholder="karta-kawowa"
            onValueChange={(typed) => field.onValueChange(typed.toLowerCase().replace(/[^a-z0-9-]/g, ''))}
          />
        )}
      </FormField>
    </>
  )
}

function Branches({ form, branches }: Pick<Props, 'form' | 'branches'>) {
  const { t } = useLanguage()
  const chosen = useWatch({ control: form.control, name: 'branch_ids' })
  // Compares counts, not ids, so the choice must hold ids from `branches` without repeats. With
  // three branches, two chosen offers to choose the rest, and three chosen offers to clear them.
  const areAll = chosen.length === branches.length
  // The button writes past the field's own handler, so it has to mark the form as dirty itself.
  // Validation waits for the first submit, so clearing the branches shows no error before that.
  const choose = (ids: string[]) =>
    form.setValue('branch_ids', ids, { shouldDirty: true, shouldValidate: form.formState.isSubmitted })
  return (
    <Section
      title={t('loyalty.setup.branches')}
      note={t('loyalty.setup.branchesNote')}
      tools={
        branches.length > 1 && (
          <Button variant="plain" onClick={() => choose(areAll ? [] : branches.map(({ id }) => id))}>
            {t(areAll ? 'loyalty.setup.noBranch' : 'loyalty.setup.allBranches')}
          </Button>
        )
      }
    >
      <FormField form={form} name="branch_ids">
        {(field) => (
          <CheckboxGroup
            value={field.value}
            onValueChange={field.onValueChange}
            aria-label={t('loyalty.setup.branches')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          />
        )}
      </FormField>
    </Section>
  )
}
