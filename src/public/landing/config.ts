import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import type { Breadcrumb } from '../frame/seo'

export interface LandingSection {
  heading: string
  paragraphs: readonly ReactNode[]
  bullets?: readonly ReactNode[]
}

export interface LandingFeature {
  icon: LucideIcon
  title: string
  description: string
}

export interface LandingPainPoint {
  /** what an owner says, without quotation marks */
  quote: string
  description: string
}

export interface LandingComparison {
  withoutLabel?: ReactNode
  withLabel?: string
  rows: readonly { without: ReactNode; with: ReactNode }[]
}

export interface LandingTransformation {
  heading: string
  paragraphs: readonly string[]
  kicker?: string
}

export interface LandingFaqItem {
  question: string
  /** plain text: search engines read it, too */
  answer: string
}

export interface LandingRelatedLink {
  href: string
  label: string
  description: string
}

/** A page that presents one part of the product. Every sentence must hold in the running product. */
export interface LandingPageConfig {
  seoTitle: string
  seoDescription: string
  canonical: `/${string}`
  seoKeywords?: string
  jsonLd?: Record<string, unknown>
  /** the package or addition that holds it, in the price list */
  priceId: string
  breadcrumbs?: Breadcrumb[]
  badge: string
  h1: string
  h1Highlight?: string
  heroSubtitle: ReactNode
  heroBullets?: readonly string[]
  /** a real screen, below the first sentence: a file in `pictures/`, and what it shows */
  picture?: { name: string; alt: string }
  /** in its place two or three screens of a phone, side by side */
  phones?: readonly { name: string; alt: string }[]
  introSections: readonly LandingSection[]
  features: readonly LandingFeature[]
  benefitsSections: readonly LandingSection[]
  painHeading?: string
  painPoints?: readonly LandingPainPoint[]
  comparison?: LandingComparison
  featuresHeading?: string
  featuresSubtitle?: string
  transformation?: LandingTransformation
  faq: readonly LandingFaqItem[]
  related: readonly LandingRelatedLink[]
  ctaTitle: string
  ctaSubtitle: string
}
