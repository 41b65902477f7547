/*
 * Translates between the entries of the terminal form and the row that is stored, and checks the
 * entries on the way. Going out, `terminalSchema` first tests the shape of each field, then lets
 * `faults` judge what the chosen provider needs, and finally has `toRow` build the columns. Coming
 * in, `formOf` lays a saved row over the empty form. The form holds the fields of all providers at
 * once, so whatever belongs to another provider must neither block a save nor reach the row with a
 * value.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { type TextIn, translate } from '@/core/texts'
import { requiredText } from '@/core/ui'
import { normalizeIpAddress } from '../../plugins/gptomApp2App'
import type { Terminal } from '../useTerminals'

/**
 * The order here is the order of the options in the dialog. Each value needs an entry in
 * `CONNECTIONS` and a text under `providers`.
 */
export const PROVIDERS = ['eservice', 'app2app', 'gptom', 'ingenico'] as const
/**
 * Derived from the provider when the row is built, so it is no field of the form and the two can't
 * disagree.
 */
const CONNECTIONS = { eservice: 'lan', app2app: 'app2app', gptom: 'cloud', ingenico: 'cloud' } as const
/**
 * The amount a new form starts with, not an upper bound: the schema accepts a higher one.
 */
const CASHBACK_MAX = 200

/**
 * Tests here hold whichever provider is chosen, so fields that belong to one provider may be empty
 * at this stage. What must be filled in for a provider is decided in `faults`. The address is
 * normalized already here, so that both the check and the row see the tidied form.
 */
const entries = z.object({
  name: requiredText(),
  provider: z.enum(PROVIDERS),
  is_active: z.boolean(),
  gptom_tid: z.string().trim(),
  gptom_api_key: z.string().trim(),
  ingenico_merchant_id: z.string().trim(),
  ingenico_terminal_code: z.string().trim(),
  terminal_ip: z.string().transform(normalizeIpAddress),
  terminal_port: z.string().trim(),
  cash_register_id: z.string().trim(),
  terminal_model: z.enum(['pax_a35', 'sunmi_p3', 'other']),
  terminal_tid: z.string().trim(),
  app2app_brand: z.enum(['eservice', 'gptom']),
  app2app_env: z.enum(['prod', 'dev', 'stage']),
  tips_enabled: z.boolean(),
  tip_mode: z.enum(['terminal', 'cashier']),
  cashback_enabled: z.boolean(),
  cashback_max: z.number().nonnegative().nullable(),
})

/**
 * What the fields hold while the user types, before trimming and normalizing.
 */
export type TerminalEntries = z.input<typeof entries>

/**
 * The same fields after that tidying. The port is still text here; it becomes a number in `toRow`.
 */
type Checked = z.output<typeof entries>

/** What is wrong, by the field that it stands at. */
function faults(
  { provider, gptom_tid, gptom_api_key, terminal_ip, terminal_port }: Checked,
  hasKey: boolean,
): { [Name in keyof Checked]?: TextIn<'terminalSettings'> | false } {
  // A missing key is no fault when one is kept: an empty field then means that it stays as it is.
  if (provider === 'gptom')
    return {
      gptom_tid: !gptom_tid && 'tidMissing',
      gptom_api_key: !gptom_api_key && !hasKey && 'apiKeyMissing',
    }
  // The other two providers have no required fields. This also keeps a half-typed address, left
  // from before a switch, from blocking them.
  if (provider !== 'eservice') return {}
  // May be NaN for text such as '3000a', which does no harm because the digits are tested first.
  const port = Number(terminal_port)
  // Digits are tested on the text, since `Number` is too lenient: it makes 0 of an empty string
  // and 1000 of '1e3'. An empty port is thus reported as no number, while '0' and '65536' pass the
  // digits and fail the range.
  return {
    terminal_ip: !z.ipv4().safeParse(terminal_ip).success && 'ipWrong',
    terminal_port: !/^\d+$/.test(terminal_port) ? 'portNoNumber' : (port < 1 || port > 65_535) && 'portWrong',
  }
}

/** The row: each kind of terminal has its own columns, and the others are empty. */
function toRow(form: Checked) {
  const { provider, name, is_active, tips_enabled, gptom_api_key } = form
  // Gives the value if the provider owns the column, and null otherwise. An empty string or 0 also
  // becomes null, so a blank optional field is stored as no value. With 'gptom' chosen, the
  // prefilled port '3000' still comes out as null.
  const of = <Value>(owner: Checked['provider'], value: Value) => (provider === owner ? value || null : null)
  const givesCash = provider !== 'gptom'
  // The columns of other providers are written as null rather than left out, so that switching a
  // saved terminal clears what it had before. The key is the exception: it is absent when empty or
  // not owned, and the dialog clears it when the provider changes.
  return {
    name,
    provider,
    is_active,
    connection_type: CONNECTIONS[provider],
    gptom_tid: of('gptom', form.gptom_tid),
    // left out, the one that is kept stays
    ...(provider === 'gptom' && gptom_api_key && { gptom_api_key }),
    ingenico_merchant_id: of('ingenico', form.ingenico_merchant_id),
    ingenico_terminal_code: of('ingenico', form.ingenico_terminal_code),
    terminal_ip: of('eservice', form.terminal_ip),
    terminal_port: of('eservice', Number(form.terminal_port)),
    cash_register_id: of('eservice', form.cash_register_id || '1'),
    terminal_model: of('eservice', form.terminal_model),
    terminal_tid: of('eservice', form.terminal_tid),
    app2app_brand: of('app2app', form.app2app_brand),
    app2app_env: of('app2app', form.app2app_env),
    tips_enabled,
    tip_mode: provider === 'eservice' ? ('terminal' as const) : form.tip_mode,
    cashback_enabled: givesCash && form.cashback_enabled,
    cashback_max: (givesCash && form.cashback_max) || null,
  }
}

/** `hasKey`: the payment service's key is kept already. */
export const terminalSchema = (hasKey: boolean) =>
  entries
    .superRefine((form, context) => {
      // `faults` gives false for a field that is in order, and those are skipped. A fault is the
      // last part of a text key, and its path puts the message at the right field. Any issue added
      // here also keeps `toRow` from running, so that function can rely on a checked port and
      // address.
      for (const [path, fault] of Object.entries(faults(form, hasKey)))
        if (fault) context.addIssue({ code: 'custom', path: [path], message: translate(`terminalSettings.${fault}`) })
    })
    .transform(toRow)

/**
 * Beyond being the start for a new terminal, its keys tell `formOf` which columns to read, and its
 * values fill in for those that are null. A field added to the schema has to be added here too.
 */
export const EMPTY_TERMINAL_FORM: TerminalEntries = {
  name: '',
  provider: 'gptom',
  is_active: true,
  gptom_tid: '',
  gptom_api_key: '',
  ingenico_merchant_id: '',
  ingenico_terminal_code: '',
  terminal_ip: '',
  terminal_port: '3000',
  cash_register_id: '1',
  terminal_model: 'pax_a35',
  terminal_tid: '',
  app2app_brand: 'eservice',
  app2app_env: 'prod',
  tips_enabled: false,
  tip_mode: 'terminal',
  cashback_enabled: false,
  cashback_max: CASHBACK_MAX,
}

/**
 * Makes form entries of a saved row. Columns the form does not know, such as the id or
 * `connection_type`, are dropped, because the names come from the empty form.
 */
export function formOf(terminal: Terminal): TerminalEntries {
  const kept = Object.keys(EMPTY_TERMINAL_FORM).flatMap((name) => {
    const value = terminal[name as keyof Terminal]
    // Null can't go into the text fields, so an empty column is skipped and the default shows
    // through: a 'gptom' terminal with no port opens with '3000' ready, should it be switched to
    // 'eservice'. A port that is there goes from 3000 back to '3000', as the field holds text.
    return value ? [[name, name === 'terminal_port' ? String(value) : value]] : []
  })
  // `is_active` is taken straight from the row because the step above drops false values, and the
  // default of true would then win. The other switches default to false, so nothing is lost for
  // them.
  return { ...EMPTY_TERMINAL_FORM, is_active: terminal.is_active, ...(Object.fromEntries(kept) as object) }
}

/**
 * The third type is the row that `toRow` builds, so a submit handler gets the finished columns and
 * not the raw entries.
 */
export type TerminalFormState = UseFormReturn<TerminalEntries, unknown, ReturnType<typeof toRow>>
