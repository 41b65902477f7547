let areDrawn: boolean | undefined

/** A flag is two letters that the device's font draws as one sign; some draw the letters, or two empty boxes. */
function drawsFlags(): boolean {
  const canvas = document.createElement('canvas').getContext('2d')
  return canvas !== null && canvas.measureText('🇵🇱').width < 1.5 * canvas.measureText('🇵').width
}

/** The name behind its flag, where this device has flags. */
export function withFlag(flag: string, name: string): string {
  areDrawn ??= drawsFlags()
  return areDrawn ? `${flag} ${name}` : name
}
