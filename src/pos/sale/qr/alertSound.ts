const RATE = 8000
const SAMPLES = 1546
const HEADER_BYTES = 44

/** Two short notes as a WAV file: 8 bits, one channel. */
function wave(): Blob {
  const bytes = new Uint8Array(HEADER_BYTES + SAMPLES)
  const view = new DataView(bytes.buffer)
  const text = (place: number, word: string) => bytes.set(new TextEncoder().encode(word), place)
  text(0, 'RIFF')
  view.setUint32(4, bytes.length - 8, true)
  text(8, 'WAVEfmt ')
  view.setUint32(16, 16, true)
  view.setUint16(20, 1, true)
  view.setUint16(22, 1, true)
  view.setUint32(24, RATE, true)
  view.setUint32(28, RATE, true)
  view.setUint16(32, 1, true)
  view.setUint16(34, 8, true)
  text(36, 'data')
  view.setUint32(40, SAMPLES, true)
  for (let index = 0; index < SAMPLES; index++) {
    const half = SAMPLES / 2
    const pitch = index < half ? 880 : 1320
    const fading = 1 - (index % half) / half
    bytes[HEADER_BYTES + index] = 128 + Math.round(100 * fading * Math.sin((2 * Math.PI * pitch * index) / RATE))
  }
  return new Blob([bytes], { type: 'audio/wav' })
}

let sound: HTMLAudioElement | undefined

/** A device without sound stays silent: the order is also in sight. */
export function playQrAlert(): void {
  try {
    sound ??= new Audio(URL.createObjectURL(wave()))
    sound.currentTime = 0
    void sound.play().catch(() => undefined)
  } catch {
    // no sound here
  }
}
