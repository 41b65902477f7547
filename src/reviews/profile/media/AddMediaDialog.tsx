/*
 * Collects the details of a photo or video that already has a web address and asks for it to be
 * added to the listing. One state object holds the whole form in the shape that the create
 * mutation takes, so the add button hands it over as it stands. The fields write their own key
 * through one merge helper. The dialog keeps no open state: it is open for as long as the parent
 * renders it, and both a cancel and a successful creation end in the parent's onClose, while a
 * failed one leaves the form as typed.
 */
import { useState } from 'react'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Select,
  Textarea,
  TextInput,
} from '@/core/ui'
import { MEDIA_CATEGORIES } from './categories'
import { type NewMedia, useCreateMedia } from './useMedia'

/** A photo or a video that is online already: Google fetches it by its address. */
export function AddMediaDialog({ credentialsId, onClose }: { credentialsId: string; onClose: () => void }) {
  const { t: text } = useLanguage()
  const t = (key: TextIn<'googleProfile.photos'>) => text(`googleProfile.photos.${key}`)
  const create = useCreateMedia(credentialsId)
  // The description may stay empty, and useCreateMedia then leaves it out. The address may not:
  // the add button is disabled while it is blank or only spaces.
  const [media, setMedia] = useState<NewMedia>({
    mediaFormat: 'PHOTO',
    category: 'ADDITIONAL',
    sourceUrl: '',
    description: '',
  })
  // Merges into the latest state, not the one of this render, so { category: 'MENU' } leaves an
  // address typed just before as it was.
  const change = (changes: Partial<NewMedia>) => setMedia((all) => ({ ...all, ...changes }))
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('addTitle')}</DialogTitle>
        </DialogHeader>
        <div className="k-form">
          <Field label={t('format')}>
            <Select
              options={(['PHOTO', 'VIDEO'] as const).map((value) => ({ value, label: t(value) }))}
              value={media.mediaFormat}
              onValueChange={(mediaFormat) => change({ mediaFormat })}
            />
          </Field>
          <Field label={t('category')}>
            <Select
              options={MEDIA_CATEGORIES.map((value) => ({ value, label: t(`categories.${value}`) }))}
              value={media.category}
              onValueChange={(category) => change({ category })}
            />
          </Field>
          <Field label={t('url')} help={t('urlHelp')} required>
            <TextInput
              type="url"
              placeholder="https://restauracja.pl/pizza.jpg"
              value={media.sourceUrl}
              onValueChange={(sourceUrl) => change({ sourceUrl })}
            />
          </Field>
          <Field label={t('description')}>
            <Textarea
              rows={2}
              maxLength={1500}
              placeholder={t('descriptionExample')}
              value={media.description}
              onValueChange={(description) => change({ description })}
            />
          </Field>
        </div>
        <DialogFooter>
          <Button onClick={onClose}>{text('common.cancel')}</Button>
          <Button
            variant="primary"
            disabled={!media.sourceUrl.trim()}
            busy={create.isPending}
            onClick={() => create.mutate(media, { onSuccess: onClose })}
          >
            {text('common.add')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
