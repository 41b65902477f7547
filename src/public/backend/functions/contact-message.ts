/*
 * Takes the contact form, checks it and leaves the message for the operator. The handler decodes
 * the body and hands the fields to take, which throws to stop a bad or too frequent message. Both
 * ways out then answer in the form the caller accepts: JSON for a script, a whole page for a plain
 * form.
 */
import { asService } from '#backend/auth/accounts'
import { page } from '#backend/auth/page'
import type { Backend } from '#backend/backend'
import { refuse, webHook } from '#backend/functions/serverFunction'
import { escapeHtml } from '#backend/mail/letter'
import { Refusal } from '#backend/refusal'
import { SUBJECTS } from '../../contact/subjects'
import { isHeard, lineOf, readSender, tellOperator, textOf } from '../visitors'

async function take(backend: Backend, address: string, told: Record<string, string>): Promise<void> {
  const { subject = '' } = told
  const sender = readSender(told)
  // Fields are checked in this order and the first bad one ends the request, so the visitor reads
  // about one mistake at a time.
  const message = {
    ...sender,
    phone: lineOf(told.phone, 'Telefon', 30),
    company: lineOf(told.company, 'Nazwa lokalu', 200),
    subject: Object.hasOwn(SUBJECTS, subject) ? SUBJECTS[subject as keyof typeof SUBJECTS] : refuse('Wybierz temat'),
    message: textOf(told.message, 'Wiadomość', 5000) || refuse('Napisz wiadomość'),
  }
  // Comes after the field checks, so a form sent back for a missing name does not use up one of
  // the ten messages an hour.
  if (!(await isHeard(backend, 'contact message', address, 10))) {
    const support = backend.settings.get('SUPPORT_EMAIL')
    refuse(
      `Z tego miejsca przyszło przed chwilą wiele wiadomości. Spróbuj za godzinę${support ? ` albo napisz na ${support}` : ''}.`,
      429,
    )
  }
  await tellOperator(asService(backend), 'contact', message)
}

/** The contact page's form, which a browser without scripts sends by itself: it then gets a page for an answer. */
const html = (status: number, title: string, text: string, wayOn: string) =>
  new Response(page('pl', title, `<p>${escapeHtml(text)}</p>${wayOn}`), {
    status,
    headers: { 'content-type': 'text/html; charset=utf-8', 'content-security-policy': "script-src 'none'" },
  })

export default webHook(['POST'], async (body, { backend, request }) => {
  const isScript = request.headers.get('accept')?.includes('application/json')
  const refuseWith = (status: number, error: string) =>
    isScript
      ? Response.json({ error }, { status })
      : html(
          status,
          'Wiadomość nie została wysłana',
          error,
          '<p>Wróć przyciskiem przeglądarki: to, co było wpisane, czeka w formularzu.</p>',
        )
  try {
    // A field given twice keeps its last value; one left out is undefined, which textOf reads as
    // empty.
    const told = Object.fromEntries(new URLSearchParams(new TextDecoder().decode(body)))
    await take(backend, request.address, told)
  } catch (error) {
    // A Refusal carries words meant for the visitor. Any other error goes to the log, and he gets
    // a general text with 503.
    if (error instanceof Refusal) return refuseWith(error.status, error.message)
    backend.log('error', `A message of a visitor was not kept: ${(error as Error).message}`)
    return refuseWith(503, 'Coś poszło nie tak. Spróbuj ponownie za chwilę.')
  }
  const message = 'Wiadomość została wysłana. Odpowiemy w ciągu jednego dnia roboczego.'
  return isScript ? Response.json({ message }) : html(200, 'Dziękujemy', message, '<a href="/">Strona główna</a>')
})
