/** Width and height of a WebP or PNG picture. */
export function pictureSize(content: Buffer): { width: number; height: number } {
  // Byte 0 of a PNG is no letter; the name fills bytes 1 to 3.
  if (content.toString('latin1', 1, 4) === 'PNG')
    return { width: content.readUInt32BE(16), height: content.readUInt32BE(20) }
  const kind = content.toString('latin1', 12, 16)
  // The lower 14 bits are the size, the upper two a scale.
  if (kind === 'VP8 ') return { width: content.readUInt16LE(26) & 0x3fff, height: content.readUInt16LE(28) & 0x3fff }
  // Stored less one: 799 means 800 pixels.
  if (kind === 'VP8X') return { width: content.readUIntLE(24, 3) + 1, height: content.readUIntLE(27, 3) + 1 }
  if (kind === 'VP8L') {
    // Width in the lowest 14 bits, height in the next 14, both less one.
    const bits = content.readUInt32LE(21)
    return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 }
  }
  throw new Error('Pictures of the site are WebP or PNG files')
}
