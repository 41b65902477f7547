/*
 * Recomputes the employee cost form on load and after each input.
 */
import { computeEmployeeCost } from './employeeCost'
import { keepComputing } from './results'

keepComputing('pracownik', (entry) => computeEmployeeCost(entry('wage'), entry('contract'), entry('hours')))
