/**
 * Describes the looks a review form can have: colours for the page, card, texts and buttons, and a
 * variant that names the layout. A form stores only a template's id; getReviewFormTemplate finds
 * the template, and its variant then selects the component in renderReviewFormLayout. The id is
 * also the key under which displayOf looks up the owner's texts, so changing one would cut
 * existing forms off from both.
 */
export type Variant = 'card' | 'emoji' | 'patisserie' | 'forms' | 'material' | 'thumbs'

/** What a guest's form wears. */
export interface ReviewFormTemplate {
  /** As a form keeps it. */
  id: string
  /** Under its picture where one chooses it. */
  name: string
  variant: Variant
  pageBg: string
  cardBg: string
  cardBorder: string
  cardShadow: string
  titleColor: string
  subtitleColor: string
  /**
   * ThumbsReviewLayout hands this one to its logo and location block directly.
   */
  locationColor: string
  buttonBg: string
  buttonText: string
  privateButtonBorder: string
  privateButtonColor: string
  privateLinkColor: string
}

/**
 * Spread first in each template, so a colour named after it wins: 'emoji' sets its own cardBorder,
 * 'patisserie' its own locationColor.
 */
const usual = {
  cardBg: '#ffffff',
  cardBorder: 'transparent',
  cardShadow: '0 1px 2px rgb(28 25 23 / 0.06), 0 12px 32px rgb(28 25 23 / 0.08)',
  titleColor: '#1c1917',
  subtitleColor: '#57534e',
  locationColor: '#57534e',
}

/**
 * The first entry doubles as the fallback for unknown ids, so moving another to the front changes
 * what those forms look like.
 */
export const REVIEW_FORM_TEMPLATES: readonly ReviewFormTemplate[] = [
  {
    ...usual,
    id: 'classic',
    name: '1',
    variant: 'card',
    pageBg: '#f5f5f4',
    buttonBg: '#000000',
    buttonText: '#ffffff',
    privateButtonBorder: '#d4d4d0',
    privateButtonColor: '#57534e',
    privateLinkColor: '#57534e',
  },
  {
    ...usual,
    id: 'emoji',
    name: '2',
    variant: 'emoji',
    pageBg: '#fafafa',
    cardBorder: '#e7e5e4',
    buttonBg: '#16a34a',
    buttonText: '#1c1917',
    privateButtonBorder: '#d1d5db',
    privateButtonColor: '#374151',
    privateLinkColor: '#15803d',
  },
  {
    ...usual,
    id: 'patisserie',
    name: '3',
    variant: 'patisserie',
    pageBg: '#f4f0eb',
    locationColor: '#ff7b54',
    buttonBg: '#1a1a2e',
    buttonText: '#ffffff',
    privateButtonBorder: '#eeeaea',
    privateButtonColor: '#1a1a2e',
    privateLinkColor: '#1a1a2e',
  },
  {
    ...usual,
    id: 'forms',
    name: '4',
    variant: 'forms',
    pageBg: '#f1f3f4',
    buttonBg: '#1a73e8',
    buttonText: '#ffffff',
    privateButtonBorder: '#dadce0',
    privateButtonColor: '#3c4043',
    privateLinkColor: '#1967d2',
  },
  {
    ...usual,
    id: 'material',
    name: '5',
    variant: 'material',
    pageBg: '#f8f9fa',
    buttonBg: '#1a73e8',
    buttonText: '#ffffff',
    privateButtonBorder: '#1a73e8',
    privateButtonColor: '#1967d2',
    privateLinkColor: '#1967d2',
  },
  {
    ...usual,
    id: 'thumbs',
    name: '6',
    variant: 'thumbs',
    pageBg: '#f5f5f4',
    buttonBg: '#16a34a',
    buttonText: '#1c1917',
    privateButtonBorder: '#fca5a5',
    privateButtonColor: '#dc2626',
    privateLinkColor: '#57534e',
  },
]

/**
 * A null or unknown id gives 'classic'. The list is written out above and not empty, so its first
 * entry is there.
 */
export const getReviewFormTemplate = (id: string | null): ReviewFormTemplate =>
  REVIEW_FORM_TEMPLATES.find((template) => template.id === id) ?? REVIEW_FORM_TEMPLATES[0]!
