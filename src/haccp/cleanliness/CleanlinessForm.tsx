/*
 * Enters or corrects one cleanliness check. Choosing an area fills in its name and a fresh
 * checklist, and the assessment decides whether corrective actions are asked for. Saving takes one
 * of two ways: a correction writes only what differs, while a new check is written whole and may
 * raise an alert along with it.
 */
import { inPolish, useLanguage } from '@/core/texts'
import { changesOf, Checkbox, FormField, More, Select, Textarea, TextInput } from '@/core/ui'
import { InventoryProductCombobox } from '../pickers/InventoryProductCombobox'
import { choicesOf } from '../registers/choices'
import { Lines } from '../registers/Lines'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import {
  assessments,
  cleaningTypes,
  cleanlinessSchema,
  emptyCleanliness,
  enteredFrom,
  newChemical,
  startArea,
} from './cleanlinessForm'
import { cleanlinessKey, type CleanlinessRecord, useCleanlinessAreas } from './useCleanlinessRecords'

/**
 * The keys are field names of the form and the values are keys of texts. `as const` keeps both as
 * literals, so the types can check the names used in the loop below; a new check needs its field
 * in the form's schema as well.
 */
const hygieneChecks = {
  staff_hygiene_check: 'haccp.personalHygieneCompliant',
  hand_washing_check: 'haccp.handWashingProper',
  uniform_check: 'haccp.uniformCleanComplete',
} as const

/** Enters how clean an area is, or corrects it. */
export function CleanlinessForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null means a new check; a record means a correction, which also opens the further fields at
   * once.
   */
  record: CleanlinessRecord | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // Begins from the record if there is one, and otherwise from the empty values. The id is used
  // for either way of saving.
  const { id, form } = useRecordForm(
    'haccp_cleanliness_records',
    record,
    cleanlinessSchema,
    emptyCleanliness,
    enteredFrom,
  )
  const { add, change } = useRegisterWrites('haccp_cleanliness_records', cleanlinessKey)
  // Empty until the areas have loaded, and also for a branch that has none; in both cases the area
  // is a plain text field.
  const { data: areas = [] } = useCleanlinessAreas(branchId)
  // Watched because the layout depends on them: a change to any of the three renders the form
  // again.
  const [checklist, status, areaId] = form.watch(['checklist_completed', 'overall_status', 'area_id'])
  // Three fields change together here, so that the id, the name and the checklist always speak of
  // the same area.
  const chooseArea = (chosen: string) => {
    const area = areas.find((one) => one.id === chosen)
    // Choosing the same area again must do nothing, since starting it over would wipe the ticks
    // already made. An id that isn't among the offered areas is ignored too.
    if (!area || chosen === areaId) return
    const { area_id, area_name, checklist_completed } = startArea(area)
    form.setValue('area_id', area_id, { shouldDirty: true })
    // Before the first attempt to save, no error should appear. After it, checking the name at
    // once clears the message about a missing area as soon as one is chosen.
    form.setValue('area_name', area_name, { shouldDirty: true, shouldValidate: form.formState.isSubmitted })
    // Replaces the whole checklist: ticks made for the previous area don't carry over.
    form.setValue('checklist_completed', checklist_completed, { shouldDirty: true })
  }

  // Only a new check that is unsatisfactory passes an alert to `add`; other new checks pass false,
  // and corrections never raise one. The alert takes its words from inPolish, not from the
  // reader's language. The select belongs to the field area_name, where errors show, but its value
  // is the area's id, hence the overridden value and handler. Ticking an item uses `with`, which
  // copies the list instead of changing the form's own array. Corrective actions show for each
  // assessment but satisfactory, so also where no alert is raised.
  return (
    <RecordForm
      form={form}
      save={(entered, _, before) =>
        record
          ? change(id, changesOf(before, entered), t('haccp.cleanlinessControlSaved'))
          : add(
              id,
              branchId,
              entered,
              t('haccp.cleanlinessControlSaved'),
              entered.overall_status === 'unsatisfactory' && {
                severity: 'warning',
                title: `${inPolish('haccp.cleanlinessIssue')}: ${entered.area_name}`,
                message: `${inPolish('common.status')}: ${inPolish('haccp.unsatisfactory')}. ${entered.corrective_actions ?? inPolish('haccp.cleaningRequired')}`,
              },
            )
      }
      saveLabel={t(record ? 'common.save' : 'haccp.saveControl')}
      onDone={onDone}
    >
      <FormField form={form} name="area_name" label={t('haccp.controlledArea')}>
        {(field) =>
          areas.length > 0 ? (
            <Select
              {...field}
              value={areaId}
              // an area that is no longer offered stays the record's own
              placeholder={field.value || undefined}
              onValueChange={chooseArea}
              options={areas.map(({ id: value, name: label }) => ({ value, label }))}
            />
          ) : (
            <TextInput {...field} />
          )
        }
      </FormField>
      {checklist.length > 0 && (
        <fieldset className="grid min-w-0">
          <legend className="k-label pb-1">{t('haccp.checklist')}</legend>
          {checklist.map(({ item, done }, place) => (
            <Checkbox
              key={place}
              label={item}
              value={done}
              onValueChange={(now) =>
                form.setValue('checklist_completed', checklist.with(place, { item, done: now }), { shouldDirty: true })
              }
            />
          ))}
        </fieldset>
      )}
      <fieldset className="grid min-w-0">
        <legend className="k-label pb-1">{t('haccp.staffHygieneCheck')}</legend>
        {Object.entries(hygieneChecks).map(([name, label]) => (
          <FormField key={name} form={form} name={name as keyof typeof hygieneChecks}>
            {(field) => <Checkbox {...field} label={t(label)} />}
          </FormField>
        ))}
      </fieldset>
      <FormField form={form} name="overall_status" label={t('haccp.overallAssessment')}>
        {(field) => <Select {...field} options={choicesOf(assessments, t)} />}
      </FormField>
      {status !== 'satisfactory' && (
        <FormField form={form} name="corrective_actions" label={t('haccp.correctiveActionsLabel')}>
          {(field) => <Textarea {...field} />}
        </FormField>
      )}
      <More title={t('haccp.more')} open={record !== null}>
        <div className="k-form">
          <FormField form={form} name="cleaning_type" label={t('haccp.cleaningType')}>
            {(field) => <Select {...field} options={choicesOf(cleaningTypes, t)} />}
          </FormField>
          <Lines
            title={t('haccp.chemicalsUsed')}
            addLabel={t('haccp.addChemical')}
            lines={form.watch('chemicals_used')}
            onChange={(chemicals) => form.setValue('chemicals_used', chemicals, { shouldDirty: true })}
            newLine={newChemical}
            least={1}
          >
            {({ name }, changeChemical) => (
              <InventoryProductCombobox
                aria-label={t('haccp.chemicalName')}
                value={name}
                onValueChange={(typed) => changeChemical({ name: typed })}
              />
            )}
          </Lines>
          <FormField
            form={form}
            name="equipment_cleaned"
            label={t('haccp.cleanedEquipment')}
            help={t('haccp.byCommas')}
          >
            {(field) => <Textarea {...field} rows={2} />}
          </FormField>
          <FormField form={form} name="surfaces_cleaned" label={t('haccp.surfacesCleaned')} help={t('haccp.byCommas')}>
            {(field) => <Textarea {...field} rows={2} />}
          </FormField>
          <FormField form={form} name="notes" label={t('common.notes')}>
            {(field) => <Textarea {...field} />}
          </FormField>
        </div>
      </More>
    </RecordForm>
  )
}
