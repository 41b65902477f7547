/*
 * Holds the sample requests for a replacement and the figures of the shift exchange. The number of
 * open requests is counted from the list when the module loads, while the other two figures are
 * written by hand and stay as they are when a request is added.
 */
import type { Person } from './company'
import { lipowa, rynek, wodna } from './company'

export interface ReplacementRequest {
  id: string
  requester: Person
  date: string
  time: string
  branch: string
  reason: string
  /**
   * Written by hand, not derived from the date, so a changed date needs a look at this flag too.
   */
  expiring: boolean
  responded: boolean
}

export const requests: readonly ReplacementRequest[] = [
  {
    id: 'jakub',
    requester: 'Jakub Sikora',
    date: '2026-07-29',
    time: '16:00 - 22:00',
    branch: lipowa.name,
    reason: 'Egzamin na uczelni',
    expiring: true,
    responded: false,
  },
  {
    id: 'ewa',
    requester: 'Ewa Dudek',
    date: '2026-07-30',
    time: '08:00 - 16:00',
    branch: wodna.name,
    reason: 'Wizyta u lekarza',
    expiring: false,
    responded: false,
  },
  {
    id: 'marek',
    requester: 'Marek Lis',
    date: '2026-08-01',
    time: '16:00 - 22:00',
    branch: rynek.name,
    reason: 'Ślub w rodzinie',
    expiring: false,
    responded: false,
  },
  {
    id: 'nina',
    requester: 'Nina Kurek',
    date: '2026-07-31',
    time: '15:00 - 23:00',
    branch: lipowa.name,
    reason: 'Wyjazd',
    expiring: true,
    responded: true,
  },
]

/**
 * Open is 3 here: of four requests only that of 'nina' has been responded to.
 */
export const exchange = {
  open: requests.filter(({ responded }) => !responded).length,
  taken: 14,
  /** in minutes */
  found: 38,
}
