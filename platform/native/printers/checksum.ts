const hex = (sum: number) => sum.toString(16).toUpperCase().padStart(4, '0')

/** Four digits of CRC-16, lowest bit first: from 0 as ARC, from FFFF as MODBUS. */
export function reflectedChecksum(bytes: Uint8Array, start: number): string {
  let sum = start
  for (const byte of bytes) {
    sum ^= byte
    for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >> 1) ^ 0xa001 : sum >> 1
  }
  return hex(sum)
}

/** Four digits of CRC-16/XMODEM. */
export function xmodemChecksum(bytes: Uint8Array): string {
  let sum = 0
  for (const byte of bytes) {
    sum ^= byte << 8
    for (let bit = 0; bit < 8; bit++) sum = (sum & 0x8000 ? (sum << 1) ^ 0x1021 : sum << 1) & 0xffff
  }
  return hex(sum)
}
