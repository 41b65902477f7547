import type { Row } from '@/core/client/tables'

export type DisplayThemeKey = NonNullable<Row<'customer_display_config'>['background_theme']>

interface DisplayTheme {
  label: string
  /** the background of its place in a list to choose from */
  swatch: string
}

/** How the customer display may look; "custom" takes the colours of the set-up. */
export const DISPLAY_THEMES: Readonly<Record<DisplayThemeKey, DisplayTheme>> = {
  indigo: { label: 'Indygo', swatch: '#4f46e5' },
  emerald: { label: 'Szmaragd', swatch: '#059669' },
  purple: { label: 'Fiolet', swatch: '#9333ea' },
  rose: { label: 'Róż', swatch: '#e11d48' },
  amber: { label: 'Bursztyn', swatch: '#d97706' },
  slate: { label: 'Grafitowy', swatch: '#475569' },
  custom: { label: 'Własny', swatch: 'linear-gradient(135deg, #ef4444, #22c55e, #3b82f6)' },
}
