export interface ServiceStatus {
  /** whether a sale could be stored now */
  database: boolean
  /** null where no mail server is set */
  email: boolean | null
  /** the newest month first; only what was measured */
  history: { month: string; uptime: number }[]
}
