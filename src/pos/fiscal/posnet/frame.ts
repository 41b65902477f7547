import { cleanPrinterText, encodePrinterText } from '../link/bytes'
import { crc16Xmodem } from '../link/checksums'

export const STX = '\x02'
export const ETX = '\x03'
export const TAB = '\t'

export const buildPosnetFrame = (command: string): string =>
  `${STX}${command}#${crc16Xmodem(encodePrinterText(command))}${ETX}`

/** Parameters by their two letters, in the order in which the printer wants them. */
type Parameters = Record<string, string | number | undefined>

/** What has no value is left out whole. */
export const posnetCommand = (name: string, parameters: Parameters = {}): string =>
  [
    name,
    ...Object.entries(parameters).flatMap(([letters, value]) =>
      value === undefined || value === '' ? [] : letters + cleanPrinterText(String(value)),
    ),
  ]
    .map((part) => part + TAB)
    .join('')
