import type { Swatch } from '@/core/ui'

export const CATEGORY_COLORS: readonly Swatch<string>[] = [
  { value: '#ef4444', label: 'Czerwony' },
  { value: '#f97316', label: 'Pomarańczowy' },
  { value: '#eab308', label: 'Żółty' },
  { value: '#22c55e', label: 'Zielony' },
  { value: '#14b8a6', label: 'Morski' },
  { value: '#3b82f6', label: 'Niebieski' },
  { value: '#6366f1', label: 'Indygo' },
  { value: '#a855f7', label: 'Fioletowy' },
  { value: '#ec4899', label: 'Różowy' },
  { value: '#6b7280', label: 'Szary' },
]

export const DEFAULT_CATEGORY_COLOR = '#6366f1'
