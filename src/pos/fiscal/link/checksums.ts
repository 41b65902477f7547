/**
 * Computes two 16-bit CRCs as four upper-case hex digits, one shifting right and one left.
 */
const asText = (crc: number) => crc.toString(16).toUpperCase().padStart(4, '0')

function reflected(bytes: Uint8Array, start: number): string {
  let crc = start
  for (const byte of bytes) {
    crc ^= byte
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >> 1) ^ 0xa001 : crc >> 1
  }
  return asText(crc)
}

export const crc16Arc = (bytes: Uint8Array): string => reflected(bytes, 0)

export function crc16Xmodem(bytes: Uint8Array): string {
  let crc = 0
  for (const byte of bytes) {
    crc ^= byte << 8
    // The mask drops bits shifted beyond the sixteenth, which a JavaScript number would keep.
    for (let bit = 0; bit < 8; bit++) crc = (crc & 0x8000 ? (crc << 1) ^ 0x1021 : crc << 1) & 0xffff
  }
  return asText(crc)
}
