/*
 * Lets the user say which position a shift needs, from when to when, and who may stand in.
 * ShiftDialog draws the frame and hands all props but open to ShiftForm, which holds the values
 * and has them checked against the schema. On submit the values go to onSave; removing and
 * cancelling only call back, so the list of shifts stays with the caller. Whether shift is null
 * decides the title, the starting values, the label of the submit button and whether removal is
 * offered.
 */
import { z } from 'zod'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  FieldRow,
  Form,
  FormField,
  MultiStrip,
  Select,
  SubmitButton,
  TimeInput,
  useForm,
} from '@/core/ui'
import type { Shift } from './requirements'
import type { Position } from './usePositions'

/**
 * The messages are functions, so each text is looked up when a check fails and not once when the
 * module loads. End before start is allowed, as 22:00 to 06:00 is a night.
 */
const schema = z
  .object({
    position_id: z.string({ error: () => translate('staffing.positionMissing') }),
    start_time: z.string({ error: () => translate('staffing.timeMissing') }),
    end_time: z.string({ error: () => translate('staffing.timeMissing') }),
    substitute_position_ids: z.array(z.string()),
  })
  .refine(({ start_time, end_time }) => start_time !== end_time, {
    // Equal times would be a window without length: windowToIntervals gives no interval for it, so
    // it could never be found to overlap.
    error: () => translate('staffing.sameTimes'),
    path: ['end_time'],
  })

interface ShiftFormProps {
  /** null for a new one */
  shift: Shift | null
  positions: Position[]
  /**
   * Comes without counts, so the caller has to join the weekday numbers to it again.
   */
  onSave: (shift: Omit<Shift, 'counts'>) => void
  onRemove: () => void
  onClose: () => void
}

/** Who is needed and when; the numbers stand in the table. */
export function ShiftDialog({ open, ...form }: ShiftFormProps & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={form.onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(form.shift ? 'staffing.edit' : 'staffing.add')}</DialogTitle>
        </DialogHeader>
        <ShiftForm {...form} />
      </DialogContent>
    </Dialog>
  )
}

function ShiftForm({ shift, positions, onSave, onRemove, onClose }: ShiftFormProps) {
  const { t } = useLanguage()
  // Without positions the new shift starts with null, which z.string() refuses, so submitting asks
  // for a position.
  const form = useForm(schema, {
    defaultValues: shift ?? {
      position_id: positions[0]?.id ?? null,
      start_time: '10:00',
      end_time: '22:00',
      substitute_position_ids: [],
    },
  })
  const options = positions.map(({ id, position_name }) => ({ value: id, label: position_name }))
  // The chosen position cannot stand in for itself. With cook chosen the strip offers the rest,
  // and it follows the select through watch. An id ticked before the position was switched to it
  // is not cleared here; toRequirements filters it out.
  const others = options.filter(({ value }) => value !== form.watch('position_id'))
  return (
    <Form form={form} onSubmit={onSave}>
      <FormField form={form} name="position_id" label={t('staffing.position')}>
        {(field) => <Select {...field} placeholder={t('staffing.position')} options={options} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="start_time" label={t('staffing.from')}>
          {(field) => <TimeInput {...field} />}
        </FormField>
        <FormField form={form} name="end_time" label={t('staffing.to')}>
          {(field) => <TimeInput {...field} />}
        </FormField>
      </FieldRow>
      {others.length > 0 && (
        <FormField form={form} name="substitute_position_ids" label={t('staffing.substitutes')}>
          {({ value, onValueChange }) => (
            <MultiStrip
              aria-label={t('staffing.substitutes')}
              options={others}
              value={value}
              onValueChange={onValueChange}
            />
          )}
        </FormField>
      )}
      <DialogFooter>
        {shift && (
          <Button variant="plain" className="mr-auto" onClick={onRemove}>
            {t('staffing.remove')}
          </Button>
        )}
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{t(shift ? 'staffing.keep' : 'staffing.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
