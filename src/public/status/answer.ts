export interface ServiceStatus {
  /** whether a sale could be stored now */
  database: boolean
  /** null where no mail server is set */
  email: boolean | null
  /** null where nobody has asked it yet */
  ksef: { answers: boolean; answered_at: string | null } | null
  /** the newest month first; only what was measured */
  history: { month: string; uptime: number }[]
}
