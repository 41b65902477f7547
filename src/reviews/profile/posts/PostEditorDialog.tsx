/*
 * Lets the user write a new post or change one in a dialog. All inputs share one form object,
 * which they patch through one function; the topic and the button type in it decide which other
 * fields are shown. Nothing is sent from here: the whole form goes to the caller, once isComplete
 * accepts it. Values of fields that have since been hidden stay in the form, so switching the
 * topic back and forth loses nothing, and buildPostData later leaves out what does not belong.
 */
import { CalendarDays, type LucideIcon, Newspaper, Tag } from 'lucide-react'
import { useState } from 'react'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Button,
  DateInput,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  FieldRow,
  Select,
  Strip,
  Textarea,
  TextInput,
} from '@/core/ui'
import type { PostTopic } from '../listing'
import { endsEarlier, isComplete, leadsNowhere, POST_CTA_TYPES, POST_TOPIC_TYPES, type PostForm } from './post'

/**
 * Being a Record over PostTopic, it makes the compiler ask for an icon as soon as a topic is
 * added. The cards of the list take theirs from here.
 */
export const topicIcons: Record<PostTopic, LucideIcon> = { STANDARD: Newspaper, EVENT: CalendarDays, OFFER: Tag }
/**
 * Serves both as the cap on typing and as the right side of the counter. Both count as
 * JavaScript's length does, so one emoji may take two.
 */
const longest = 1500

/** Made anew with each opening. */
export function PostEditorDialog({
  initial,
  onSave,
  onClose,
  isPending,
}: {
  /**
   * Read once, as the first value of the state, and afterwards kept for comparison; a new value
   * given to an open dialog would not reach the fields.
   */
  initial: PostForm
  /**
   * Gets the form with its hidden fields, too. Closing afterwards is up to the caller, who knows
   * whether the save went through.
   */
  onSave: (form: PostForm) => void
  /**
   * Called by the cancel button and by the dialog itself. The dialog is open for as long as it is
   * mounted, so a change of its open state can mean nothing but closing.
   */
  onClose: () => void
  isPending: boolean
}) {
  const { t: text } = useLanguage()
  // Puts the prefix of the posts before the key. Texts from elsewhere, such as 'common.cancel',
  // need the full key and go through text.
  const t = (key: TextIn<'googleProfile.post'>) => text(`googleProfile.post.${key}`)
  const [form, setForm] = useState(initial)
  // Builds on the latest state and not on the form of this render, so two changes made in a row
  // both hold.
  const change = (changes: Partial<PostForm>) => setForm((known) => ({ ...known, ...changes }))
  // Gives an input its value and its handler by the field's name. The compiler does not check the
  // value against a name known only at run time, so topicType, which takes just the three topics,
  // has its own handler.
  const field = (name: keyof PostForm) => ({
    value: form[name],
    onValueChange: (value: string) => change({ [name]: value }),
  })
  // The date input says null for no date, the form says ''. Both ways are converted here, since
  // endsEarlier and buildPostData rely on '' for a day that is not set.
  const day = (name: 'eventStartDate' | 'eventEndDate') => (
    <DateInput value={form[name] || null} onValueChange={(date) => change({ [name]: date ?? '' })} />
  )
  // Comparing as JSON works because the form is flat and a patch keeps the order of its keys. A
  // letter typed and deleted again counts as no change. The attribute data-unsaved is present or
  // absent; its value means nothing.
  const isChanged = JSON.stringify(form) !== JSON.stringify(initial)
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(initial.summary ? 'edit' : 'add')}</DialogTitle>
        </DialogHeader>
        <div className="k-form" data-unsaved={isChanged ? '' : undefined}>
          <Field label={t('type')}>
            <Strip
              aria-label={t('type')}
              options={POST_TOPIC_TYPES.map((value) => ({ value, label: t(value) }))}
              value={form.topicType}
              onValueChange={(topicType) => change({ topicType })}
            />
          </Field>
          <Field label={t('summary')} required>
            <Textarea {...field('summary')} rows={4} maxLength={longest} placeholder={t('summaryExample')} />
            <small className="k-soft">
              {form.summary.length}/{longest}
            </small>
          </Field>
          {form.topicType !== 'STANDARD' && (
            <>
              <Field label={t(form.topicType === 'EVENT' ? 'eventTitle' : 'offerTitle')} required>
                <TextInput
                  {...field('eventTitle')}
                  placeholder={t(form.topicType === 'EVENT' ? 'eventExample' : 'offerExample')}
                />
              </Field>
              <FieldRow columns={2}>
                <Field label={t('start')} required>
                  {day('eventStartDate')}
                </Field>
                <Field label={t('end')} error={endsEarlier(form) && t('endsEarlier')}>
                  {day('eventEndDate')}
                </Field>
              </FieldRow>
            </>
          )}
          {form.topicType === 'OFFER' && (
            <>
              <Field label={t('coupon')}>
                <TextInput {...field('offerCoupon')} placeholder={t('couponExample')} />
              </Field>
              <Field label={t('redeem')}>
                <TextInput {...field('offerRedeemUrl')} type="url" placeholder="https://..." />
              </Field>
              <Field label={t('terms')}>
                <Textarea {...field('offerTerms')} rows={2} />
              </Field>
            </>
          )}
          <Field label={t('photo')}>
            <TextInput {...field('mediaUrl')} type="url" placeholder={t('photoExample')} />
          </Field>
          <Field label={t('button')}>
            <Select
              options={(['none', ...POST_CTA_TYPES] as const).map((value) => ({ value, label: t(`buttons.${value}`) }))}
              value={form.ctaType || 'none'}
              onValueChange={(type) => change({ ctaType: type === 'none' ? '' : type })}
            />
          </Field>
          {form.ctaType && form.ctaType !== 'CALL' && (
            <Field label={t('buttonUrl')} error={leadsNowhere(form) && text('googleProfile.notAnAddress')}>
              <TextInput {...field('ctaUrl')} type="url" placeholder="https://..." />
            </Field>
          )}
        </div>
        <DialogFooter>
          <Button onClick={onClose}>{text('common.cancel')}</Button>
          <Button variant="primary" disabled={!isComplete(form)} busy={isPending} onClick={() => onSave(form)}>
            {t('publish')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
