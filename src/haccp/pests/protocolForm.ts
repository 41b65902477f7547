/*
 * Holds the rules of the protocol form and translates between a stored protocol and what is typed.
 * enteredFrom turns a record into form values, and protocolSchema turns those back into what is
 * stored; comma-separated text and blank lines exist in the form alone.
 */
import { z } from 'zod'
import type { Insert, Row } from '@/core/client/tables'
import type { TextKey } from '@/core/texts'
import { type Draft, optionalText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'
import { listed } from '../registers/listed'

type Agent = { name: string; concentration: string }
type Pest = { type: string; location: string; quantity: string }

/**
 * Gives the JSON columns of the table and of the paginated function their shape by merging into
 * the schema's interface. These are types alone: nothing checks the stored values at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'haccp_ddd_protocols.chemicals_used': Agent[]
    'haccp_ddd_protocols.pests_found': Pest[]
    'get_haccp_ddd_protocols_paginated.chemicals_used': Agent[]
    'get_haccp_ddd_protocols_paginated.pests_found': Pest[]
  }
}

type ProtocolType = NonNullable<Insert<'haccp_ddd_protocols'>['protocol_type']>

/**
 * Record demands a text for every type, so a new type in the schema fails to compile until it is
 * named here.
 */
export const protocolTypes: Record<ProtocolType, TextKey> = {
  combined: 'haccp.comprehensiveDDD',
  disinfection: 'haccp.disinfectionDDD',
  deratization: 'haccp.deratization',
  disinsection: 'haccp.disinsection',
}

/**
 * These blank lines are shared by the empty form and enteredFrom, so a line must be replaced when
 * it changes, never altered in place.
 */
export const newAgent: Agent = { name: '', concentration: '' }
export const newPest: Pest = { type: '', location: '', quantity: '' }

/**
 * z.custom without a function accepts any value, so the type and the lines are not checked here. A
 * line counts by its trimmed name or type alone.
 */
export const protocolSchema = z
  .object({
    protocol_type: z.custom<ProtocolType>(),
    contractor_id: z.string().nullable(),
    service_provider: z.string(),
    service_provider_license: optionalText(),
    technician_name: optionalText(),
    areas_covered: listed(),
    chemicals_used: z.array(z.custom<Agent>()).transform((agents) => agents.filter(({ name }) => name.trim() !== '')),
    methods_used: listed(),
    pests_found: z.array(z.custom<Pest>()).transform((pests) => pests.filter(({ type }) => type.trim() !== '')),
    findings: optionalText(),
    recommendations: optionalText(),
    next_service_date: z.string().nullable(),
    cost: z.number().nullable(),
    certificate_number: optionalText(),
    certificate_expiry: z.string().nullable(),
  })
  .superRefine(({ contractor_id, service_provider }, context) => {
    // a company that is no contractor any more stays named
    if (!contractor_id && !service_provider) context.addIssue({ code: 'custom', path: ['contractor_id'], input: '' })
  })
type Typed = Draft<z.input<typeof protocolSchema>>

export const emptyProtocol: Typed = {
  protocol_type: 'combined',
  contractor_id: null,
  service_provider: '',
  service_provider_license: null,
  technician_name: null,
  areas_covered: '',
  chemicals_used: [newAgent],
  methods_used: '',
  pests_found: [newPest],
  findings: null,
  recommendations: null,
  next_service_date: null,
  cost: null,
  certificate_number: null,
  certificate_expiry: null,
}

type Lists = 'areas_covered' | 'methods_used' | 'chemicals_used' | 'pests_found'

/**
 * The four lists must come after the spread to override it. ['Kuchnia', 'Magazyn'] becomes
 * "Kuchnia, Magazyn", null becomes an empty text, and an empty list gets one blank line to type
 * in.
 */
export const enteredFrom = (
  stored: { [Name in keyof Typed]: unknown } & Pick<Row<'haccp_ddd_protocols'>, Lists>,
): Typed => ({
  ...heldBy(emptyProtocol, stored),
  areas_covered: (stored.areas_covered ?? []).join(', '),
  methods_used: (stored.methods_used ?? []).join(', '),
  chemicals_used: stored.chemicals_used.length > 0 ? stored.chemicals_used : [newAgent],
  pests_found: stored.pests_found.length > 0 ? stored.pests_found : [newPest],
})
