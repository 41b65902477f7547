/*
 * Gives the rows of get_upselling_by_configuration their types: the entries merged into Shapes
 * describe the team and own parts, and the row type is then read back from the schema's
 * Procedures.
 */
import type { Procedures } from '@/core/client/schema'

interface Counts {
  main_7d: number
  upsell_7d: number
  main_30d: number
  upsell_30d: number
}

export interface TeamMember extends Counts {
  employee_id: string
  employee_name: string
  branch_name: string
}

export interface OwnUpselling extends Counts {
  main_today: number
  upsell_today: number
}

declare module '@/core/client/schema' {
  interface Shapes {
    'get_upselling_by_configuration.team': TeamMember[]
    'get_upselling_by_configuration.own': OwnUpselling
  }
}

export type ConfigurationUpselling = Procedures['get_upselling_by_configuration']['rows']['row']
