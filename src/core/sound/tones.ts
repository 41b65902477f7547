interface Tone {
  hz: number
  /** seconds after the first one */
  at: number
}

const LOUDNESS = 0.3
const SILENCE = 0.01
/** A sound that the device lets out later than this tells of something long past. */
const LATE_MS = 2000

/** One for the page: to make it takes a weak till a twentieth of a second. It sleeps while nothing sounds. */
let output: AudioContext | undefined
let sounding = 0

const whenIdle = (work: () => void): void => {
  if ('requestIdleCallback' in window) requestIdleCallback(work, { timeout: 2000 })
  else setTimeout(work)
}

async function play(tones: readonly Tone[], seconds: number): Promise<void> {
  output ??= new AudioContext()
  const audio = output
  const asked = performance.now()
  sounding++
  try {
    await audio.resume()
    if (performance.now() - asked > LATE_MS) return
    const ends = tones.map(({ hz, at }) => {
      const start = audio.currentTime + at
      const tone = new OscillatorNode(audio, { frequency: hz })
      const volume = new GainNode(audio)
      volume.gain.setValueAtTime(LOUDNESS, start)
      volume.gain.exponentialRampToValueAtTime(SILENCE, start + seconds)
      tone.connect(volume).connect(audio.destination)
      tone.start(start)
      tone.stop(start + seconds)
      return new Promise((resolve) => tone.addEventListener('ended', resolve))
    })
    await Promise.all(ends)
  } finally {
    sounding--
    if (sounding === 0) await audio.suspend()
  }
}

/** Browsers let a page sound only after somebody touched it: from then on the sound is ready. */
export function prepareSound(): void {
  window.addEventListener('pointerup', () => whenIdle(() => void play([], 0).catch(() => undefined)), { once: true })
}

/** Each tone lasts `seconds` and fades. They sound once nothing is left to draw. */
export function playTones(tones: readonly Tone[], seconds: number): void {
  // a device without sound stays silent: what it tells is also in sight
  whenIdle(() => void play(tones, seconds).catch(() => undefined))
}
