/*
 * Clicks one button of a stepper and compares the last value it reported, mainly at the limits and
 * with fractions.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { Stepper } from './Stepper'

afterEach(cleanup)

// Undefined stands for no call, as the button is disabled at its limit; 0.3 less 0.5 is raised to
// 0.001.
it.each([
  [{ value: 1.1, step: 0.1 }, 'Więcej', 1.2],
  [{ value: null }, 'Mniej', 0],
  [{ value: 0.3, min: 0.001, step: 0.5 }, 'Mniej', 0.001],
  [{ value: 11.8, max: 12 }, 'Więcej', 12],
  [{ value: 12, max: 12 }, 'Więcej', undefined],
  [{ value: 1, min: 1 }, 'Mniej', undefined],
])('from %o, "%s" leads to %s', (props, button, next) => {
  const onValueChange = vi.fn()
  render(<Stepper of="Oliwa" {...props} onValueChange={onValueChange} />)
  fireEvent.click(screen.getByRole('button', { name: button }))
  expect(onValueChange.mock.lastCall?.[0]).toBe(next)
})
