/*
 * Checks that a method with its own text gets it, others are just capitalised, and null becomes a
 * dash.
 */
import { renderHook } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { usePaymentName } from './usePaymentName'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

it('calls no other way to pay a card', () => {
  const { result } = renderHook(usePaymentName)
  expect(['card', 'blik', 'dostawcy', null].map(result.current)).toEqual(['Karta', 'Blik', 'Dostawcy', '—'])
})
