/*
 * Joins the savings calculator's describing function to the shared code that keeps results
 * computed.
 */
import { keepComputing } from '../calculators/results'
import { describeStaffPackageSavings } from './savings'

keepComputing('oszczednosci', describeStaffPackageSavings)
