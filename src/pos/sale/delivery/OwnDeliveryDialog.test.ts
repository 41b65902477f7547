/*
 * Checks which deliveries deliveryError lets through and which message it gives for the others.
 */
import { expect, test } from 'vitest'
import { deliveryError } from './OwnDeliveryDialog'

test('a courier needs an address, and a number that can be called', () => {
  const to = (deliveryAddress: string, customerPhone = '') =>
    deliveryError({ deliveryAddress, customerPhone, customerName: '', deliveryInstructions: '' })
  // No language is set here, so the texts rely on translate answering in Polish.
  expect([to(''), to('Lipowa 1', 'abc'), to('Lipowa 1'), to('Lipowa 1', '+48 (12) 600-700')]).toEqual([
    'Adres dostawy jest wymagany',
    'Nieprawidłowy numer telefonu',
    null,
    null,
  ])
})
