const gone = 'tego już nie ma, ktoś to usunął'

const knownFailures: Record<string, string> = {
  '42501': 'nie masz uprawnień do tej zmiany',
  '22003': 'jedna z liczb jest za duża',
  P0002: gone,
  // somebody asked for the one row that he has on the screen
  PGRST116: gone,
}

/** What went wrong, for behind "Błąd: ": in words for what happens to everybody, else as the backend says it. */
export function failureText(error: unknown): string {
  const { code = '', status, message = '' } = error as { code?: string; status?: number; message?: string }
  return knownFailures[code] ?? (status === 0 ? 'nie ma połączenia z siecią, spróbuj za chwilę' : message)
}
