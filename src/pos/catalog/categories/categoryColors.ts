/**
 * A fixed palette of named hex colours, and the colour that stands in for a category without one.
 */
export const CATEGORY_COLORS = [
  { value: '#ef4444', name: 'red' },
  { value: '#f97316', name: 'orange' },
  { value: '#eab308', name: 'yellow' },
  { value: '#22c55e', name: 'green' },
  { value: '#14b8a6', name: 'teal' },
  { value: '#3b82f6', name: 'blue' },
  { value: '#6366f1', name: 'indigo' },
  { value: '#a855f7', name: 'violet' },
  { value: '#ec4899', name: 'pink' },
  { value: '#6b7280', name: 'grey' },
] as const

/**
 * Equal to the indigo entry, but written separately: changing one leaves the other as it is.
 */
export const DEFAULT_CATEGORY_COLOR = '#6366f1'
