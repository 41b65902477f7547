/*
 * Draws a whole form page in miniature and lays one button over it, which reports the choice. The
 * page itself is inert, so its own buttons take neither touch nor focus, and without an edit
 * callback its texts come out as plain strings.
 */
import { useLanguage } from '@/core/texts'
import type { ReviewFormDisplay } from '../guestPage/layouts/display'
import { renderReviewFormLayout } from '../guestPage/layouts/renderReviewFormLayout'
import type { ReviewFormTemplate } from '../guestPage/layouts/templates'

const nothing = () => {}
/**
 * Must stay above 10, or the line about how many have rated would vanish from the preview. The
 * editor uses it too.
 */
export const SAMPLE_REVIEWS = 394

/** A template with the form's own words, as a small phone that one chooses by touching it. */
export function ReviewTemplateThumbnail({
  template,
  form,
  locationName,
  isChosen,
  onChoose,
}: {
  template: ReviewFormTemplate
  form: ReviewFormDisplay
  locationName: string
  isChosen: boolean
  onChoose: () => void
}) {
  const { t } = useLanguage()
  const label = t('googleReviews.forms.choose', { name: template.name })
  // An empty string sets the data-pressed attribute and undefined leaves it out, so styles can
  // test for its mere presence.
  return (
    <div className="k-looks__one" data-pressed={isChosen ? '' : undefined}>
      <div className="k-looks__phone" inert>
        <div>
          {renderReviewFormLayout(
            {
              tpl: template,
              form,
              visible: true,
              locationName,
              reviewCount: SAMPLE_REVIEWS,
              hasGoogle: true,
              onGoogleClick: nothing,
              onPrivate: nothing,
            },
            template.variant,
          )}
        </div>
      </div>
      {/* over the picture, which holds buttons of its own */}
      <button type="button" aria-label={label} title={label} aria-pressed={isChosen} onClick={onChoose} />
      <b aria-hidden>{template.name}</b>
    </div>
  )
}
