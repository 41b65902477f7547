export interface PrinterModel {
  /** as stations store it; its beginning names the maker's protocol */
  readonly id: string
  readonly name: string
  readonly manufacturer: string
  readonly defaultPort: number
  /** only these are offered */
  readonly supported: boolean
}

const model = (
  id: string,
  name: string,
  manufacturer: string,
  defaultPort: number,
  supported = true,
): PrinterModel => ({
  id,
  name,
  manufacturer,
  defaultPort,
  supported,
})

export const DEFAULT_PRINTER_MODEL = 'novitus_deon_online'

/** Of stations to practise at; no maker has it, and nobody can choose it. */
export const PRACTICE_PRINTER_MODEL = 'posnet_practice'

/** The receipt printers that a till can drive, in the order in which they are offered. */
export const PRINTER_MODELS: readonly PrinterModel[] = [
  model(DEFAULT_PRINTER_MODEL, 'Drukarki Novitus (wszystkie modele online)', 'Novitus', 6001),
  model('posnet_thermal_xl', 'Drukarki Posnet (wszystkie modele online)', 'Posnet', 6666),
  model('fawag_box', 'Fawag Box', 'Fawag', 6666),
  model('elzab_online', 'Drukarki Elzab (wszystkie modele online)', 'Elzab', 1001),
  model('escpos_generic', 'ESC/POS (generyczna)', 'ESC/POS', 9100),
  model('escpos_epson_tm', 'Epson TM-T20III', 'Epson', 9100),
  model('escpos_epson_tm_m30', 'Epson TM-m30III', 'Epson', 9100),
  model('escpos_star_tsp', 'Star TSP100IV', 'Star', 9100),
  model('escpos_star_tsp143', 'Star TSP143IV', 'Star', 9100),
  model('escpos_bixolon_srp_350', 'Bixolon SRP-350plusV', 'Bixolon', 9100),
  model('escpos_bixolon_srp_330', 'Bixolon SRP-330III', 'Bixolon', 9100),
  model('escpos_citizen_ct_s310', 'Citizen CT-S310II', 'Citizen', 9100),
  model('escpos_citizen_ct_e351', 'Citizen CT-E351', 'Citizen', 9100),
  model('elzab_zeta', 'Elzab Zeta', 'Elzab', 9100, false),
  model(PRACTICE_PRINTER_MODEL, 'Drukarka do ćwiczeń (tylko w oknie kasy)', 'Posnet', 6666, false),
]

const familyPorts = { posnet_: 6666, fawag_: 6666, elzab_: 1001, escpos_: 9100 }

/** The port on which a model listens unless it was set otherwise; also for models that are no longer in the table. */
export function getDefaultPrinterPort(modelId: string): number {
  const known = PRINTER_MODELS.find(({ id }) => id === modelId)
  if (known) return known.defaultPort
  return Object.entries(familyPorts).find(([family]) => modelId.startsWith(family))?.[1] ?? 6001
}

/** Whether the printer's own log of a printout goes into the printer log. */
export const LOG_PRINTER_DIAGNOSTICS: boolean = true

export const isPosnetModel = (modelId: string) => modelId.startsWith('posnet_') || modelId === 'fawag_box'
export const isNovitusModel = (modelId: string) => modelId.startsWith('novitus_')
export const isElzabModel = (modelId: string) => modelId.startsWith('elzab_')
/** A plain receipt printer: it prints no fiscal documents. */
export const isEscPosModel = (modelId: string) => modelId.startsWith('escpos_')
/** Plain ones that have sequences of their own. */
export const isStarModel = (modelId: string) => modelId.startsWith('escpos_star_')
