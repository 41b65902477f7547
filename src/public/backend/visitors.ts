import { cleanEmail } from '#backend/auth/accounts'
import { mayTry } from '#backend/auth/limits'
import type { Backend } from '#backend/backend'
import type { Run } from '#backend/database/database'
import { networkOf } from '#backend/functions/address'
import { refuse } from '#backend/functions/serverFunction'

/**
 * Whether one more from this place is heard within the hour. Nobody else is counted along, so a flood closes nothing to others.
 * Whoever has one network of the newer kind of addresses may have thousands side by side.
 */
export function isHeard(backend: Backend, what: string, address: string, most: number): Promise<boolean> {
  const network = networkOf(address)
  const site = network.split(':').slice(0, 3).join(':')
  return mayTry(
    backend,
    [`${what} from ${network}`, most, 60],
    ...(site === network ? [] : ([[`${what} from around ${site}`, most * 5, 60]] as const)),
  )
}

/**
 * Text from a form, without what no keyboard types and the half of a sign that a full field leaves; the form itself holds
 * visitors to the length.
 */
export function textOf(told: unknown, label: string, longest: number): string {
  const text = typeof told === 'string' ? told.replace(/([^\P{Cc}\n]|\p{Cs})+/gu, ' ').trim() : ''
  if (text.length > longest) refuse(`${label}: najwyżej ${longest} znaków`)
  return text
}

export const lineOf = (...told: Parameters<typeof textOf>) => textOf(...told).replace(/\n+/g, ' ')

/** Who writes, and where the answer goes. */
export function readSender({ name, email }: { name?: unknown; email?: unknown }) {
  const sender = { name: lineOf(name, 'Imię', 100), email: lineOf(email, 'Email', 200) }
  if (!sender.name || !sender.email) refuse('Imię i email są wymagane.')
  return { ...sender, email: cleanEmail(sender.email) }
}

/** Keeps a message for the operator, who gets it by e-mail; the same one sent twice, as after a lost answer, is one. */
export async function tellOperator(
  run: Run,
  kind: 'contact' | 'lead' | 'chat',
  told: Record<string, string | undefined>,
  talk: string | null = null,
): Promise<void> {
  await run(
    `insert into operator_messages (kind, told, talk)
     select $1, $2::jsonb, $3
     where not exists (
       select from operator_messages
       where told = $2 and talk is not distinct from $3 and created_at > now() - interval '1 hour')`,
    [kind, Object.fromEntries(Object.entries(told).filter(([, value]) => value)), talk],
  )
}
