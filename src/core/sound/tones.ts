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
let isReady = false
const waiting = new Set<() => void>()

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
    noteReady()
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

const wake = () => void play([], 0).catch(() => undefined)
// a browser forgets the touch soon: this cannot wait until the device has nothing else to do
const onTouch = () => setTimeout(wake)

function noteReady(): void {
  if (isReady) return
  isReady = true
  window.removeEventListener('click', onTouch, true)
  for (const tell of waiting) tell()
}

/** Browsers let a page sound only after somebody touched it: after the press that led here, or the next one. */
window.addEventListener('click', onTouch, true)
whenIdle(wake)

/** Each tone lasts `seconds` and fades. They sound once nothing is left to draw. */
export function playTones(tones: readonly Tone[], seconds: number): void {
  // a device without sound stays silent: what it tells is also in sight
  whenIdle(() => void play(tones, seconds).catch(() => undefined))
}

/** Whether the browser has let this page sound. */
export const isSoundReady = () => isReady

export function whenSoundIsReady(tell: () => void): () => void {
  waiting.add(tell)
  return () => waiting.delete(tell)
}
