/*
 * Tells people by e-mail that a recurring invoice was not issued or not mailed. One query picks
 * who is to be told, and each of them gets a letter in their own language, one after another. A
 * letter that cannot be sent is only logged, so the caller carries on, whereas a failing query is
 * thrown.
 */
import type { Backend } from '#backend/backend'
import type { Run } from '#backend/database/database'
import { type Language, languageOf, writeLetter } from '#backend/mail/letter'
import { sendMail } from '#backend/mail/mail'
import { pageOf } from '#backend/mail/page'

/**
 * The issuing job reports notIssued. The mailing reports notMailed after the first failed try and
 * givenUp after the last; the tries between stay silent.
 */
type Trouble = 'notIssued' | 'notMailed' | 'givenUp'

/**
 * The type demands every text in every language, so a new trouble or language does not compile
 * until it is worded. The hour in notIssued is plain text and has to be changed by hand along with
 * the real wait.
 */
const words: Record<Language, Record<Trouble | 'reason' | 'button', string>> = {
  pl: {
    notIssued: 'Faktura cykliczna nie została wystawiona. Spróbujemy znowu za godzinę.',
    notMailed: 'Faktura cykliczna jest wystawiona, ale e-mail z nią nie wyszedł. Spróbujemy znowu.',
    givenUp: 'E-mail z fakturą cykliczną nie wyszedł mimo wielu prób. Wyślij ją z jej strony.',
    reason: 'Powód',
    button: 'Zobacz faktury cykliczne',
  },
  en: {
    notIssued: 'A recurring invoice was not issued. We try again in an hour.',
    notMailed: 'A recurring invoice is issued, but its e-mail was not sent. We try again.',
    givenUp: 'The e-mail of a recurring invoice was not sent in many tries. Send it from its page.',
    reason: 'Reason',
    button: 'See the recurring invoices',
  },
  uk: {
    notIssued: 'Повторювану фактуру не виставлено. Спробуємо знову за годину.',
    notMailed: 'Повторювану фактуру виставлено, але e-mail з нею не надіслано. Спробуємо знову.',
    givenUp: 'E-mail з повторюваною фактурою не вдалося надіслати. Надішліть її з її сторінки.',
    reason: 'Причина',
    button: 'Переглянути повторювані фактури',
  },
}

/** Writes to whoever made the schedule, or to the administrators once he has left. */
export async function tellOfTrouble(
  backend: Backend,
  run: Run,
  schedule: string,
  trouble: Trouble,
  reason: string,
): Promise<void> {
  // As long as the creator holds a role in the organization, only the creator matches.
  // Administrators match once no such role is left, or when created_by is null. People without an
  // e-mail address are passed over.
  const people = await run<{ email: string; language: string | null; name: string; organization: string }>(
    `select person.email, person.preferred_language as language, schedule.name, schedule.organization_id as organization
     from recurring_invoices schedule
     join user_roles held on held.organization_id = schedule.organization_id
     join staff.people person on person.id = held.user_id
     where schedule.id = $1 and person.email is not null and (held.user_id = schedule.created_by
       or held.role = 'admin' and not exists (
         select from user_roles author
         where author.organization_id = schedule.organization_id and author.user_id = schedule.created_by))`,
    [schedule],
  )
  for (const { email, language: code, name, organization } of people) {
    const language = languageOf(code)
    const said = words[language]
    // Only the label of the reason is translated; the reason itself is printed in the language it
    // came in.
    const letter = writeLetter({
      language,
      subject: name,
      paragraphs: [said[trouble], `${said.reason}: ${reason}`],
      button: { text: said.button, address: pageOf(backend, '/dashboard/recurring-invoices', organization) },
    })
    // Caught for each letter, so one bad address does not keep the news from the next person.
    await sendMail(backend, { to: email, ...letter }, { isOnlyChance: true }).catch((error: unknown) =>
      backend.log('error', `Nobody was told that a recurring invoice failed: ${String(error)}`),
    )
  }
}
