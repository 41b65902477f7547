/*
 * Gathers each widget folder's default export at build time and sorts them by `place`.
 */
import type { Widget } from './widget'

const found = import.meta.glob<Widget>('./widgets/*/widget.ts', { eager: true, import: 'default' })

export const widgets = Object.values(found).toSorted((one, other) => one.place - other.place)
