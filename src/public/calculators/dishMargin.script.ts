/*
 * Recomputes the dish margin form on load and after each input.
 */
import { computeDishMargin } from './dishMargin'
import { keepComputing } from './results'

keepComputing('marza', (entry) => computeDishMargin(entry('cost'), entry('price'), entry('vat')))
