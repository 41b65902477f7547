/*
 * Keeps the contact details a visitor leaves in the chat. The fields are checked first, then the
 * proof of a person, then the hourly limit. What passes goes to handOver with the talk's id, or
 * straight to the operator if that does not take it.
 */
import { asService } from '#backend/auth/accounts'
import { isProvenPerson } from '#backend/auth/challenge'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { BUSINESS_TYPES, LOCATION_COUNTS, LONGEST } from '../../chat/leadFields'
import { handOver } from '../assistant/handOver'
import { isHeard, lineOf, readSender, tellOperator, textOf } from '../visitors'

type Entry = ServerFunctions['marketing-lead']

/** The label of one of the form's choices. */
const chosen = (choices: Record<string, string>, told: unknown) =>
  typeof told === 'string' && Object.hasOwn(choices, told) ? choices[told] : undefined

/** Keeps how a visitor of the website can be reached, with what he said in the chat. */
export default serverFunction<Entry['body'], Entry['result']>(async (body, { backend, request }) => {
  // An unknown choice becomes undefined instead of refusing the lead, and tellOperator leaves
  // empty values out of what it stores.
  const lead = {
    ...readSender(body),
    phone: lineOf(body.phone, 'Telefon', LONGEST.phone),
    business_type: chosen(BUSINESS_TYPES, body.business_type),
    location_count: chosen(LOCATION_COUNTS, body.location_count),
    pain_point: textOf(body.pain_point, 'Opis', LONGEST.pain_point),
  }
  await isProvenPerson(backend, request.headers.get('x-turnstile-token'), request.address)
  // Counted last, so a lead stopped by a wrong field or a thrown challenge check uses up none of
  // the ten.
  if (!(await isHeard(backend, 'lead', request.address, 10)))
    refuse('Z tego miejsca przyszło przed chwilą wiele próśb. Spróbuj ponownie za godzinę.', 429)
  if (!(await handOver(backend, body.conversation_id, lead))) await tellOperator(asService(backend), 'lead', lead)
  return { message: 'Dziękujemy. Odezwiemy się w ciągu jednego dnia roboczego.' }
})
