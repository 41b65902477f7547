/*
 * Turns a template's variant into the component that draws it, and brings in the fonts and styles
 * the layouts share.
 */
import { ClassicReviewLayout } from './ClassicReviewLayout'
import { EmojiReviewLayout } from './EmojiReviewLayout'
import { FormsReviewLayout } from './FormsReviewLayout'
import '../fonts/fonts.css'
import './layouts.css'
import { MaterialReviewLayout } from './MaterialReviewLayout'
import { PatisserieReviewLayout } from './PatisserieReviewLayout'
import type { ReviewLayoutProps } from './props'
import type { Variant } from './templates'
import { ThumbsReviewLayout } from './ThumbsReviewLayout'

/**
 * Keys are variants, not template ids: the template 'classic' has the variant 'card'.
 */
const layouts = {
  card: ClassicReviewLayout,
  emoji: EmojiReviewLayout,
  patisserie: PatisserieReviewLayout,
  forms: FormsReviewLayout,
  material: MaterialReviewLayout,
  thumbs: ThumbsReviewLayout,
}

/** A form in the layout of its template. */
export function renderReviewFormLayout(props: ReviewLayoutProps, variant: Variant) {
  // Another variant is another component to React, so a grade already chosen is lost on the
  // change.
  const Layout = layouts[variant]
  return <Layout {...props} />
}
