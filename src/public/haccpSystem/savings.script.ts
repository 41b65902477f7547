/*
 * Hands the savings formulas to the shared calculator code as a callback.
 */
import { keepComputing } from '../calculators/results'
import { describeHaccpSavings } from './savings'

keepComputing('oszczednosci', describeHaccpSavings)
