import { Refusal } from '#backend/refusal'

/**
 * Why Google did not do what it was asked: the owner took the consent back, too much was asked at once, it cannot be reached,
 * the thing is gone, or it refuses.
 */
export type Reason = 'consent' | 'quota' | 'away' | 'gone' | 'refused'

const texts: Record<Reason, (said: string) => string> = {
  consent: () => 'Google nie daje już dostępu do tego lokalu. Połącz go ponownie.',
  quota: () => 'Google ma teraz za dużo zapytań. Spróbuj za chwilę.',
  away: () => 'Google nie odpowiada. Spróbuj za chwilę.',
  gone: () => 'Tego nie ma już w Google',
  refused: (said) => `Google odmówiło: ${said}`,
}
const statuses = { consent: 409, quota: 429, away: 502, gone: 404, refused: 400 } as const

/** Its message is meant for the user; only "quota" and "away" pass by themselves. */
export class GoogleFailure extends Refusal {
  constructor(
    readonly reason: Reason,
    said = '',
  ) {
    super(statuses[reason], 'P0001', texts[reason](said.slice(0, 300)))
  }

  get passes(): boolean {
    return this.reason === 'quota' || this.reason === 'away'
  }
}
