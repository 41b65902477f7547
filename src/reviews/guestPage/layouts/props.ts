import type { ReviewFormDisplay } from './display'
import type { FormTextField } from './languages'
import type { ReviewFormTemplate } from './templates'

export interface ReviewLayoutProps {
  tpl: ReviewFormTemplate
  form: ReviewFormDisplay
  /** Fades in when this turns true. */
  visible: boolean
  /** Stands where the form has no label for the place. */
  locationName: string
  /** The place's reviews at Google. */
  reviewCount: number | null
  hasGoogle: boolean
  onGoogleClick: () => void
  /** With the rating that led there, if any. */
  onPrivate: (rating?: number) => void
  /** While its texts are edited, nothing else acts. */
  onTextEdit?: (field: FormTextField, text: string) => void
  /** From this rating on guests are led to Google. */
  threshold?: number
}
